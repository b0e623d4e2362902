namespace Wrenfold.Custom.Police;

/// <summary>A dish that looks round for as long as a press on it is heard.</summary>
public sealed class WFCPoliceSatellite : WFBehaviour
{
    WFEClickObjectAnimation? anim;

    protected override void Started()
    {
        if (!Fill(out anim)) return;
        var dish = Object.First<WFClickableObject>();
        Taps.Hear(this, dish, () => Search(dish?.pointerDownSound));
        SaveCare.Of(this).Settle(() =>
        {
            Rest();
            anim.Put(open: false);
        });
    }

    void Search(SoundClip? signal)
    {
        anim!.loop = true;
        CancelCalls(nameof(Rest));
        CallLater(nameof(Rest), signal.Live()?.Seconds ?? 0);
    }

    /// <summary>It stops at the next end.</summary>
    void Rest() => anim!.loop = false;
}
