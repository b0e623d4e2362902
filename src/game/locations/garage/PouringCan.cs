namespace Wrenfold.Custom;

/// <summary>A can that is held over its funnel: it tips over, and something runs.</summary>
public abstract class PouringCan : WFBehaviour
{
    protected const float Time = 5;

    const float Tipped = 90;

    static readonly LayerBits mouths = Layers.Mask("Funnels");

    /// <summary>The name of the only funnel that it knows.</summary>
    public string funellName = "";
    public SoundClip? Sound;

    OwnedSound? gurgle;

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var can)) return;
        gurgle = new(this, Sound, loop: true);
        new HeldTool<Collider>(this, null, FindMouth, mouths).Hold(mouth =>
        {
            (WorldPosition, LocalRotation) = (mouth.Transform.Position.Flat(), Tipped);
            gurgle.Set(true);
            Pour(mouth.Object);
        }).Leave(_ =>
        {
            gurgle.Stop();
            LocalRotation = 0;
            if (can.IsMoving) TakeAway();
        });
    }

    Collider? FindMouth(SceneObject mouth) => mouth.Parent?.Parent is { } funnel && funnel.Name == funellName && Takes(mouth) ? mouth.First<Collider>() : null;

    protected virtual bool Takes(SceneObject mouth) => true;

    /// <summary>In each frame.</summary>
    protected abstract void Pour(SceneObject mouth);

    /// <summary>Away from the funnel, and not just let go over it.</summary>
    protected virtual void TakeAway() { }
}
