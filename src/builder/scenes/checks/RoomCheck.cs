using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>The rooms of a scene against the table of its location, where the camera finds their limits, and what lies in them.</summary>
static class RoomCheck
{
    public static void Look(ContentFile scene, List<Thing> tops, EntryLinks links, ContentNames names, Mistakes mistakes)
    {
        if (RoomTable.Of(scene, names) is not { } table) return;
        links.Seen.Add(table);

        var rows = table.Root["rooms"].Each().ToList();
        var rooms = rows.ConvertAll(row => RoomTable.NameOf(row)?.Text ?? "");
        Check(table.Root["startRoom"], table.Name);
        foreach (var thing in tops.SelectMany(top => top.All))
            foreach (var part in thing.Parts)
            {
                if (part.Info.Type == typeof(WFRoomNavigator)) Check(part["goToRoom"], thing.Path);
                if (part.Info.Type != typeof(WFRoom)) continue;
                Check(part["PreviousRoom"], thing.Path);
                if (Check(part["RoomTag"], thing.Path, thing.Source) is >= 0 and var index) CheckPlace(thing, rows[index]);
            }

        // A room has its name from its file, so what is wrong stands where it is placed.
        int Check(Node? room, string path, Node? source = null)
        {
            if (room is null or { Kind: NodeKind.Null } || RoomTable.NameOf(room) is not { } name) return -1;
            var index = rooms.IndexOf(name.Text);
            if (index < 0) mistakes.Add(new((source ?? name).File, (source ?? name).Line, path), $"no room in {Path.GetFileName(table.Root.File)} is called {name.What}", Nearest.To(name.Text, rooms));
            return index;
        }

        void CheckPlace(Thing room, Node row)
        {
            CheckThings(room, (row["rightLimit"]?.Number ?? 0) - (row["leftLimit"]?.Number ?? 0));
            var (left, at) = (row["leftLimit"]?.Number ?? 0, room.Own.GetValueOrDefault("at"));
            var x = at?.Items.FirstOrDefault()?.Number ?? 0;
            if (Math.Abs(x - left) > 0.01) mistakes.Add(new((at ?? room.Source).File, (at ?? room.Source).Line, room.Path), FormattableString.Invariant($"it stands at {x}, but its limits begin at {left}: see {Path.GetFileName(row.File)}({row.Line})"));
        }

        // No child would ever find it there. A car may wait beside the picture, and what is part of other things wherever these want it.
        void CheckThings(Thing room, double width)
        {
            const double around = 10, height = 8;
            foreach (var thing in room.Child("things")?.Children ?? [])
                if (thing.Own.GetValueOrDefault("at") is { Items: [{ Number: var x }, { Number: var y }, ..] } at && (x < -around || x > width + around || y < -around || y > height + around))
                    mistakes.Add(new(at.File, at.Line, thing.Path), FormattableString.Invariant($"it stands at {x}, {y}, far outside its room, which is {width:0.##} wide"));
        }
    }
}
