namespace Wrenfold.Custom;

/// <summary>A clock with a bee that flies round it when it is tapped.</summary>
public sealed class WFCPreschoolBeeClock : TappedFrames
{
    public int timesToPlay = 1;

    protected override Steps Answer()
    {
        for (var i = 0; i < timesToPlay; i++) yield return Wait.Inner(Forwards());
    }
}
