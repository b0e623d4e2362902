namespace Wrenfold.Custom.Home;

/// <summary>Each press gives him his next face.</summary>
public sealed class WFCHomeSnowMan : WFBehaviour
{
    public SceneObject[] faces = [];

    /// <summary>The one that he makes, tomorrow too.</summary>
    public int index;

    WFClickableObject? clickable;

    protected override void Started()
    {
        ActivateAt(index);
        if (Fill(out clickable)) clickable.OnPointerUp += HandleOnPointerUp;
    }

    protected override void Removed()
    {
        if (clickable.Live() is { } press) press.OnPointerUp -= HandleOnPointerUp;
    }

    void HandleOnPointerUp(object sender, Vector2 position) => GoNext();

    void GoNext()
    {
        if (faces.Length > 0) ActivateAt(index = (index + 1) % faces.Length);
    }

    void ActivateAt(int shown)
    {
        for (var i = 0; i < faces.Length; i++)
            if (faces[i].Live() is { } face) face.Active = i == shown;
    }
}
