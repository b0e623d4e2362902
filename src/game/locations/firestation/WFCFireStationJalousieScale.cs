namespace Wrenfold.Custom.FireStation;

/// <summary>A blind. A tap rolls it up, and the next one lets it down.</summary>
public sealed class WFCFireStationJalousieScale : WFInteractive
{
    const float Time = 1, RolledUp = 0.2f;

    public SoundClip? sound;

    [Stored] bool doorisup;
    TwoPlaces? blind;
    OwnedSound? rattling;

    protected override void Started()
    {
        rattling = new(this, sound);
        blind = new TwoPlaces(this, doorisup, Time, turned: up => doorisup = up).Scale(Transform, Vector2.One, new(1, RolledUp));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (blind!.IsMoving) return;
        rattling!.Play();
        blind.Toggle();
    }
}
