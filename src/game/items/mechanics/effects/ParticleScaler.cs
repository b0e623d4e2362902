namespace Wrenfold.Extensions;

/// <summary>Makes an effect larger or smaller, with the speeds that go with that.</summary>
public sealed class ParticleScaler : Behaviour
{
    public float particleScale;
    public bool alsoScaleObject;
    [Unsaved] public float prevScale;

    protected override void Created() => prevScale = particleScale;

    public void Scale(float scale)
    {
        particleScale = scale;
        if (scale <= 0 || scale == prevScale) return;
        if (alsoScaleObject) Transform.LocalScale = new(scale);
        foreach (var effect in Object.AllBelow<ParticleEffect>())
        {
            effect.StartSpeed *= scale;
            effect.StartSize *= scale;
            effect.Gravity *= scale;
            effect.Velocity *= scale;
        }
        foreach (var trail in Object.AllBelow<TrailDisplay>(inactiveToo: true)) trail.Width *= scale;
        prevScale = scale;
    }
}
