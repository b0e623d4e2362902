namespace Wrenfold.Custom.Street;

/// <summary>A light that runs along an arrow while it is on.</summary>
public sealed class WFCStreetArrowLight : WFBehaviour
{
    public Transform? lightSprite;

    /// <summary>Along the arrow, in relation to its sign.</summary>
    public Vector2[] poses = [];
    public float waitTime = 0.2f;
    public bool turnOn;

    readonly OneRun run;

    public WFCStreetArrowLight() => run = new(this);

    protected override void Started() => _ = new TapSwitch(this, Object.First<WFClickableObject>(), turnOn, on =>
    {
        lightSprite!.Object.Active = turnOn = on;
        if (on) run.Start(Blink());
        else run.Stop();
    });

    /// <summary>At the tip it rests for a step.</summary>
    Steps Blink()
    {
        while (true)
        {
            foreach (var place in poses)
            {
                lightSprite!.LocalPosition = place.At(lightSprite.LocalPosition.Z);
                yield return waitTime;
            }
            yield return waitTime;
        }
    }
}
