namespace Wrenfold.Custom;

/// <summary>The foam that soap leaves on a car. It takes something of the colour of the soap, and stays until water or wind carry it off.</summary>
public sealed class CarFoam : WFBehaviour
{
    const float Speed = 0.35f, Tinge = 0.35f;

    public bool isFoamy;

    readonly Fade fading;

    public CarFoam() => fading = new(this);

    protected override void Started() => Fade.Set(Object, isFoamy ? 1 : 0);

    public void Lather(Color soap)
    {
        if (Object.First<SpriteDisplay>() is { } foam) foam.Color = Maths.Blend(Color.White, soap, Tinge) with { A = foam.Color.A };
        Show(true);
    }

    public void Rinse() => Show(false);

    void Show(bool isShown)
    {
        isFoamy = isShown;
        fading.To(isShown ? 1 : 0, Speed);
    }
}
