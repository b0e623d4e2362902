namespace Wrenfold.Core;

/// <summary>What the pieces of a room were like in the content with which it was saved. The builder fills it in.</summary>
public sealed class RoomEdition : Component
{
    public List<Piece> pieces = [];

    [Record]
    public sealed class Piece
    {
        public string name = "";
        public int look;
    }
}
