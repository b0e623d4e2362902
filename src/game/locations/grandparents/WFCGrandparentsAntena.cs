namespace Wrenfold.Custom.Grandparents;

/// <summary>The aerial of the old television. It points where a finger pulls it, and clears the picture or buries it in snow.</summary>
public sealed class WFCGrandparentsAntena : WFBehaviour
{
    public WFCGrandparentsBuzzingEffect? buzz;
    public WFCGrandparentsTVChannel? tvChannel;

    /// <summary>0 is upright, more is to the left.</summary>
    public float minimumAngle = -60, maximumAngle = 60;
    public Transform? rotateThis;
    [Unsaved] public WFClickableObject? co;

    protected override void Started()
    {
        if (Fill(out co)) Touches.Hear(this, co, drag: HandlePointerDrag);
    }

    void HandlePointerDrag(object sender, Vector2 position)
    {
        if (rotateThis.Live() is not { } rods) return;
        var angle = Pointing.At(rods, position, minimumAngle, maximumAngle);
        rods.LocalAngles = rods.LocalAngles with { Z = angle };
        if (tvChannel.Live() is not { isSearching: false } television) return;
        buzz.Live()?.Show(television.hasBeenClicked ? WFCGrandparentsTVChannel.SnowAt(angle, maximumAngle) : 0);
    }
}
