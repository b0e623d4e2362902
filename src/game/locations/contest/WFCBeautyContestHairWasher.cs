/*
 * Times how long water particles play over a guest with foam, and takes the foam off after
 * destroyDelay seconds. The click loop's events and the WhileHeld callbacks start and stop the
 * same run, which looks up the guest anew in each frame. Nothing is hooked up unless both
 * components and the socket are there.
 */
using Wrenfold.Custom.Common;

namespace Wrenfold.Custom.BeautyContest;

/// <summary>Running water rinses the foam out of the hair of whoever sits below, after a while.</summary>
public sealed class WFCBeautyContestHairWasher : WFBehaviour
{
    public WFSocket? sittingSocket;
    public float destroyDelay = 2.5f;

    WFEInstantiateParticleSystem? particleInst;
    WFCOnClickParticleSystemLoop? psClick;
    OneRun? rinsing;

    protected override void Started()
    {
        rinsing = new(this);
        if (!Fill(out particleInst) || !Fill(out psClick) || sittingSocket.Live() == null) return;
        psClick!.OnPlayParticleSystem += Rinse;
        psClick.OnStopParticleSystem += Stop;
        AtEnd(() =>
        {
            psClick.OnPlayParticleSystem -= Rinse;
            psClick.OnStopParticleSystem -= Stop;
        });
        WhileHeld.In(this, sittingSocket, _ => Rinse(this), _ => Stop(this));
    }

    void Rinse(object sender) => rinsing!.Start(YCheckForParticleRenewal());

    void Stop(object sender) => rinsing!.Stop();

    /// <summary>Also the foam that comes under the running water.</summary>
    Steps YCheckForParticleRenewal()
    {
        for (var wet = 0f; ; wet += Clock.FrameTime)
        {
            var guest = sittingSocket.Live()?.FirstPresent?.Object.First<Creature>();
            // Only unbroken rinsing counts: no guest, no foam or still water puts the time back to
            // zero. With a delay of 2.5, a pause after 2 s means another full 2.5 s.
            if (guest is not { hasShampooPS: true } || particleInst!.particleSys.Live() is not { IsPlaying: true }) wet = 0;
            else if (wet >= destroyDelay) guest.removeShampooPS();
            yield return Wait.Frame;
        }
    }
}
