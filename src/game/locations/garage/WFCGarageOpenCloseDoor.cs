namespace Wrenfold.Custom;

/// <summary>Two doors with a mind of their own: a tap on one opens the other.</summary>
public sealed class WFCGarageOpenCloseDoor : WFBehaviour
{
    public WFClickableObject? clickable1, clickable2;
    public WFEClickObjectAnimation? anim1, anim2;

    protected override void Started()
    {
        Taps.Hear(this, clickable1, () => anim2.Live()?.PlayAnimation(true));
        Taps.Hear(this, clickable2, () => anim1.Live()?.PlayAnimation(true));
    }
}
