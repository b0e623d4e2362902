/*
 * Lets the player browse the unlocked colours, tints a small plane with the choice, and on the
 * green button runs a timed mix that ends with paint in the gun held by the socket. Started builds
 * the colour browser and the mixing run. ClickedGreen fixes the colour and starts that run, which
 * uses ShowMixing for the display and Pour for the result. Show takes in the unlocked indices and
 * may come before Started. AfterLoad colours the big plane from WFCAirportPlaneSkinSaver, not from
 * the browser's choice.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>The screen of colours: mixes the chosen one and pours it into the paint gun.</summary>
public sealed class WFCAirportPaintSelector : WFBehaviour
{
    const float MixingTime = 2, PouringTime = 2, ShakingTime = 2, Shake = 8;

    public WFClickableObject? leftArrow, rightArrow, greenButton;

    /// <summary>Shows how the chosen colour looks on the plane.</summary>
    public SpriteDisplay? miniPlane;

    /// <summary>Its first three children are the paint that goes round.</summary>
    public SceneObject? mixingAnim;
    public SpriteDisplay? mixerBase;
    public SoundClip? pourSound;
    public RComponent rUnlockables = new();
    public int[] colorIndices = [];
    public SceneObject[] colorPoses = [];
    public BoxCollider[] topButtonColliders = [];
    public RComponent rGunSocket = new(), rBigPlane = new(), rBigPlaneMask = new();
    public Transform? selector;

    readonly WorkLock pouring;
    UnlockBrowser? colours;
    WorkRun? mixing;
    OwnedSound? aud;
    /// <summary>
    /// Taken from Chosen at the press and used until the pouring ends. The arrows are not named
    /// among the locks, so Chosen may already be another colour by then.
    /// </summary>
    Color paintColor;

    public WFCAirportPaintSelector() => pouring = new(this);

    /// <summary>
    /// White when no entry is chosen or the entry has no SpriteDisplay.
    /// </summary>
    Color Chosen => colours!.ChosenEntry?.First<SpriteDisplay>()?.Color ?? Color.White;

    WFDraggableObject? Gun => rGunSocket.GetTarget<WFSocket>()?.FirstChild;

    protected override void Started()
    {
        aud = new(this, pourSound);
        mixingAnim!.Active = false;
        mixing = new WorkRun(this, MixingTime, ShowMixing, Pour);
        colours = new(this, () => rUnlockables.GetTarget<Transform>(), colorPoses, selector!, Preview, leftArrow, rightArrow, greenButton) { Unlocked = colorIndices };
        Taps.Hear(this, greenButton, ClickedGreen);
        SaveCare.Of(this).Settle(() => Glide.Finish(this)).Refresh(_ => AfterLoad());
    }

    internal void Show(int[] unlocked)
    {
        colorIndices = unlocked;
        // Before Started there is no browser yet; the stored array is enough, because Started
        // hands it over.
        if (colours == null) return;
        colours.Unlocked = unlocked;
        colours.Render();
    }

    void AfterLoad()
    {
        colours!.Render();
        if (WFCAirportPlaneSkinSaver.Instance.Live() is not { } skin) return;
        if (rBigPlane.GetTarget<SpriteDisplay>() is { } plane) plane.Color = skin.paintColor;
        if (rBigPlaneMask.GetTarget<SpriteDisplay>() is { } mask) mask.Color = skin.paintColor;
        WFCAirportControlRoomPlaneManager.SetColor(skin.paintColor);
    }

    void Preview() => miniPlane!.Color = Chosen;

    void ClickedGreen()
    {
        // With no gun in the socket the press ends here, before anything is locked or coloured.
        if (Gun is not { } gun) return;
        WFCDebugLogDisplayer.OwnPrinter("Paint machine activated", this);
        paintColor = Chosen;
        for (var i = 0; i < 3; i++) mixingAnim!.Transform.Children[i].Object.First<SpriteDisplay>()!.Color = paintColor;
        // What is mixed needs the gun to be poured into.
        mixing!.Locks([.. topButtonColliders, greenButton!.EventCollider, gun.Physics.DraggableCollider]).Start();
    }

    void ShowMixing(bool on)
    {
        mixingAnim!.Active = on;
        var frames = mixingAnim.First<WFEObjectAnimation>();
        if (on) frames?.PlayTheAnimation();
        else frames?.StopAnimation(true);
    }

    void Pour()
    {
        mixerBase!.Color = paintColor;
        // Looked up again, as time has passed since the press. The mixer base takes the colour
        // even when no gun is found.
        if (Gun is not { } gun) return;
        aud!.Play();
        // The tank is the third child of the gun's first child. A gun built otherwise gets the
        // sound but no paint and no lock.
        if (gun.Transform.Children is not [{ Children: [_, _, var tank, ..] }, ..]) return;
        if (tank.Object.First<SpriteDisplay>() is { } paint) paint.Color = paintColor;
        Glide.Scale(this, tank.Object, Vector2.One, PouringTime, then: () => Tweens.ShakeAngles(gun.Object, new() { Z = Shake, Time = ShakingTime, Owner = this }));
        // Covers the scaling of the tank only; the shake starts from its callback afterwards.
        pouring.For(PouringTime, gun.Physics.DraggableCollider, greenButton.Live()?.EventCollider);
    }
}
