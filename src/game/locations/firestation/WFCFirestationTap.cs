namespace Wrenfold.Custom;

/// <summary>A tap over a basin: a press lets it run for a moment.</summary>
public sealed class WFCFirestationTap : WFBehaviour
{
    public RComponent tapanim = new();

    protected override void Started() => Taps.Hear(this, Object.First<WFClickableObject>(), () => tapanim.GetTarget<WFEObjectAnimation>()?.PlayTheAnimation());
}
