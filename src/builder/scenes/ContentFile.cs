using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>A scene, template or asset as it was written.</summary>
/// <param name="Name">Its path below content/templates and so on, such as "kitchen/cup".</param>
/// <param name="IsRoom">It lies beside the scene of its location, and gets an atlas of its own.</param>
/// <param name="Class">The class of an asset.</param>
public sealed record ContentFile(EntryKind Kind, string Name, Node Root, bool IsRoom = false, ClassInfo? Class = null)
{
    /// <summary>What its text adds up to, with its place in the file.</summary>
    public required string Sum { get; init; }

    /// <summary>The place of a scene in the list of its app. Those without one come last.</summary>
    public int Number => Root["number"] is { Kind: NodeKind.Number } number && Kind == EntryKind.Scene ? (int)number.Number : 1000;

    /// <summary>What stands before the last "/" of the name.</summary>
    public string Folder => Path.GetDirectoryName(Name)!.Replace('\\', '/');
}
