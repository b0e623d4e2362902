namespace Wrenfold.Custom;

/// <summary>A thing that somebody shows or hides.</summary>
[Record]
public sealed class SetActiveItem
{
    public SceneObject? targetObject;
    public bool value;

    public void SetActive()
    {
        if (targetObject.Live() is { } target) target.Active = value;
    }
}
