namespace Wrenfold.Custom;

/// <summary>A till: one tap opens it and hands out a coin, the next one shuts it.</summary>
public sealed class WFCGarageCashRegister : WFBehaviour
{
    public bool open;

    /// <summary>The open drawer.</summary>
    public SceneObject? box;

    protected override void Started()
    {
        var spawner = Object.First<WFClickSpawner>();
        // The spawner answers the press, so that it has handed out before this turns.
        _ = new TapSwitch(this, Object.First<IInput>(), open, now =>
        {
            open = now;
            if (spawner.Live() is { } coins) coins.canSpawn = !now;
            if (box.Live() is { } drawer) drawer.Active = now;
        }, moment: TapMoment.Release);
    }
}
