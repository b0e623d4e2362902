using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>
/// The rooms of a location, in whose limits the camera moves. A row need not repeat them: a room begins where its scene
/// places it, and is as wide as its own "width" says.
/// </summary>
static class RoomTable
{
    /// <summary>
    /// The asset with the rooms of a scene, which is among its managers or the "place" that it gives to the template Game; null
    /// when it has no location of its own.
    /// </summary>
    public static ContentFile? Of(ContentFile scene, ContentNames names) =>
        scene.Root["objects"].Each().SelectMany(static thing => (thing["values"]?["place"]).Each().Concat((thing["WFGameManager"]?["managers"]).Each()))
            .Select(manager => names.Assets.Find(manager.Text, scene.Folder)).FirstOrDefault(asset => asset?.Class!.Type == typeof(WFGeneralGameManager));

    public static Node? NameOf(Node room) => room.First(nameof(WFGeneralGameManager.RoomInformations.RoomName));

    public static void FillLimits(List<ContentFile> files, ContentNames names, Mistakes mistakes)
    {
        foreach (var scene in files.Where(file => file.Kind == EntryKind.Scene))
        {
            if (Of(scene, names)?.Root["rooms"] is not { Kind: NodeKind.List } rows) continue;
            for (var i = 0; i < rows.Items.Count; i++)
            {
                var row = rows.Items[i];
                if (row["leftLimit"] != null || NameOf(row) is not { } name) continue;
                var placed = scene.Root["objects"].Each().FirstOrDefault(thing => names.Templates.Find(thing["template"]?.Text ?? "", scene.Folder) is { IsRoom: true } room && Path.GetFileName(room.Name) == name.Text);
                if (placed?["at"]?.Items is not [var left, ..])
                {
                    mistakes.Add(new(name.File, name.Line), $"{scene.Name} does not place {name.What}: add {{ \"template\": \"{name.Text}\", \"at\": [..., 0] }} there");
                    continue;
                }
                if (WidthOf(names.Templates.Find(placed["template"]!.Text, scene.Folder), names) is not { } width)
                {
                    mistakes.Add(new(placed.File, placed.Line), $"{name.What} needs a \"width\" among its values");
                    continue;
                }
                var fields = row.Kind == NodeKind.Object ? row.Fields.ToList() : [("RoomName", row.Line, row)];
                rows.Items[i] = row.With([.. fields, ("leftLimit", row.Line, row.As(left.Number)), ("rightLimit", row.Line, row.As(left.Number + width.Number))]);
            }
            CheckApart(rows, mistakes);
        }
    }

    /// <summary>Whoever stands at the end of a room would see into the next one.</summary>
    static void CheckApart(Node rows, Mistakes mistakes)
    {
        var rooms = rows.Items.Where(static row => row["leftLimit"] != null).OrderBy(static row => row["leftLimit"]!.Number).ToList();
        foreach (var (room, next) in rooms.Zip(rooms.Skip(1)))
            if (next["leftLimit"]!.Number < room["rightLimit"]?.Number)
                mistakes.Add(new(next.File, next.Line), FormattableString.Invariant($"{NameOf(next)?.What} begins at {next["leftLimit"]!.Number}, and {NameOf(room)?.What} before it ends at {room["rightLimit"]!.Number}: place it further to the right"));
    }

    static Node? WidthOf(ContentFile? room, ContentNames names) =>
        room == null ? null : room.Root["values"]?["width"] ?? WidthOf(names.Templates.Find(room.Root["template"]?.Text ?? "", room.Folder), names);
}
