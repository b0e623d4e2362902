namespace Wrenfold.Custom.BeautyContest;

/// <summary>What has come to rest in a socket can be taken by all that is seen of it.</summary>
public sealed class WFCBeautyContestFixSocketEnterDragCollider : WFBehaviour
{
    const float Rest = 5;

    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), (_, thing) => Run(YFixCollider(thing)));

    static Steps YFixCollider(WFDraggableObject draggable)
    {
        yield return Rest;
        draggable.Live()?.Physics.Refit();
    }
}
