namespace Wrenfold.Custom.Home;

/// <summary>Each press gives him his next face.</summary>
public sealed class WFCHomeSnowMan : WFBehaviour
{
    public SceneObject[] faces = [];

    /// <summary>The one that he makes, tomorrow too.</summary>
    public int index;

    protected override void Started()
    {
        var shown = new OneShown(faces) { Index = index };
        Taps.Hear(this, Object.First<WFClickableObject>(), () => index = shown.Next(), TapMoment.Release);
    }
}
