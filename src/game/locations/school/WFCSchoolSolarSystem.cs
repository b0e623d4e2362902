namespace Wrenfold.Custom;

/// <summary>Planets that circle around a sun, and rest when it is tapped again.</summary>
public sealed class WFCSchoolSolarSystem : WFBehaviour
{
    const float DegreesASecond = 35;

    public SoundClip? loopSound;

    /// <summary>Each turns about itself and carries its planet, which goes on looking at us.</summary>
    public Transform[] planets = [];

    readonly OneRun turning;
    [Stored] bool isOn;

    public WFCSchoolSolarSystem() => turning = new(this);

    protected override void Started()
    {
        foreach (var pivot in planets) FaceUs(pivot);
        var humming = new OwnedSound(this, loopSound, loop: true);
        _ = new TapSwitch(this, Object.First<IInput>(), isOn, on =>
        {
            isOn = on;
            humming.Set(on);
            if (on) turning.Start(RotatePlanets());
            else turning.Stop();
        });
    }

    public Steps RotatePlanets()
    {
        while (true)
        {
            foreach (var pivot in planets)
            {
                pivot.LocalAngles += new Vector3(0, DegreesASecond * Clock.FrameTime, 0);
                FaceUs(pivot);
            }
            yield return Wait.Frame;
        }
    }

    static void FaceUs(Transform pivot) => pivot.Children[0].Angles = Vector3.Zero;
}
