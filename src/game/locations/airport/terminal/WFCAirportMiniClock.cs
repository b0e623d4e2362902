namespace Wrenfold.Custom.Airport;

/// <summary>A hand of a small clock. Every few seconds it runs on by some part of a turn.</summary>
public sealed class WFCAirportMiniClock : WFBehaviour
{
    const float Pause = 5;

    protected override void Started()
    {
        CallEvery(nameof(RotateClock), 0, Pause);
        SaveCare.Of(this).Settle(PointToTwelve);
    }

    void PointToTwelve()
    {
        Glide.Stop(this);
        LocalRotation = 0;
    }

    void RotateClock()
    {
        var turn = Chance.Float(0, 1);
        Tweens.RotateBy(Object, new() { Z = -turn, Time = turn, Ease = Ease.InOutSine, Owner = this });
    }
}
