namespace Wrenfold.Core;

/// <summary>Wakes up the title of a menu room, piece by piece, and then offers the play button.</summary>
public sealed class RoomMainMenu : WFBehaviour
{
    public AnimatorComponent[] titleAnimations = [];
    public WFClickableObject? btnPlay;

    protected override void Created()
    {
        if (btnPlay.Live() is { } hidden) hidden.Active = false;
    }

    protected override void Started() => Run(YShowTitle());

    Steps YShowTitle()
    {
        yield return Wait.EndOfFrame;
        for (var i = 0; i < titleAnimations.Length; i++)
        {
            titleAnimations[i].Live()?.Play("play");
            yield return i == 0 ? 1 : 0.5f;
        }
        if (btnPlay.Live() is { } shown) shown.Active = true;
    }
}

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
