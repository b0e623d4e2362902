/*
 * Waits until the spawner can be reached, then sets sound, pictures and animation together through
 * Ring. Each thing the spawner hands out turns them on; this class itself turns them off only by
 * the count taken in Join.
 */
namespace Wrenfold.Custom.Police;

/// <summary>Rings and flashes as long as a pet's business lies about.</summary>
public sealed class WFCPoliceBagMachineRing : WFBehaviour
{
    const int All = 4;

    /// <summary>The spawner that it watches.</summary>
    public RObject spawner = new();
    public SoundClip? sound;

    OwnedSound? ac;

    protected override void Started()
    {
        ac = new(this, sound, loop: true);
        RefWait.When(this, Join, spawner);
    }

    void Join()
    {
        if (spawner.Target!.First<WFClickSpawner>() is not { } watched)
        {
            Log.Info("Spawner is not assigned", this);
            return;
        }
        HandOut.Of(this, watched)!.OnOut(_ => Ring(true));
        // Covers what was already out: 3 of 4 available rings, 4 is quiet.
        Ring(watched.AvailItemsCount != All);
    }

    public void Ring(bool on)
    {
        ac!.Set(on);
        foreach (var picture in Object.AllBelow<SpriteDisplay>(inactiveToo: true)) picture.Enabled = on;
        // An animation already in the wanted state is left alone, so repeated calls do not restart
        // it.
        if (!Fill<WFEObjectAnimation>(out var anim) || anim.isPlaying == on) return;
        if (on) anim.PlayTheAnimation();
        else anim.StandStill();
    }
}
