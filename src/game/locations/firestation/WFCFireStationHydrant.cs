namespace Wrenfold.Custom.FireStation;

/// <summary>A hydrant. Each of its valves lets out its own jet, and below that grows a puddle.</summary>
public sealed class WFCFireStationHydrant : WFBehaviour
{
    const float TurnTime = 0.2f, PuddleSpeed = 0.7f;

    [Record]
    public sealed class FireHydrantPart
    {
        public int id;

        /// <summary>The valve.</summary>
        public WFClickableObject? click;

        /// <summary>How far it turns, in degrees.</summary>
        public float rotate;
        public bool isOn;
        public WFEInstantiateParticleSystem? particle;
        public SpriteDisplay? puddle;
    }

    public FireHydrantPart[] parts = [];
    public SoundClip? loopSound;

    protected override void Started()
    {
        for (var i = 0; i < parts.Length; i++)
        {
            parts[i].id = i;
            if (parts[i].click.Live() is { } valve) Join(parts[i], valve);
        }
    }

    void Join(FireHydrantPart part, WFClickableObject valve)
    {
        var (rushing, spreading) = (new OwnedSound(valve, loopSound, loop: true), new Fade(this));
        var turn = new TwoPlaces(this, part.isOn, TurnTime, turned: on =>
        {
            part.isOn = on;
            rushing.Set(on);
            if (!on) part.particle.Live()?.Set(false);
        }, reached: Run).Turn(valve.Transform, 0, part.rotate);
        Taps.Hear(this, valve, turn.Toggle, TapMoment.Release);
        // What was left open runs on the next day.
        rushing.Set(part.isOn);
        Run(part.isOn);

        void Run(bool on)
        {
            part.particle.Live()?.Set(on);
            if (part.puddle.Live() is { } puddle) spreading.To(on ? 1 : 0, PuddleSpeed, puddle.Object);
        }
    }
}
