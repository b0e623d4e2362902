namespace Wrenfold.Custom;

/// <summary>Lathers each spot of the bear that it comes to.</summary>
public sealed class WFCSoapController : WFInteractive
{
    /// <summary>Only its middle soaps.</summary>
    static readonly Vector2 middle = new(0.07f, 0.07f);

    /// <summary>So far into its round the foam of a spot begins.</summary>
    const float Begun = 2;

    [Unsaved] public List<WFEInstantiateParticleSystem> BublleParticleList = [];

    WFPhysics Physics => GetObject<WFDraggableObject>()!.Physics;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (Physics.DraggableCollider is BoxCollider touched) touched.Size = middle;
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Physics.UpdateDragCollider(true, true);

    protected override void OnOverHoverEnter(object sender, WFHovering hover)
    {
        if (hover.Object.First<WFEInstantiateParticleSystem>() is not { } foam) return;
        BublleParticleList.Add(foam);
        foam.Set(true);
        foam.particleSys!.Time = Begun;
        foam.isPlaying = true;
    }
}
