namespace Wrenfold.Custom;

/// <summary>A screen that shows its next picture at each press.</summary>
public sealed class WFCGarageScreenCtrl : WFBehaviour
{
    public int count;
    public SceneObject[] images = [];

    protected override void Started()
    {
        var pictures = new OneShown(images) { Index = count };
        Taps.Hear(this, Object.First<IInput>(), () => count = pictures.Next());
    }
}
