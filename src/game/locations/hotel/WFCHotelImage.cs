namespace Wrenfold.Custom.Hotel;

/// <summary>A frame in which another picture hangs every day.</summary>
public sealed class WFCHotelImage : WFBehaviour
{
    public SpriteDisplay?[] images = [];

    protected override void Started() => new OneShown(images) { Index = -1 }.Random();
}
