namespace Wrenfold.Custom.Street;

/// <summary>Six quick taps break the pane. Until it is whole again, things can be put through the window.</summary>
public sealed class WFCStreetRestaurantGlass : WFBehaviour
{
    const int Strength = 6;
    const float Quick = 0.5f, MendTime = 60, MorningTime = 1;

    public SpriteDisplay? window;

    /// <summary>Of the places behind the pane.</summary>
    public BoxCollider? socket1, socket2;

    /// <summary>Splinters, and a puff when it is whole again.</summary>
    public WFEInstantiateParticleSystem? breakInst, poofInst;
    public SoundClip? breakSound;
    [Stored] bool isBroken;

    protected override void Started()
    {
        var button = Object.First<WFClickableObject>() ?? Object.FirstOwn<WFClickableObject>();
        var behind = new StateGate(this).WhenOpen(socket1.Live()?.Object.First<WFSocket>(), socket2.Live()?.Object.First<WFSocket>()).WhenShut(button);
        var glass = new BackLater(this, MendTime, isBroken, broken =>
        {
            if (isBroken && !broken) poofInst.Live()?.Play();
            isBroken = broken;
            if (window.Live() is { } pane) pane.Enabled = !broken;
            behind.Set(broken);
        });
        if (isBroken) Run(MendOvernight(glass));
        _ = new TapCount(this, button, Strength, () =>
        {
            WFSoundManager.Instance?.Play(breakSound, is3D: true, target: Transform);
            breakInst.Live()?.Play();
            glass.Go();
        }, Quick);
    }

    static Steps MendOvernight(BackLater glass)
    {
        yield return MorningTime;
        glass.Return();
    }
}
