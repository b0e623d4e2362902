namespace Wrenfold.Custom;

/// <summary>Takes others along wherever it goes, without being their parent: what hangs on a cable is not stretched with it.</summary>
public sealed class WFCFrimble1FollowMe : WFBehaviour
{
    public RComponent[] targets = [];

    protected override void LateFrame()
    {
        foreach (var target in targets)
            if (target.GetTarget<Component>() is { } follower) follower.Transform.Position = Transform.Position;
    }
}
