namespace Wrenfold.Custom.BeautyContest;

/// <summary>What comes back to the spawner beside it leans again as it did at first.</summary>
public sealed class WFCResetTransformOnSpawn : WFBehaviour
{
    public float rotationTo;

    protected override void Started() => HandOut.Of(this, Object.First<WFConstantSpawner>())?.OnBack(item =>
    {
        if (item.Object.First<WFDraggableObject>() is { } thing) SetDraggableTransform(thing);
    });

    public void SetDraggableTransform(WFDraggableObject draggable) => draggable.LocalRotation = rotationTo;
}
