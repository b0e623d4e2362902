namespace Wrenfold.Extensions;

/// <summary>Held over a burning candle, it puts that out.</summary>
public sealed class Snuffer : WFBehaviour
{
    protected override void Started() => new HeldTool<WFECandle>(this, null, static touched => touched.First<WFECandle>() is { isLit: true } burning ? burning : null).Enter(candle =>
    {
        candle.PutOut();
        Object.First<SoundSource>()?.Play();
    });
}
