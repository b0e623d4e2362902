namespace Wrenfold.Custom;

/// <summary>What the spawners here and below bring out leans to one side, like pencils in a cup.</summary>
public sealed class WFCPreschoolSetRotationOnSpawn : WFBehaviour
{
    public float angle;

    protected override void Started()
    {
        foreach (var spawner in Object.AllBelow<WFConstantSpawner>()) HandOut.Of(this, spawner)!.OnOut(Lean);
    }

    void Lean(WFDraggableObject item)
    {
        if (item.Object.FirstBelow<WFSprites>() is { } pictures) pictures.WorldRotation = angle;
    }
}
