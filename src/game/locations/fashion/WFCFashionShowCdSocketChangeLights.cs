namespace Wrenfold.Custom;

/// <summary>A disc player: while a disc lies in it, the speakers beat and the knobs of its desk dance. Red, green and blue discs have their own tempo and light.</summary>
public sealed class WFCFashionShowCdSocketChangeLights : WFBehaviour
{
    const float DegreesASecond = -200;

    /// <summary>A knob, and how far it goes to the left and to the right.</summary>
    [Record]
    public sealed class DJButtons
    {
        public RObject rButton = new();
        public Vector2 limits;
        internal float from, to;
    }

    public WFCFashionShowLightColorChanger? red, green, blue;
    public List<WFEInstantiateParticleSystem> particles = [];
    public List<RObject> speakers = [];
    public List<DJButtons> buttonList = [];

    readonly OneRun dancing;
    WFDraggableObject? disk;
    bool sideToGo = true;
    float waitTime;

    public WFCFashionShowCdSocketChangeLights() => dancing = new(this);

    protected override void Started()
    {
        if (Object.First<WFSocket>() is not { } player) return;
        // In the morning the lights are as a button may have left them.
        if (player.FirstChild is { } there) Play(there, withLight: false);
        // Each disc begins anew, so it counts by itself and not as one of those that the player holds.
        Sockets.Hear(this, player, (_, disc) => Play(disc, withLight: true), (_, disc) => Stop(disc), before: (_, next) => player.MakeRoomFor(next));
    }

    void Play(WFDraggableObject disc, bool withLight)
    {
        var (tempo, light) = disc.Name switch
        {
            var name when name.Contains("red") => (0.3f, red),
            var name when name.Contains("green") => (0.2f, green),
            var name when name.Contains("blue") => (0.15f, blue),
            _ => (waitTime, null),
        };
        waitTime = tempo;
        if (withLight) light.Live()?.ChangeColor();
        disk = disc;
        Show(true);
        dancing.Start(ButtonsMove(), WhileRunning.Ignore);
    }

    void Stop(WFDraggableObject disc)
    {
        disk = null;
        if (disc.Live() != null) disc.LocalRotation = 0;
        Show(false);
    }

    void Show(bool plays)
    {
        foreach (var effect in particles) effect.Live()?.Set(plays);
        foreach (var speaker in speakers)
        {
            if (speaker.Target?.First<WFEClickObjectAnimation>() is not { } beat) continue;
            beat.StandStill();
            if (plays) beat.PlayAnimation(true);
        }
    }

    /// <summary>To the left and to the right in turns. When the disc is taken out, the knobs end the move that they are in.</summary>
    Steps ButtonsMove()
    {
        while (disk.Live() != null)
        {
            foreach (var knob in buttonList)
            {
                knob.from = knob.rButton.Target?.Transform.LocalPosition.X ?? 0;
                knob.to = Chance.Float(knob.from, sideToGo ? knob.limits.X : knob.limits.Y);
            }
            for (var share = 0f; share < 1;)
            {
                yield return Wait.Frame;
                share = waitTime > 0 ? MathF.Min(1, share + Clock.FrameTime / waitTime) : 1;
                foreach (var knob in buttonList)
                    if (knob.rButton.Target is { } moved) moved.Transform.LocalPosition = moved.Transform.LocalPosition with { X = Maths.Blend(knob.from, knob.to, share) };
                if (disk.Live() is { } disc) disc.LocalRotation += DegreesASecond * Clock.FrameTime;
            }
            sideToGo = !sideToGo;
        }
    }
}
