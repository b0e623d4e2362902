namespace Wrenfold.Custom.Police;

/// <summary>A dish that looks round for a moment.</summary>
public sealed class WFCPoliceSatellite : WFBehaviour
{
    const float Searches = 3;

    WFEClickObjectAnimation? anim;

    protected override void Started()
    {
        if (!Fill(out anim)) return;
        Taps.Hear(this, Object.First<WFClickableObject>(), Search);
        SaveCare.Of(this).Settle(() =>
        {
            Rest();
            anim.Put(open: false);
        });
    }

    void Search()
    {
        anim!.loop = true;
        CancelCalls(nameof(Rest));
        CallLater(nameof(Rest), Searches);
    }

    /// <summary>It stops at the next end.</summary>
    void Rest() => anim!.loop = false;
}
