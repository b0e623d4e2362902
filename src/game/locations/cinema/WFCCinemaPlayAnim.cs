namespace Wrenfold.Custom.Cinema;

/// <summary>A drawer that opens after some taps, with something in it, and closes at the next.</summary>
public sealed class WFCCinemaPlayAnim : WFBehaviour
{
    const float Pause = 0.5f;

    public WFClickSpawner? spawner;
    public SoundClip? openSound, closeSound, billSpawn;

    /// <summary>So many taps do not open it yet.</summary>
    public int nrOfClicks;
    public AnimatorComponent? animator;

    /// <summary>What it brings lies at an angle.</summary>
    public bool spawnCustomAngle;
    public float customAngle;
    public bool isOpen;

    protected override void Started()
    {
        var drawer = animator.Live() ?? Object.First<AnimatorComponent>();
        var button = Object.First<WFClickableObject>();
        var moving = new WorkLock(this);
        drawer.Live()?.Play(isOpen ? "Open" : "Close", 1);
        TapCount? knocks = null;
        knocks = new(this, button, nrOfClicks + 1, () => Move(true));
        Taps.Hear(this, button, () =>
        {
            // The tap that has just opened it is over.
            if (isOpen && !moving.Busy) Move(false);
        });

        void Move(bool open)
        {
            if (isOpen == open) return;
            isOpen = open;
            knocks!.Reset();
            moving.For(Pause, button);
            drawer.Live()?.Play(open ? "Open" : "Close", 0);
            WFSoundManager.Instance?.Play(open ? openSound : closeSound);
            if (open) Fill();
            else WFSoundManager.Instance?.Play(billSpawn);
        }
    }

    void Fill()
    {
        // What was left in it is still hidden when it begins to open.
        if (spawner.Live() is not { spawnTarget: { } place } || place.Object.AllBelow<WFDraggableObject>(inactiveToo: true).Count > 0 || HandOut.Of(this, spawner)?.Ask() is not { } item) return;
        if (spawnCustomAngle && item.Sprites is { } look) look.LocalRotation = customAngle;
    }
}
