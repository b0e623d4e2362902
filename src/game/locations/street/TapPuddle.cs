namespace Wrenfold.Custom.Street;

/// <summary>What becomes of water that no glass catches. It dries when the tap is closed, or a glass comes.</summary>
public abstract class TapPuddle : WFBehaviour
{
    const float Dripping = 0.5f;

    public WFClickableObject? button;

    /// <summary>Where a glass stands.</summary>
    public WFSocket? glassSocket;
    public Transform? puddle;

    /// <summary>Seconds.</summary>
    public float fillTime, decayTime;
    public bool isOn;
    public WFEWaterFiller? waterController;

    readonly OneRun run;

    protected TapPuddle() => run = new(this);

    protected override void Started()
    {
        Taps.Hear(this, button, () =>
        {
            if (glassSocket.Live() is not { Count: > 0 }) run.Start(Turn());
        });
        Sockets.Hear(this, glassSocket, Catch);
        SaveCare.Of(this).Settle(Dry);
    }

    /// <summary>The tap is closed over night, and by morning the floor is dry.</summary>
    void Dry()
    {
        run.Stop();
        isOn = false;
        if (puddle.Live() is { } water) Dry(water);
    }

    void Catch(object sender, WFDraggableObject glass)
    {
        run.Stop();
        if (isOn) run.Start(Turn());
    }

    Steps Turn()
    {
        // By then the tap has heard of the same press.
        yield return Wait.Frame;
        if (puddle.Live() is not { } water || !isOn && waterController.Live() is not { isPlaying: true }) yield break;
        isOn = !isOn;
        if (!isOn) yield return Dripping;
        yield return Wait.Inner(isOn ? Fill(water) : Drain(water));
    }

    protected abstract Steps Fill(Transform water);

    protected abstract Steps Drain(Transform water);

    protected abstract void Dry(Transform water);

    protected static Steps Spread(Transform water, Vector2 to, float time)
    {
        var from = water.LocalScale;
        for (var share = 0f; share <= 1;)
        {
            share += Clock.FrameTime / time;
            water.LocalScale = Maths.Blend(from, to.At(from.Z), share);
            yield return Wait.Frame;
        }
    }

    protected static Steps Rise(Transform water, float to, float time)
    {
        var from = water.Position.Y;
        for (var share = 0f; share <= 1;)
        {
            share += Clock.FrameTime / time;
            water.Position = water.Position with { Y = Maths.Blend(from, to, share) };
            yield return Wait.Frame;
        }
    }
}
