namespace Wrenfold.Custom.FireStation;

/// <summary>Keeps the handle of a drinks tap in step with its buttons. While something stands below, it is at rest.</summary>
public sealed class WFCWaterfillerFix : WFBehaviour
{
    protected override void Started()
    {
        if (!Fill<WFEWaterFiller>(out var filler)) return;
        foreach (var one in filler.buttons) Taps.Hear(this, one.button, () => Show(filler), TapMoment.Release);
    }

    static void Show(WFEWaterFiller filler)
    {
        var held = filler.socket.Live()?.FirstChild;
        if (held == null || held.Object.Has<WFELiquidItem>()) filler.anim.Live()?.Play(held == null && filler.isPlaying ? "on" : "off");
    }
}
