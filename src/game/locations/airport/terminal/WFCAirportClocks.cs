namespace Wrenfold.Custom.Airport;

/// <summary>A clock whose hands run on to another time at each tap. They are its first two children, the short one first.</summary>
public sealed class WFCAirportClocks : WFBehaviour
{
    const float TurnTime = 1;

    protected override void Started()
    {
        Taps.Hear(this, Object.First<IInput>(), TappedOnClock);
        // Each day begins with a time of its own.
        SaveCare.Of(this).Settle(PointToTwelve).Resume(TappedOnClock);
        TappedOnClock();
    }

    void PointToTwelve()
    {
        Glide.Stop(this);
        for (var hand = 0; hand < 2 && hand < Transform.Children.Count; hand++) Transform.Children[hand].LocalAngles = Vector3.Zero;
    }

    void TappedOnClock()
    {
        for (var hand = 0; hand < 2 && hand < Transform.Children.Count; hand++)
            Tweens.RotateBy(Transform.Children[hand].Object, new() { Z = -Chance.Float(0, 1), Time = TurnTime, Ease = Ease.InOutSine, Owner = this });
    }
}
