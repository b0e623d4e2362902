/*
 * Blows steam from one particle system on two occasions: a short puff soon after the cellar comes
 * into view, and a long burst on a tap. Both go through Blow, which sets the duration before it
 * plays. Only the tap also starts the timed run that switches the looping sound.
 */
namespace Wrenfold.Custom.Police;

/// <summary>A pipe that puffs when somebody comes into the cellar, and blows for long when it is tapped.</summary>
public sealed class WFCPoliceSteam : WFBehaviour
{
    const string Cellar = "BasementRoom";
    const float Puff = 0.7f, Burst = 5, Rest = 10, Beat = 0.05f;

    public SoundClip? steamSound;

    readonly OneRun greeting;
    OwnedSound? ac;
    WFEInstantiateParticleSystem? particle;

    public WFCPoliceSteam() => greeting = new(this);

    protected override void Started()
    {
        ac = new(this, steamSound, loop: true);
        Fill(out particle);
        // Without a clickable object the room is not watched either, so the greeting puff is gone
        // too.
        if (!Fill(out WFClickableObject? clickable)) return;
        var blowing = new WorkRun(this, Rest, isOn => ac.Set(isOn), static () => { }).Locks(clickable.EventCollider);
        Taps.Hear(this, clickable, () =>
        {
            Blow(Burst);
            blowing.Start();
        });
        _ = new InRoom(this, static room => room == Cellar, shows =>
        {
            if (shows) greeting.Start(StartOnRoomChange());
        });
    }

    Steps StartOnRoomChange()
    {
        yield return Beat;
        Blow(Puff);
    }

    void Blow(float seconds)
    {
        if (particle.Live()?.particleSys.Live() is not { } steam) return;
        steam.Duration = seconds;
        steam.Play();
    }
}
