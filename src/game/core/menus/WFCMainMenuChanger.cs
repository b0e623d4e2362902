namespace Wrenfold.Core;

/// <summary>Chooses the scenery of the menu: one that follows the tilt, or a flat one for devices with little memory.</summary>
public sealed class WFCMainMenuChanger : Behaviour
{
    public SceneObject? paralax, noParalax;

    protected override void Created()
    {
        var (shown, away) = WFGameManager.IsLowEndDevice() ? (noParalax, paralax) : (paralax, noParalax);
        if (shown.Live() is { } chosen)
        {
            foreach (var display in chosen.AllBelow<SpriteDisplay>(inactiveToo: true)) display.Enabled = true;
            chosen.Transform.LocalPosition = Vector3.Zero;
        }
        if (away.Live() is { } other)
        {
            other.Transform.LocalPosition = new(0, 100, 0);
            RemoveDeviceAtlass(other);
        }
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
    }

    /// <summary>Gives back the pictures of what is not shown.</summary>
    static void RemoveDeviceAtlass(SceneObject variant)
    {
        foreach (var resource in variant.AllBelow<RuntimeResourceBase>(inactiveToo: true))
        {
            resource.Unload();
            if (resource.Object.First<SpriteDisplay>() is not { } display) continue;
            resource.Remove();
            display.Remove();
        }
    }
}
