namespace Wrenfold.Custom.FireStation;

/// <summary>A blind. A tap rolls it up, and the next one lets it down.</summary>
public sealed class WFCFireStationJalousieScale : WFInteractive
{
    const float Time = 1, RolledUp = 0.2f;

    public SoundClip? sound;

    /// <summary>The light on the floor. It comes in from above, as far as the blind is up.</summary>
    public Transform? light;

    [Stored] bool doorisup;
    TwoPlaces? blind;
    OwnedSound? rattling;

    protected override void Started()
    {
        rattling = new(this, sound);
        blind = new TwoPlaces(this, doorisup, Time, turned: up => doorisup = up).Scale(Transform, Vector2.One, new(1, RolledUp)).Scale(light, Vector2.UnitX, Vector2.One);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (blind!.IsMoving) return;
        rattling!.Play();
        blind.Toggle();
    }
}
