namespace Wrenfold.Custom.Hotel;

/// <summary>Each press shows the next of several pictures.</summary>
public sealed class WFCMovePictures : WFInteractive
{
    public int state;
    public SceneObject?[] states = [];

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (states.Length > 0) state = new OneShown(states) { Index = state }.Next();
    }
}
