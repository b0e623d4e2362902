namespace Wrenfold.Extensions;

/// <summary>Holds a flask over a burner. What is in it smokes in its own colour, and then there is a bang.</summary>
public sealed class WFEStand : WFBehaviour
{
    const float SmokeDelay = 1.2f, ExplosionDelay = 5;

    public SoundClip? bubblingSound, explosionSound;

    /// <summary>For the burner, and for the flask.</summary>
    public WFSocket? underSocket, overSocket;
    public WFEInstantiateParticleSystem? explosion, smoke;
    [Unsaved] public WFEFlask? flask;
    [Unsaved] public WFEBurner? burner;

    OwnedSound? bubbleAc;

    protected override void Started()
    {
        bubbleAc = new(this, bubblingSound, loop: true);
        Sockets.Hear(this, underSocket, HandleReceivedUnderSocket, HandleRemovedUnderSocket);
        Sockets.Hear(this, overSocket, HandleReceivedOverSocket, HandleRemovedOverSocket);
        Run(TakeInContents());
    }

    /// <summary>What stands there from the beginning arrived before anybody listened. The burner hears of its switch first.</summary>
    Steps TakeInContents()
    {
        yield return Wait.Frame;
        if (overSocket!.FirstChild is { } vessel) HandleReceivedOverSocket(this, vessel);
        if (underSocket!.FirstChild is { } fire) HandleReceivedUnderSocket(this, fire);
    }

    protected override void Removed()
    {
        if (burner.Live()?.burnerSwitch.Live() is { } knob) knob.OnPointerDown -= HandleSwitchDown;
    }

    void HandleReceivedUnderSocket(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFEBurner>() is not { } arrived || arrived == burner.Live()) return;
        burner = arrived;
        if (arrived.burnerSwitch.Live() is { } knob) knob.OnPointerDown += HandleSwitchDown;
        if (arrived.isOn) StartExperiment();
    }

    void HandleRemovedUnderSocket(object sender, WFDraggableObject draggable)
    {
        if (burner.Live()?.burnerSwitch.Live() is { } knob) knob.OnPointerDown -= HandleSwitchDown;
        StopExperiment();
        burner = null;
    }

    void HandleReceivedOverSocket(object sender, WFDraggableObject draggable)
    {
        flask = draggable.Object.First<WFEFlask>();
        if (burner.Live() is { isOn: true }) StartExperiment();
    }

    void HandleRemovedOverSocket(object sender, WFDraggableObject draggable)
    {
        StopExperiment();
        flask = null;
    }

    /// <summary>After the burner itself has heard of it.</summary>
    void HandleSwitchDown(object sender, Vector2 position)
    {
        Log.Info($"burner is on: {burner!.isOn}");
        if (burner.isOn) StartExperiment();
        else StopExperiment();
    }

    void StartExperiment()
    {
        Log.Info($"flask: {flask.Live()}");
        if (flask.Live() is not { } vessel) return;
        SetSmoke(vessel);
        CancelCalls(nameof(StartSmoke));
        CallLater(nameof(StartSmoke), SmokeDelay);
        CallLater(nameof(Explode), ExplosionDelay);
    }

    void StopExperiment()
    {
        StopSmoke();
        CancelCalls();
    }

    void SetSmoke(WFEFlask vessel)
    {
        if (smoke.Live()?.particleSys.Live() is { } fumes) fumes.StartColor = vessel.particleColour;
    }

    public void StartSmoke()
    {
        smoke.Live()?.Play();
        bubbleAc?.Set(true);
    }

    void StopSmoke()
    {
        smoke.Live()?.Stop();
        bubbleAc?.Stop();
    }

    public void Explode()
    {
        if (flask.Live() is not { } vessel) return;
        explosion.Live()?.Play();
        StopSmoke();
        CancelCalls();
        flask = null;
        vessel.DestroyMe();
        WFSoundManager.Instance?.Play(explosionSound, is3D: true, target: Transform);
    }
}
