namespace Wrenfold.Extensions;

/// <summary>Shows the effect of a thing while it is held over certain sockets.</summary>
public sealed class WFEHoverParticleSystem : WFInteractive
{
    public List<WFTagsDefinitions.SensitiveType> mySockets = [];
    [Unsaved] public WFEInstantiateParticleSystem? myPs;

    protected override void Started() => myPs = Object.FirstBelow<WFEInstantiateParticleSystem>();

    protected override void OnOverSocketDrag(object sender, WFSocket socket) => Set(mySockets.Contains(socket.socketTag));

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (mySockets.Contains(socket.socketTag)) Set(false);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Set(false);

    void Set(bool on)
    {
        if (myPs.Live()?.particleSys.Live() is not { } effect || effect.IsEmitting == on) return;
        if (on) effect.Play();
        else effect.Stop();
    }
}
