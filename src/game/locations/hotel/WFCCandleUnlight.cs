namespace Wrenfold.Custom.Hotel;

/// <summary>Puts out the candles below it for as long as an effect plays, such as a breath of wind. Nobody can light them meanwhile.</summary>
public sealed class WFCCandleUnlight : WFBehaviour
{
    const float FirstCheck = 3, CheckInterval = 2.5f;

    public RComponent part = new();

    bool Blows => part.GetTarget<WFEInstantiateParticleSystem>()?.particleSys.Live() is { Object.IsShown: true, IsEmitting: true, IsPlaying: true };

    protected override void Started() => RefWait.When(this, Begin, part);

    void Begin()
    {
        CancelCalls(nameof(CheckSocket));
        CheckSocket();
        CallEvery(nameof(CheckSocket), FirstCheck, CheckInterval);
    }

    public void CheckSocket()
    {
        if (!Blows) return;
        foreach (var candle in Object.AllBelow<WFECandle>()) candle.PutOut();
    }
}
