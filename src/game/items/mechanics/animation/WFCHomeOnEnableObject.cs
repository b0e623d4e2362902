namespace Wrenfold.Custom;

/// <summary>Its things are there whenever it is there itself.</summary>
public sealed class WFCHomeOnEnableObject : WFBehaviour
{
    public SceneObject?[] objects = [];

    protected override void Started()
    {
        if (objects.Length == 0) Enabled = false;
    }

    protected override void SwitchedOn() => Set(true);

    protected override void SwitchedOff() => Set(false);

    void Set(bool on)
    {
        foreach (var thing in objects)
            if (thing.Live() != null) thing!.Active = on;
    }
}
