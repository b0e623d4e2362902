namespace Wrenfold.Custom;

/// <summary>Pulls the night down over the park, and lets the day up again.</summary>
public sealed class NightLever : TapReaction
{
    /// <summary>The handle, and how far it turns by night.</summary>
    public Transform? handle;
    public float nightAngle = 90;

    /// <summary>Who looks down from the gate.</summary>
    public SceneObject? sun, moon;

    WFCFrimble1LightManager? lights;
    TwoPlaces? turn;

    protected override void Started()
    {
        lights = Finder.FindObjectsOfType<WFCFrimble1LightManager>().FirstOrDefault();
        turn = new TwoPlaces(this, false, 0.25f).Turn(handle, 0, nightAngle);
        SaveCare.Of(this).Refresh(_ => Show());
    }

    protected override void Tapped(Vector2 position)
    {
        lights.Live()?.SetMaterials();
        Show();
    }

    void Show()
    {
        var isNight = lights.Live() is { isNight: true };
        turn?.Set(isNight);
        OneShown.Either(!isNight, sun, moon);
    }
}
