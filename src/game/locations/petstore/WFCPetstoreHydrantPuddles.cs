namespace Wrenfold.Custom.Petstore;

/// <summary>A hydrant that nobody can rely on: each press turns any one of its caps, and shuts all others.</summary>
public sealed class WFCPetstoreHydrantPuddles : WFInteractive
{
    const float TurnTime = 1;

    [Record]
    public sealed class HydrantParts
    {
        public Transform? cap;
        public WFEInstantiateParticleSystem? particleParent;
        public SpriteDisplay? puddle;
        public bool isOpened;

        /// <summary>Of the open cap, in degrees.</summary>
        public float rotation;

        internal TwoPlaces? Turn { get; set; }

        /// <summary>Later than its cap begins to open.</summary>
        internal bool Runs { get; set; }
    }

    /// <summary>Heard when a cap turns, and as long as water runs.</summary>
    public SoundClip? hydrantOpens, hydrantLoop;

    /// <summary>Seconds before the next press counts.</summary>
    public float cooldown = 1.5f;
    [Unsaved] public bool isInCooldown;
    public List<HydrantParts> parts = [];

    OwnedSound? water;

    protected override void Started()
    {
        water = new(this, hydrantLoop, loop: true);
        foreach (var part in parts)
        {
            var ground = new Puddle(this, part.puddle, part.isOpened);
            part.Turn = new TwoPlaces(this, part.isOpened, TurnTime, turned: on =>
            {
                part.isOpened = on;
                WFSoundManager.Instance?.Play(hydrantOpens, is3D: true, target: Transform);
                if (!on) Run(part, false);
            }, reached: on =>
            {
                if (on)
                {
                    Run(part, true);
                    ground.Fill();
                }
                else ground.DryUp();
            }).Turn(part.cap, 0, part.rotation);
            Run(part, part.isOpened);
        }
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isInCooldown || parts.Count == 0) return;
        isInCooldown = true;
        CallLater(nameof(ResetCooldown), cooldown);
        var chosen = Chance.Pick(parts);
        chosen.Turn!.Toggle();
        foreach (var part in parts)
            if (part != chosen) part.Turn!.Shut();
    }

    void ResetCooldown() => isInCooldown = false;

    void Run(HydrantParts part, bool on)
    {
        part.Runs = on;
        part.particleParent.Live()?.Set(on);
        water!.Set(parts.Exists(static one => one.Runs));
    }
}
