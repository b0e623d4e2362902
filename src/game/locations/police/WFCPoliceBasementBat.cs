namespace Wrenfold.Custom.Police;

/// <summary>The place where the bat sleeps. Taken away, it calls its friends; back in its place, it has its peace.</summary>
public sealed class WFCPoliceBasementBat : WFBehaviour
{
    const float Visit = 13;

    public WFEInstantiateParticleSystem? particle;
    float endTime;

    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), before: OnBeforeReceive, leave: OnRemove);

    void OnBeforeReceive(object sender, WFDraggableObject thing) => particle.Live()?.Set(false);

    void OnRemove(object sender, WFDraggableObject thing)
    {
        thing.StandUpInHand((WFSocket)sender);
        if (Clock.Now < endTime || particle.Live() is not { } friends) return;
        endTime = Clock.Now + Visit;
        friends.Play();
    }
}
