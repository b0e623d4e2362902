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

    /// <summary>What runs out of it.</summary>
    public WFEInstantiateParticleSystem? stream;

    OwnedSound? gurgle;

    protected override void Started()
    {
        if (!Fill<WFDraggableObject>(out var can)) return;
        gurgle = new(this, Sound, loop: true);
        new HeldTool<Collider>(this, null, FindMouth, mouths).Hold(mouth =>
        {
            (WorldPosition, LocalRotation) = (Above(mouth.Transform), Tipped);
            gurgle.Set(true);
            if (stream.Live() is { particleSys.IsEmitting: false } drops) drops.Play();
            Pour(mouth.Object);
        }).Leave(_ =>
        {
            gurgle.Stop();
            stream.Live()?.Set(false);
            LocalRotation = 0;
            if (can.IsMoving) TakeAway();
        });
    }

    /// <summary>It tips to the left, so that it has to be on the right of the funnel, also on a car that looks the other way.</summary>
    static Vector2 Above(Transform mouth)
    {
        var funnel = mouth.Parent!.Position.X;
        return new(funnel + MathF.Abs(mouth.Position.X - funnel), mouth.Position.Y);
    }

    Collider? FindMouth(SceneObject mouth) => mouth.Parent?.Parent is { } funnel && funnel.Name == funellName && Takes(mouth) ? mouth.First<Collider>() : null;

    protected virtual bool Takes(SceneObject mouth) => true;

    /// <summary>In each frame.</summary>
    protected abstract void Pour(SceneObject mouth);

    /// <summary>Away from the funnel, and not just let go over it.</summary>
    protected virtual void TakeAway() { }
}
