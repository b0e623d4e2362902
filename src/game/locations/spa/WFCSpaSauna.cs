/*
 * Each burst over the socket lowers the needle's angle, where lower means hotter, and starts a
 * routine that raises it back to Cold. Entering and holding share one handler, which a lock limits
 * to one burst per rest. Before a save everything returns to cold.
 */
namespace Wrenfold.Custom;

/// <summary>A stove that hisses when water is held over it. The needle of its thermometer swings towards hot and creeps back.</summary>
public sealed class WFCSpaSauna : WFBehaviour
{
    const float Cold = 110, Hot = -110, Step = 30, CoolingSpeed = 2, Rest = 3;

    /// <summary>The needle. Its angle is the temperature.</summary>
    public RObject indicator = new();
    public WFEInstantiateParticleSystem? burstPart;
    public SoundClip? burstSound;

    readonly OneRun cooling;
    readonly WorkLock hissing;
    float temperature = Cold;

    public WFCSpaSauna() => (cooling, hissing) = (new(this), new(this));

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() =>
        {
            // Stopped before Show, or the routine could still be under way while the needle is
            // reset.
            cooling.Stop();
            hissing.Release();
            Show(Cold);
        });
        if (Object.First<WFSocket>() is not { } socket) return;
        var hiss = new OwnedSound(this, burstSound);
        WFSocket.DelegatePositionedDraggable burst = (_, _, _) =>
        {
            // Holding may call this repeatedly; within the 3 seconds of rest nothing happens.
            if (hissing.Busy) return;
            hissing.For(Rest);
            // From 110 one burst gives 80; near the end -100 becomes -110, not -130. The needle
            // itself moves in the routine below.
            temperature = MathF.Max(Hot, temperature - Step);
            burstPart.Live()?.Play();
            hiss.Play();
            cooling.Start(IndicatorWorking());
        };
        Sockets.HearOver(this, socket, enter: burst, hold: burst);
    }

    Steps IndicatorWorking()
    {
        while (temperature < Cold)
        {
            // At 2 degrees per second, one burst from cold takes 15 seconds to fade.
            Show(MathF.Min(Cold, temperature + CoolingSpeed * Clock.FrameTime));
            yield return Wait.Frame;
        }
    }

    void Show(float degrees)
    {
        // Keeps the field equal to the needle, as the cooling loop reads it for its next step.
        temperature = degrees;
        if (indicator.Target is { } needle) needle.Transform.LocalAngles = new(0, 0, degrees);
    }
}
