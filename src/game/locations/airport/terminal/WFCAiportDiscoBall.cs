namespace Wrenfold.Custom.Airport;

/// <summary>A switch that lets a disco ball down, with music and lights, and draws it up again. A tap on the ball does the same.</summary>
public sealed class WFCAiportDiscoBall : TapReaction
{
    const float WayTime = 1, BlinkTime = 0.2f;

    /// <summary>Two shows of light. The big one is hidden when it is over.</summary>
    public RComponent lightsAnimation = new(), bigLightsAnimation = new();

    /// <summary>The lit picture of the switch.</summary>
    public RObject turnedOnButton = new();

    /// <summary>Shows while the ball is away from its place at the ceiling.</summary>
    public RObject door = new();

    /// <summary>The music. It belongs to the ball itself.</summary>
    public RComponent discoBallSound = new();

    /// <summary>Heights of the ball in the world.</summary>
    public float topPos, botPos;
    public bool isOn;

    readonly OneRun run, blink;

    public WFCAiportDiscoBall() => (run, blink) = (new(this), new(this));

    WFCAirportSoundsManager? Music => discoBallSound.GetTarget<WFCAirportSoundsManager>();

    protected override void Started() => RefWait.When(this, Join, lightsAnimation, bigLightsAnimation, turnedOnButton, door, discoBallSound);

    void Join()
    {
        Taps.Hear(this, Music!.Object.First<IInput>(), Turn);
        // Who danced in the evening dances in the morning.
        if (isOn) Show();
        else Rest();
    }

    void Rest()
    {
        turnedOnButton.Target!.Active = door.Target!.Active = false;
        Music!.Transform.Position = Music.Transform.Position with { Y = topPos };
    }

    protected override void Tapped(Vector2 position) => Turn();

    void Turn()
    {
        isOn = !isOn;
        Show();
    }

    void Show()
    {
        blink.Stop();
        run.Start(DiscoBall());
        if (isOn) blink.Start(ButtonBlink());
        else turnedOnButton.Target!.Active = false;
    }

    Steps DiscoBall()
    {
        if (!isOn) StopShow();
        else door.Target!.Active = true;
        yield return Wait.Inner(Move(isOn ? botPos : topPos));
        if (isOn) StartShow();
        else door.Target!.Active = false;
    }

    Steps Move(float to)
    {
        var ball = Music!.Transform;
        var from = ball.Position.Y;
        for (var share = 0f; share < 1;)
        {
            share = MathF.Min(1, share + Clock.FrameTime / WayTime);
            ball.Position = ball.Position with { Y = float.Lerp(from, to, share) };
            yield return Wait.Frame;
        }
    }

    void StartShow()
    {
        Music!.Play(0);
        lightsAnimation.GetTarget<WFEObjectAnimation>()!.PlayTheAnimation();
        var big = bigLightsAnimation.GetTarget<WFEObjectAnimation>()!;
        big.Object.Active = true;
        big.PlayTheAnimation();
    }

    void StopShow()
    {
        Music!.Stop(0);
        lightsAnimation.GetTarget<WFEObjectAnimation>()!.StopAnimation(true);
        var big = bigLightsAnimation.GetTarget<WFEObjectAnimation>()!;
        big.StopAnimation(true);
        big.Object.Active = false;
    }

    Steps ButtonBlink()
    {
        for (var lit = true; ; lit = !lit)
        {
            turnedOnButton.Target!.Active = lit;
            yield return BlinkTime;
        }
    }
}
