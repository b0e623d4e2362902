namespace Wrenfold.Custom.Airport;

/// <summary>Lamps around a picture: three run along the frame, twice, then all of them blink, twice, and so on.</summary>
public sealed class WFCAirportPhotoSign : WFBehaviour
{
    const int Together = 3, Programs = 4;
    const float StepTime = 0.1f, BlinkTime = 0.5f;

    /// <summary>At least three, in their order along the frame.</summary>
    public SpriteDisplay[] lights = [];

    /// <summary>Seconds between two steps of a run.</summary>
    public float delay;
    public bool startOnAwake = true;

    readonly OneRun cycle;

    /// <summary>What comes next. A sign that was switched off goes on from there.</summary>
    int index;

    public WFCAirportPhotoSign() => cycle = new(this);

    protected override void Started()
    {
        Light(false);
        if (startOnAwake) StartLights();
    }

    public void StartLights() => cycle.Start(EnumeratorManager());

    public void StopLights()
    {
        cycle.Stop();
        Light(false);
    }

    Steps EnumeratorManager()
    {
        while (true)
        {
            var program = index;
            index = new Ring(Programs).Next(index);
            yield return Wait.Inner(program < 2 ? ShineBrightLikeADiamond() : BlinkTheLights());
        }
    }

    /// <summary>The last three of one run hand over to the first three of the next.</summary>
    Steps ShineBrightLikeADiamond()
    {
        for (var i = 0; i < Together; i++)
        {
            lights[i].Enabled = true;
            lights[^(Together - i)].Enabled = false;
            yield return StepTime;
        }
        yield return delay;
        for (var i = Together; i < lights.Length; i++)
        {
            lights[i].Enabled = true;
            yield return StepTime;
            lights[i - Together].Enabled = false;
            yield return delay;
        }
    }

    Steps BlinkTheLights()
    {
        Light(true);
        yield return BlinkTime;
        Light(false);
        yield return BlinkTime;
    }

    void Light(bool lit)
    {
        foreach (var lamp in lights) lamp.Enabled = lit;
    }
}
