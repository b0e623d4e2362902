namespace Wrenfold.Custom.Beach;

/// <summary>A tub of ice cream. The spoon held over it for a moment is full; what carries something else takes on its colour.</summary>
public sealed class WFCIceCreamScoop : WFBehaviour
{
    const string Spoon = "spoon_icecream";

    public float spoonDelay = 0.5f;
    public Sprite? iceCreamSprite;
    public Color iceCreamColor = Color.White;
    public SoundClip? takeSound;

    WFHovering? hover;

    protected override void Started()
    {
        if (!Fill(out hover)) return;
        Sockets.HearOver(this, hover, hold: HandleOnDraggableHoldHover);
    }

    void HandleOnDraggableHoldHover(object sender, WFDraggableObject thing, Vector2 position)
    {
        if (thing.Object.First<WFESilverware>() is not { foodSprite: { } load } spoon) return;
        var fills = spoon.isEmpty && thing.Name == Spoon;
        if (!fills && (spoon.isEmpty || load.Color == iceCreamColor) || hover!.GetHoverTime(thing) <= spoonDelay) return;
        thing.ResetHoverTime();
        if (fills) (load.Sprite, load.Enabled) = (iceCreamSprite, true);
        load.Color = iceCreamColor;
        WFSoundManager.Instance?.Play(takeSound, is3D: true, target: Transform);
    }
}
