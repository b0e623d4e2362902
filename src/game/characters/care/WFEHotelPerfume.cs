namespace Wrenfold.Extensions;

/// <summary>Puffs a little cloud, again and again, while it is held over somebody's clothes.</summary>
public sealed class WFEHotelPerfume : WFInteractive
{
    const float Puff = 0.1f, Pause = 1.5f;

    public SoundClip? perfumeSound;
    ParticleEffect? particle;
    bool alreadyCalled;

    protected override void Started() => particle = Object.FirstBelow<WFEInstantiateParticleSystem>()?.particleSys;

    /// <summary>Packed or put away between two puffs, it forgot to get ready for the next.</summary>
    protected override void OnPointerDown(object sender, Vector2 position) => ResetState();

    protected override void OnOverSocketHold(object sender, WFSocket socket) => OnHover(socket);

    void OnHover(WFSocket socket)
    {
        if (alreadyCalled || !socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharOutfit)) return;
        alreadyCalled = true;
        particle.Live()?.Emit(1);
        WFSoundManager.Instance?.Play(perfumeSound);
        CallLater(nameof(ResetState), Puff + Pause);
    }

    void ResetState() => alreadyCalled = false;
}
