namespace Wrenfold.Core;

/// <summary>A room, and what was saved of it.</summary>
sealed class SavedRoom(WFRoom room, SceneObject? saved)
{
    public readonly WFRoom Room = room;

    /// <summary>None when it is new, or its file lost.</summary>
    public readonly SceneObject? Saved = saved;

    public readonly bool IsNew = saved == null;

    /// <summary>Whether content still has it as it had it then.</summary>
    public readonly bool IsCurrent = saved != null && IsSame(saved.First<RoomEdition>(), room.SaveHierarchy.Live()?.First<RoomEdition>());

    static bool IsSame(RoomEdition? before, RoomEdition? now) =>
        now == null || before != null && before.pieces.Select(static piece => (piece.name, piece.look)).SequenceEqual(now.pieces.Select(static piece => (piece.name, piece.look)));
}
