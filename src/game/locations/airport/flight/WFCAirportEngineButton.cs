namespace Wrenfold.Custom.Airport;

/// <summary>Starts and stops the plane's engine. In the air the plane lands first.</summary>
public sealed class WFCAirportEngineButton : WFBehaviour
{
    const string Turning = "Rotate";

    public static WFCAirportEngineButton? Instance { get; private set; }

    public WFCAirportSpeedLever? lever;
    public WFCMallSoundManager? startSound, stopSound;

    /// <summary>Turns about the lever as soon as that can be pulled.</summary>
    public SceneObject? leverOutline;

    /// <summary>Calls for a finger while the engine is off.</summary>
    public WFEObjectAnimation? buttonAnimation;

    readonly WorkLock busy;
    SceneObject offLight = null!, onLight = null!;

    public WFCAirportEngineButton() => busy = new(this);

    protected override void Created()
    {
        // A load brings a new one before the old one is gone.
        Instance = this;
        (offLight, onLight) = (Transform.Children[0].Object, Transform.Children[1].Object);
    }

    protected override void Removed()
    {
        if (Instance == this) Instance = null;
    }

    protected override void Started()
    {
        Taps.Hear(this, Object.First<IInput>(), StartEngine);
        Show();
    }

    public static void GlobalEngineTakeAction() => Instance.Live()?.StartEngine();

    public void StartEngine()
    {
        if (lever.Live() is not { } flight) return;
        if (flight.inAir) flight.TakeAction();
        flight.engine = !flight.engine;
        (flight.engine ? startSound : stopSound).Live()?.Play(0);
        if (startSound.Live()?.sound is { } clip) busy.For(clip.Seconds - 0.1f, Object.First<BoxCollider>());
        WFCDebugLogDisplayer.OwnPrinter(flight.engine ? "button start blink" : "button stop blink", this);
        if (flight.engine) flight.StartBlink();
        else flight.StopBlink();
        Show();
    }

    void Show()
    {
        if (lever.Live() is not { } flight) return;
        (offLight.Active, onLight.Active) = (!flight.engine, flight.engine);
        StopTween();
        if (!flight.engine || flight.inAir || leverOutline.Live() is not { } outline) return;
        outline.Active = true;
        Tweens.RotateTo(outline, new() { Z = 33.6f, Time = 1, Ease = Ease.Linear, Loop = Loop.Again, Name = Turning, Owner = this });
    }

    /// <summary>The lever has been found, or cannot be pulled any more.</summary>
    public void StopTween()
    {
        if (buttonAnimation.Live() is { } calling && lever.Live() is { } flight)
        {
            calling.Active = !flight.engine;
            if (flight.engine) calling.StopAnimation(true);
            else if (!calling.isPlaying) calling.PlayTheAnimation();
        }
        if (leverOutline.Live() is not { } outline) return;
        Tweens.Stop(outline, Turning);
        outline.Transform.LocalAngles = Vector3.Zero;
        outline.Active = false;
    }
}
