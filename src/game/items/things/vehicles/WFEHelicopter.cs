/*
 * Takes a toy helicopter through rest, flight and fall, and brings out its pad. Begin waits for
 * toy and pad and connects them; then a released touch calls TurnOn, and a button calls Fly. A
 * touch beside the pad, the down button in Land mode or a save calls TurnOff, which drops a flying
 * toy and starts ResetOnFall. Three flags carry the state: isOn while the pad is out and the
 * camera's touches are heard, flying while the rotor runs, and landing while a fall begun by the
 * down button lasts.
 */
namespace Wrenfold.Extensions;

/// <summary>
/// A toy helicopter. Put down, it brings a pad with four buttons into the corner of the screen, and these fly it. A touch anywhere
/// else lets it drop and takes the pad away. Its picture faces left.
/// </summary>
public sealed partial class WFEHelicopter : WFInteractive
{
    /// <summary>What left and right do.</summary>
    public enum HorizontalControl { Direction, Rotation }

    /// <summary>Whether it climbs straight up, or where its rotor points.</summary>
    public enum UpwardsControl { Absolute, Relative }

    /// <summary>Whether it sinks, or comes down by itself.</summary>
    public enum DownwardsControl { Direction, Land }

    public enum Side { Left, Right }

    const int FlyingOrder = 32000;
    /// <summary>
    /// At 600 degrees a second, even a toy that hangs upside down is upright after 0.3 seconds.
    /// </summary>
    const float SetUpDelay = 0.1f, RightingSpeed = 600, LowestRest = 0.75f;
    static readonly Vector3 padPlace = new(2.5f, -2.15f, 32000);

    public event Action? OnHelicopterTurnOn;

    public RComponent toy = new(), controller = new();

    /// <summary>Shows while the rotor rests.</summary>
    public SpriteDisplay? myMainSrite;
    public SceneObject? trailObject, landObject;
    public float roomLimitIncrement = 0.1f, cameraLimitIncrement = 1;
    public SoundClip? loopSound, startSound, endSound;
    [Unsaved] public Side mySide;
    public float movingSpeed = 0.05f;

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 100;

    /// <summary>The fastest fall while it lands.</summary>
    public float landingLimiter = -1;
    public HorizontalControl horizontalControl;
    public UpwardsControl upwardsControl;
    public DownwardsControl downwardsControl;
    [Unsaved] public bool flying;

    /// <summary>
    /// Holds the run of ResetOnFall, so that Fly and BeforeSave can break it off.
    /// </summary>
    readonly OneRun righting;
    WFDraggableObject? myToy;
    WFEToyController? myController;
    WFEObjectAnimation? anim;
    ParticleEffect? trailPS, landPS;
    OwnedSound? soundController;
    InRoom? menu;
    bool isOn, landing;

    public WFEHelicopter() => righting = new(this);

    protected override void Started() => Run(Begin());

    /// <summary>
    /// Both references may resolve only some frames later. Until then myToy or myController is
    /// null, and TurnOn returns without doing anything.
    /// </summary>
    Steps Begin()
    {
        while (!toy.GetTarget(out myToy)) yield return Wait.Frame;
        while (!controller.GetTarget(out myController)) yield return Wait.Frame;
        anim = Object.First<WFEObjectAnimation>();
        Bind(myController!);
        myController!.Active = false;
        soundController = new(myToy!, loopSound, loop: true);
        trailPS = trailObject.Live()?.FirstBelow<ParticleEffect>(inactiveToo: true);
        // With a particle effect the object stays active, and the effect itself is played and
        // stopped. Without one, the object is switched on and off instead.
        if (trailPS.Live() != null) trailObject!.Active = true;
        landPS = landObject.Live()?.FirstBelow<ParticleEffect>(inactiveToo: true);
        SaveCare.Of(this).Settle(BeforeSave);
        menu = new(this, static room => room.Contains("MainMenu"), HandleRoomChanged);
        CallLater(nameof(SetSprites), SetUpDelay);
    }

    void Bind(WFEToyController pad)
    {
        Touches.Hear(this, pad.up, HandleButtonUpClick, HandleButtonUp);
        Touches.Hear(this, pad.down, HandleButtonDownClick, HandleButtonDown);
        Touches.Hear(this, pad.left, HandleButtonLeftClick, HandleButtonLeft);
        Touches.Hear(this, pad.right, HandleButtonRightClick, HandleButtonRight);
    }

    protected override void Removed()
    {
        // The pad may hang under the camera, and would stay there.
        if (myController.Live() is { } pad) pad.Object.Remove();
        if (WFCameraManager.Instance is { } cameras) cameras.onPointerDown -= HandlePointerDown;
        base.Removed();
    }

    protected override void OnPointerUp(object sender, Vector2 position) => TurnOn();

    public void TurnOn()
    {
        // Nothing starts during a save, before Begin has found toy and pad, or while the toy sits
        // in a socket.
        if (WFSharing.beforeSave || myToy.Live() is not { } thing || myController.Live() is not { } pad || thing.HaveASocketParent()) return;
        ShowStill();
        pad.Active = menu is not { Shows: true };
        // The parent comes first, because the place, angles and scale below count from the camera.
        WFUtilities.SetParent(pad.Object, WFGameManager.Instance!.gameCamera!.Object);
        pad.Transform.LocalPosition = padPlace;
        pad.Transform.LocalAngles = Vector3.Zero;
        pad.Transform.LocalScale = Vector3.One;
        // One order above the background of the pad, which gets FlyingOrder + 1, so the buttons
        // lie over it.
        foreach (var button in pad.Object.AllBelow<WFClickableObject>(inactiveToo: true)) button.UpdateSorting(FlyingOrder + 2, SpriteLayer.S_DRAGGABLE);
        pad.Object.First<WFClickableObject>()?.UpdateSorting(FlyingOrder + 1, SpriteLayer.S_DRAGGABLE);
        // Another touch on the toy calls this again while it is on. A second subscription would
        // outlive TurnOff, which removes just one.
        if (!isOn) WFCameraManager.Instance!.onPointerDown += HandlePointerDown;
        isOn = true;
        OnHelicopterTurnOn?.Invoke();
    }

    /// <summary>The rotor stops, the toy comes down and stands upright.</summary>
    public void TurnOff()
    {
        if (!isOn || !Object.IsShown) return;
        isOn = false;
        WFCameraManager.Instance!.onPointerDown -= HandlePointerDown;
        if (trailPS.Live() is { } trail) trail.Stop();
        else if (trailObject.Live() is { } shown) shown.Active = false;
        ShowStill();
        myController!.Active = false;
        // The pad goes back under the toy, so it no longer hangs at the camera.
        WFUtilities.SetParent(myController.Object, myToy!.Object);
        // A toy that was switched on but never took off has nothing to stop or to drop.
        if (!flying) return;
        flying = false;
        WFSoundManager.Instance?.Play(endSound);
        soundController?.Stop();
        // The drop begins before ResetOnFall starts: its loop ends as soon as the toy is upright
        // and not falling, which would hold at once for a level flight.
        myToy.BeginDrop();
        righting.Start(ResetOnFall());
    }

    void ShowStill()
    {
        if (anim.Live() is not { } rotor) return;
        rotor.StopAnimation(true);
        SetSprites();
        if (myMainSrite.Live() is { } still) still.Object.Active = true;
    }

    void SetSprites()
    {
        if (anim.Live() is not { } rotor) return;
        // The still picture may be one of the frames, and is then left alone.
        foreach (var frame in rotor.objects)
            if (frame.Live() != null && frame != myMainSrite.Live()?.Object) frame.Active = false;
    }

    /// <summary>Takes off, or goes on flying.</summary>
    public void Fly()
    {
        var thing = myToy!;
        // Sorted at every press, whereas all that follows the check belongs to the take-off alone.
        thing.UpdateSorting(FlyingOrder, SpriteLayer.S_INTERACTIVE);
        if (flying) return;
        if (anim.Live() is { } rotor)
        {
            if (myMainSrite.Live() is { } still) still.Object.Active = false;
            rotor.PlayTheAnimation();
        }
        WFUtilities.FreeTransform(thing.Object);
        // A righting still under way would turn the toy back to 0 against the player's steering.
        righting.Stop();
        thing.Physics.Kinematic = true;
        thing.WorldPositionZ = 0;
        flying = true;
        WFSoundManager.Instance?.Play(startSound);
        soundController?.Play();
    }

    /// <summary>A touch beside the pad.</summary>
    void HandlePointerDown(Vector2 position)
    {
        if (myController.Live()?.Object.First<SpriteDisplay>() is not { } pad) return;
        // A box test around the middle of the background: with its centre at 2 and a half width of
        // 1, a touch at 2.9 belongs to the pad and one at 3.1 turns the toy off.
        var (centre, half) = (pad.Bounds.Centre.Flat(), pad.Bounds.Size.Flat() / 2);
        if (MathF.Abs(position.X - centre.X) <= half.X && MathF.Abs(position.Y - centre.Y) <= half.Y) return;
        StopLanding(false);
        TurnOff();
    }

    void HandleRoomChanged(bool isMenu)
    {
        // After the menu the pad returns only for a toy in flight; one that is merely switched on
        // needs another touch.
        if (isOn && myController.Live() is { } pad) pad.Active = !isMenu && flying;
    }

    void BeforeSave()
    {
        WFCDebugLogDisplayer.OwnPrinter("im called", this);
        // TurnOff may itself start the righting, so the check for a running one has to follow it.
        // The turn is then finished at once, and the toy is upright when it is saved.
        TurnOff();
        StopLanding(false);
        if (!righting.IsRunning) return;
        righting.Stop();
        myToy!.LocalRotation = 0;
    }

    /// <summary>It comes upright, and to rest where the whole of it is well in view.</summary>
    Steps ResetOnFall()
    {
        // Goes on until the toy has landed and is upright, whichever takes longer, and ends as
        // well when the toy is gone.
        while (myToy.Live() is { } thing && (thing.IsFalling || MathF.Abs(Maths.AngleBetween(thing.LocalRotation, 0)) > 0.01f))
        {
            thing.LocalRotation = Maths.StepAngleTo(thing.LocalRotation, 0, RightingSpeed * Clock.FrameTime);
            if (thing.IsFalling && thing.WorldPositionY < LowestRest)
            {
                thing.WorldPositionY = LowestRest;
                // Ends the fall at this height even where no floor was met. StopLanding checks
                // landing itself, so the effect plays only for a landing begun by the down button.
                if (thing.SettleDown()) StopLanding(landing);
            }
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// The flag is cleared after the first call, so the effect plays once, whether ContactBegan or
    /// ResetOnFall notices the end first. With false the landing is broken off without it.
    /// </summary>
    public void StopLanding(bool withFX)
    {
        if (landing && withFX) landPS.Live()?.Play();
        landing = false;
    }

    protected override void PhysicsStep()
    {
        // Upward speed is positive: with a limiter of -1, a fall of -3 is slowed to -1, and -0.5
        // stays. A drop by a touch beside the pad is not slowed, as landing is false then.
        if (landing && myToy!.Physics is var physics && physics.Velocity.Y < landingLimiter) physics.Velocity = physics.Velocity with { Y = landingLimiter };
    }

    protected override void ContactBegan(Contact contact)
    {
        if (landing && new LayerBits(PhysicsLayer.SurfaceMask).Contains(contact.Other.Object.Layer)) StopLanding(true);
    }
}
