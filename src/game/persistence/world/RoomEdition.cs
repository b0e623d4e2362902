namespace Wrenfold.Core;

/// <summary>What the pieces of a room were like in the content with which it was saved, which the builder fills in, and when that was.</summary>
public sealed class RoomEdition : Component
{
    public List<Piece> pieces = [];

    /// <summary>The same in all rooms that were saved together, and more in later ones. 0 in worlds that were saved before there was such a number.</summary>
    public long savedAt;

    [Record]
    public sealed class Piece
    {
        public string name = "";
        public int look;
    }
}
