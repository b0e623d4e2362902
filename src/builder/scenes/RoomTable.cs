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
                var width = placed == null ? null : WidthOf(names.Templates.Find(placed["template"]!.Text, scene.Folder), names);
                if (placed?["at"]?.Items is not [var left, ..] || width == null)
                {
                    mistakes.Add(new(name.File, name.Line), $"{name.What} has neither limits nor a place in {scene.Name} and a \"width\" among its values");
                    continue;
                }
                var fields = row.Kind == NodeKind.Object ? row.Fields.ToList() : [("RoomName", row.Line, row)];
                rows.Items[i] = row.With([.. fields, ("leftLimit", row.Line, row.As(left.Number)), ("rightLimit", row.Line, row.As(left.Number + width.Number))]);
            }
        }
    }

    static Node? WidthOf(ContentFile? room, ContentNames names) =>
        room == null ? null : room.Root["values"]?["width"] ?? WidthOf(names.Templates.Find(room.Root["template"]?.Text ?? "", room.Folder), names);
}
