namespace Wrenfold.Custom.Airport;

/// <summary>Switches a row of lamps. They flicker on one by one, in another order each time, and go out together; a sign goes with them.</summary>
public sealed class WFCAirportLightStart : TapReaction
{
    public SceneObject[] lights = [];
    public SoundClip? onoffSound;
    public WFCAirportPhotoSign? mannequinLights;

    readonly WorkLock work;
    LampRow? row;
    OwnedSound? ac;
    bool lightsState;

    public WFCAirportLightStart() => work = new(this);

    protected override void Started()
    {
        ac = new(this, onoffSound);
        row = new(this, lights.Length, (index, lit) => lights[index].Active = lit);
        // Every day begins with dark lamps.
        row.Set(false);
    }

    protected override void Tapped(Vector2 position)
    {
        if (ac!.Playing || work.Busy) return;
        lightsState = !lightsState;
        if (lightsState)
        {
            ac.Play();
            FlickerLight();
            mannequinLights.Live()?.StartLights();
        }
        else
        {
            row!.Set(false);
            mannequinLights.Live()?.StopLights();
        }
    }

    void FlickerLight()
    {
        Chance.Shuffle(lights);
        work.Take(Object.First<BoxCollider>());
        row!.Flicker(work.Release);
    }
}
