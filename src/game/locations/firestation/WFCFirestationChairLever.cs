namespace Wrenfold.Custom.FireStation;

/// <summary>A lever that makes a chair taller, and low again, with whoever sits there.</summary>
public sealed class WFCFirestationChairLever : WFBehaviour
{
    const float Time = 1;

    /// <summary>The chair, and the place of whoever sits there.</summary>
    public Transform? sit, sitsocket;
    public WFClickableObject? lever;
    public bool isgoingup;

    /// <summary>How far the first press lowers it; less than nothing raises it.</summary>
    public float offset;
    public SoundClip? sound;

    protected override void Started()
    {
        var (way, creak) = (new Vector2(0, -offset), new OwnedSound(this, sound));
        var chair = new TwoPlaces(this, isgoingup, Time, turned: up => isgoingup = up)
            .SlideBy(sit, way).SlideBy(sitsocket, way).SlideBy(lever.Live()?.Transform, way).Locks(lever.Live()?.EventCollider);
        Taps.Hear(this, lever, () =>
        {
            creak.Play();
            chair.Toggle();
        });
    }
}
