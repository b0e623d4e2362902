namespace Wrenfold.Extensions;

/// <summary>Something sparkles and sounds when a display has all that belongs to it.</summary>
public sealed class WFEDinoParticleEffectController : WFBehaviour
{
    public RObject particleParent = new();
    public WFSocket? dinoSocket;
    public SoundClip? healSound;

    protected override void Started() => Sockets.Hear(this, dinoSocket, HandleReceived);

    void HandleReceived(object sender, WFDraggableObject thing)
    {
        if (dinoSocket!.Count != dinoSocket.maxAcceptedItems) return;
        particleParent.Target?.FirstBelow<ParticleEffect>()?.Play();
        WFSoundManager.Instance?.Play(healSound, is3D: true, target: Transform.Parent);
    }
}
