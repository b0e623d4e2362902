/*
 * Walks a tree of things and, beneath a room that names a child to save, adds a RoomEdition
 * component listing the direct children of that child. Mark finds the place, PiecesOf makes the
 * list, and LookOf hashes the text that Write makes of a piece with everything below it. Mark has
 * to run before components are numbered and written, since it adds one.
 */
using System.Security.Cryptography;
using System.Text;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>
/// Notes in each room what its pieces are like, so that a world which was saved with others takes the new ones. The same content
/// always gives the same notes, wherever it is built.
/// </summary>
static class Editions
{
    public static void Mark(Thing thing)
    {
        // Nothing is added where the path is missing, finds no child, or finds one without
        // children.
        if (thing.Parts.Find(part => part.Info.Type == typeof(WFRoom))?[nameof(WFRoom.SaveHierarchy)] is { } path && thing.Child(path.Text) is { Children.Count: > 0 } saved)
        {
            var info = ClassTable.Find(typeof(RoomEdition))!;
            saved.Parts.Add(new(info, saved.Source) { Values = { [info.Find(nameof(RoomEdition.pieces))!] = PiecesOf(saved) } });
        }
        foreach (var child in thing.Children) Mark(child);
    }

    static Node PiecesOf(Thing saved)
    {
        var at = saved.Source;
        var pieces = saved.Children.ConvertAll(piece => at.With([
            (nameof(RoomEdition.Piece.name), at.Line, at.As(piece.Name)),
            (nameof(RoomEdition.Piece.look), at.Line, at.As(LookOf(piece))),
        ]));
        return Node.None.With(pieces);
    }

    static int LookOf(Thing piece)
    {
        var text = new StringBuilder();
        Write(piece, text);
        // The first four bytes of the hash serve as the number, so a change anywhere inside a
        // piece almost surely gives another.
        return BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }

    static void Write(Thing thing, StringBuilder text)
    {
        text.Append(thing.Name).Append('{');
        // Own values and members are sorted by name, so their order in the file does not count.
        // Components, children and the fields of nested records keep their order, and moving those
        // changes the number.
        foreach (var (name, value) in thing.Own.OrderBy(one => one.Key, StringComparer.Ordinal)) Write(name, value, text);
        foreach (var part in thing.Parts)
        {
            text.Append(part.Info.Name).Append('(');
            foreach (var (member, value) in part.Values.OrderBy(one => one.Key.Name, StringComparer.Ordinal)) Write(member.Name, value, text);
            text.Append(')');
        }
        foreach (var child in thing.Children) Write(child, text);
        text.Append('}');
    }

    static void Write(string name, Node value, StringBuilder text)
    {
        text.Append(name).Append(':').Append(value.Kind).Append(value.Text).Append('[');
        foreach (var item in value.Items) Write("", item, text);
        foreach (var field in value.Fields) Write(field.Name, field.Value, text);
        text.Append(']');
    }
}
