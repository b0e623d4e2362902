namespace Wrenfold.Custom.Apartment;

/// <summary>Opens its mouth for what is held before it, and at a press blows bubbles in the colour of that.</summary>
public sealed class WFCApartmentPinkMachine : WFInteractive
{
    const float LitTime = 0.5f;

    public WFEInstantiateParticleSystem? inst;

    /// <summary>The light at rest and the one of a press; the look at rest and the one before food.</summary>
    public SceneObject[] leds = [], states = [];
    public SoundClip? sound;

    protected override void Started()
    {
        Show(leds, 0);
        Show(states, 0);
        Sockets.HearOver(this, Object.First<WFHovering>(), hold: HandleHovering, exit: LeaveHovering, drop: LeaveHovering);
    }

    void HandleHovering(object sender, WFDraggableObject held, Vector2 position)
    {
        Show(states, 1);
        if (held.Object.First<WFEDataHolder>() is not { } data || inst.Live()?.particleSys.Live() is not { } ps) return;
        // Most fruit has its colour only in its crumbs.
        ps.StartColor = data.colors != Color.Clear ? data.colors : held.Object.First<WFEFoodItem>()?.eatParticleColor ?? ps.StartColor;
    }

    void LeaveHovering(object sender, WFDraggableObject held, Vector2 position) => Show(states, 0);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        inst.Live()?.Play();
        WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
        Show(leds, 1);
        Run(Dim());
    }

    Steps Dim()
    {
        yield return new WFTimedWait(LitTime);
        Show(leds, 0);
    }

    static void Show(SceneObject[] things, int shown)
    {
        for (var i = 0; i < things.Length; i++)
            if (things[i].Live() is { } thing) thing.Active = i == shown;
    }
}
