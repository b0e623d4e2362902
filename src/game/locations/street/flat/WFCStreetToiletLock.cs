namespace Wrenfold.Custom.Street;

/// <summary>Locks a door, with a light that says so. Whoever knocks at the locked one meets what stands in its place.</summary>
public sealed class WFCStreetToiletLock : WFBehaviour
{
    /// <summary>The door.</summary>
    public WFClickableObject? clickableToDeac;
    public SpriteDisplay? redLight;
    public SceneObject? dummyClickable;
    public bool isLocked;

    protected override void Started()
    {
        var locked = new Hold();
        AtEnd(locked.Release);
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isLocked, on =>
        {
            isLocked = on;
            locked.Release();
            if (on && clickableToDeac.Live() is { } door) locked.Take(door);
            if (dummyClickable.Live() is { } dummy) dummy.Active = on;
            if (redLight.Live() is { } light) light.Enabled = on;
        });
    }
}
