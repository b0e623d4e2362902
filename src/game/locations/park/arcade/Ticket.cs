namespace Wrenfold.Custom;

/// <summary>A kind of ticket.</summary>
[Record]
public struct Ticket
{
    /// <summary>In a hand, and on the ground.</summary>
    public Sprite? sprite_hold, sprite_folded;
    public int value;
}
