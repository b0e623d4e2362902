/*
 * Copies a lamp template under a parent, places it by local values and switches the copy on or
 * off. Instantiate must come first; until then SetLightEnable does nothing.
 */
namespace Wrenfold.Custom;

/// <summary>A lamp that burns at night, and where it hangs.</summary>
[Record]
public sealed class LightItem
{
    public SceneLight? light;

    /// <summary>Finds the parent when none is given.</summary>
    public string parentName = "";
    public Transform? parent;
    public Vector3 localPosition, localRotation;
    public bool instantiateOnStart = true;
    [Unsaved] public SceneLight? lightInstance;

    public void Instantiate()
    {
        if (!instantiateOnStart || light.Live() is not { } template) return;
        var above = parent.Live() ?? Finder.FindByName<Transform>(parentName);
        // Kept, so a later call need not search by name while this parent lives.
        parent = above;
        lightInstance = template.Object.Copy(above?.Object).First<SceneLight>();
        // Set after the copy has its parent, since local values count from there.
        lightInstance!.Transform.LocalPosition = localPosition;
        lightInstance.Transform.LocalAngles = localRotation;
    }

    public void SetLightEnable(bool value)
    {
        if (lightInstance.Live() is { } lamp) lamp.Enabled = value;
    }
}
