namespace Wrenfold.Custom.FarmHouse;

/// <summary>It snows inside for as long as a finger holds it.</summary>
public sealed class WFCSnowGlobePS : WFDraggableObject
{
    public WFEInstantiateParticleSystem? psInst;

    protected override void Started()
    {
        base.Started();
        OnPointerDown += (_, _) => psInst.Live()?.Play();
        OnPointerUp += (_, _) => psInst.Live()?.Set(false);
    }
}
