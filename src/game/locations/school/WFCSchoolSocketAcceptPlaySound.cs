/*
 * Starts a sound and an optional particle effect when a character enters the socket, and stops
 * both when something leaves.
 */
namespace Wrenfold.Custom;

/// <summary>A seat that greets whoever sits down, and is silent when they get up.</summary>
public sealed class WFCSchoolSocketAcceptPlaySound : WFBehaviour
{
    public SoundClip? sound;
    public bool loop;
    public WFEInstantiateParticleSystem? part;

    protected override void Started()
    {
        var audContr = new OwnedSound(this, sound, loop);
        var socket = Object.First<WFSocket>()!;
        DelegateDraggable come = (_, thing) =>
        {
            // Things without a character controller start nothing. Leaving has no such test, as
            // stopping does not depend on who left.
            if (thing.Object.First<WFECharacterController>() == null) return;
            audContr.Play();
            part.Live()?.Play();
        }, leave = (_, _) =>
        {
            audContr.Stop();
            part.Live()?.Set(false);
        };
        Sockets.Hear(this, socket, come, leave);
    }
}
