/*
 * Keeps the state of a helicopter's rotors and door, and lets it take off when both rotors turn
 * and the door is shut. Started makes the sound and listens for the landing, then Join connects
 * the buttons through Hear, which runs the action of a button, rests it and calls Show. Show
 * derives colours and closed buttons from the current state, so it has to follow each change of
 * that state. The button for everything runs PrepareAndFly, which uses the same methods as the
 * single buttons.
 */
namespace Wrenfold.Custom.FireStation;

/// <summary>
/// The six buttons beside a helicopter: door, both rotors, paint, lamps, and off. It flies when both rotors turn and the door is
/// shut. A seventh one, if there is one, sees to all of that itself.
/// </summary>
public sealed class WFCFireStationHeliPadController : WFBehaviour
{
    const float Moment = 0.3f, LongMoment = 0.7f;

    public RComponent ClickBottomBlades = new(), ClickTopBlades = new(), ClickChangeColor = new(), ClickDoor = new(), ClickFlyingButton = new(), ClickLightsController = new();
    public WFClickableObject? clickAll;
    public RComponent LightsController = new();
    public SoundClip? rotorSound;
    public WFCFireStationBottomBlade? bottomBladeAnimation;
    [Unsaved] public bool bottomBladesAreOn, topBladesAreOn, doorIsOpen;

    /// <summary>Shut in its first frame.</summary>
    public WFEObjectAnimation? doorAnimation;

    /// <summary>How a button looks, how while it does something, and that of the flight after a landing.</summary>
    public Color defaultColor = Color.White, pressedColor = Color.White, upRisingColor = Color.White;

    /// <summary>The rotor as it turns, and as it stands still.</summary>
    public SceneObject? topBlades;
    public WFEObjectAnimation? topBladeAnimation;
    public SpriteDisplay? topBladeStop;
    public WFCFireStationHelicopterColor? changeColorAnimation;
    public WFCFireStationHelicopterMovement? clickHeliButton;

    /// <summary>
    /// Two locks, because Show releases closed at each call; a button that rests after a tap is
    /// held by moment and must not be freed by that.
    /// </summary>
    readonly WorkLock closed, moment;
    readonly OneRun takingOff, painting;
    OwnedSound? aud;
    bool hasLanded;

    public WFCFireStationHeliPadController() => (closed, moment, takingOff, painting) = (new(this), new(this), new(this), new(this));

    bool IsFlying => clickHeliButton.Live() is { IsFlying: true };

    /// <summary>
    /// The door counts as shut as soon as it begins to close, because doorIsOpen flips before the
    /// animation has run.
    /// </summary>
    bool IsReady => topBladesAreOn && bottomBladesAreOn && !doorIsOpen;

    protected override void Started()
    {
        // Has to exist before Join runs, which calls TurnTopBlades and so uses aud.
        aud = new(this, rotorSound, loop: true);
        doorAnimation.Put(open: false);
        if (clickHeliButton.Live() is { } helicopter)
        {
            helicopter.OnFinished += ClickHeliButton_OnPointerDown;
            AtEnd(() => helicopter.OnFinished -= ClickHeliButton_OnPointerDown);
        }
        Taps.Hear(this, clickAll, () =>
        {
            if (!IsFlying) takingOff.Start(PrepareAndFly(), WhileRunning.Ignore);
        });
        // Join reads the targets of these references, so it is handed over to wait for them
        // instead of being called here.
        RefWait.When(this, Join, ClickBottomBlades, ClickTopBlades, ClickChangeColor, ClickDoor, ClickFlyingButton, ClickLightsController, LightsController);
    }

    void Join()
    {
        Hear(ClickDoor, ClickDoor_OnPointerDown);
        Hear(ClickTopBlades, () => TurnTopBlades(!topBladesAreOn));
        Hear(ClickBottomBlades, () => TurnBottomBlades(!bottomBladesAreOn));
        Hear(ClickChangeColor, () => painting.Start(HeliColor()));
        Hear(ClickLightsController, () => LightsController.GetTarget<WFCFireStationLightsColor>()?.LightsController());
        Hear(ClickFlyingButton, Fly);
        Tint(ClickChangeColor, defaultColor);
        // Both rotors start at rest, so that flags, sound and pictures agree before the first
        // Show.
        TurnTopBlades(false);
        TurnBottomBlades(false);
        Show();
    }

    /// <summary>Each button rests for a moment after a tap.</summary>
    void Hear(RComponent button, Action then) => Taps.Hear(this, button.GetTarget<WFClickableObject>(), () =>
    {
        // The action comes first, so that Show below already sees the new state.
        then();
        moment.For(Moment, TouchOf(button));
        Show();
    });

    static Collider? TouchOf(RComponent button) => button.GetTarget<WFClickableObject>()?.EventCollider;

    void ClickDoor_OnPointerDown()
    {
        // A tap while the door still moves is ignored, which keeps doorIsOpen in step with the
        // animation.
        if (doorAnimation.Live() is not { isPlaying: false } door) return;
        doorIsOpen = !doorIsOpen;
        door.PlayTheAnimation();
    }

    Steps HeliColor()
    {
        changeColorAnimation.Live()?.ChangeParts(1);
        Tint(ClickChangeColor, pressedColor);
        yield return Moment;
        Tint(ClickChangeColor, defaultColor);
    }

    void TurnTopBlades(bool on)
    {
        topBladesAreOn = on;
        aud!.Set(on);
        topBlades.Live()?.Active = on;
        topBladeStop.Live()?.Enabled = !on;
        if (topBladeAnimation.Live() is not { } blades) return;
        if (on) blades.PlayTheAnimation();
        else blades.StopAnimation(true);
    }

    void TurnBottomBlades(bool on)
    {
        bottomBladesAreOn = on;
        if (on) bottomBladeAnimation.Live()?.StartRotating();
        else bottomBladeAnimation.Live()?.StopRotating();
    }

    void Fly()
    {
        if (!IsReady) return;
        clickHeliButton.Live()?.StartFlying();
        Show();
    }

    /// <summary>
    /// Brings about what IsReady asks for, one step after another, and takes off after two pauses
    /// of 0.7 seconds, 1.4 in all. What is already done is skipped, so a rotor that turns is not
    /// started again.
    /// </summary>
    Steps PrepareAndFly()
    {
        if (doorIsOpen) ClickDoor_OnPointerDown();
        if (!bottomBladesAreOn) TurnBottomBlades(true);
        Show();
        yield return LongMoment;
        if (!topBladesAreOn) TurnTopBlades(true);
        Show();
        yield return LongMoment;
        // The single buttons still work during the pauses, so Fly checks IsReady once more and
        // does nothing if a rotor was stopped or the door opened meanwhile.
        Fly();
    }

    /// <summary>
    /// Runs on OnFinished of the helicopter, thus after a landing and not on a tap. Both rotors
    /// stop, which opens the paint button again.
    /// </summary>
    void ClickHeliButton_OnPointerDown(object sender)
    {
        hasLanded = true;
        TurnTopBlades(false);
        TurnBottomBlades(false);
        Show();
    }

    /// <summary>Tints the buttons, and closes those that make no sense now.</summary>
    void Show()
    {
        var (turns, flies) = (topBladesAreOn || bottomBladesAreOn, IsFlying);
        // Everything is released first and then closed anew from the current state. With one rotor
        // turning and the door open on the ground, for example, only paint and flight end up
        // closed.
        closed.Release();
        if (flies) closed.Take(TouchOf(ClickDoor), TouchOf(ClickTopBlades), TouchOf(ClickBottomBlades), clickAll.Live()?.EventCollider);
        if (flies || turns) closed.Take(TouchOf(ClickChangeColor));
        if (flies || doorIsOpen) closed.Take(TouchOf(ClickFlyingButton));
        // The other way round than the rotors: the door button has its pressed colour while the
        // door is shut.
        Tint(ClickDoor, doorIsOpen ? defaultColor : pressedColor);
        Tint(ClickTopBlades, topBladesAreOn ? pressedColor : defaultColor);
        Tint(ClickBottomBlades, bottomBladesAreOn ? pressedColor : defaultColor);
        Tint(ClickLightsController, LightsController.GetTarget<WFCFireStationLightsColor>() is { isPlaying: true } ? pressedColor : defaultColor);
        // hasLanded is not reset here or on take-off, so after the first landing the button shows
        // upRisingColor whenever the helicopter is not flying.
        Tint(ClickFlyingButton, flies ? pressedColor : hasLanded ? upRisingColor : defaultColor);
    }

    static void Tint(RComponent button, Color color) => button.GetTarget<WFClickableObject>()?.Object.FirstBelow<SpriteDisplay>()?.Color = color;
}
