namespace Wrenfold.Custom;

/// <summary>A tap on it, or on its screen, pulls the screen down and brings the remote control, which turns the slides and lets them be heard.</summary>
public sealed class WFCSchoolProjector : WFBehaviour
{
    const float Time = 1.5f, SettleTime = 0.5f, RolledUp = 1, Down = 13.5f;

    /// <summary>The remote control comes a little too far and too large, and then settles.</summary>
    static readonly Vector2 away = new(-1.56f, -1.36f), beyond = new(1.93f, 1.71f), ready = new(1.54f, 1.32f), small = new(-0.3f, 0.3f);

    public Sprite[] animals = [];

    /// <summary>One for each slide.</summary>
    public SoundClip[] animalSounds = [];
    public Transform? whiteCanvas;
    public SceneObject? onState, offState;
    public SpriteDisplay? slide;
    public SceneObject? projectorController;
    public WFClickableObject? leftArrow, rightArrow, soundClick;
    public SoundClip? projectorRunning;

    /// <summary>Places on the wall that the screen covers.</summary>
    public WFSocket[] behind = [];

    [Unsaved] public bool isOn;
    readonly WorkLock busy;
    OwnedSound? runningContr;
    OwnedSound[] voices = [];
    StateGate? remote, wall;
    int shown;

    public WFCSchoolProjector() => busy = new(this);

    protected override void Started()
    {
        runningContr = new(this, projectorRunning, loop: true);
        voices = [.. animalSounds.Select(clip => new OwnedSound(this, clip))];
        var slides = new Ring(animals.Length);
        Taps.Hear(this, Object.First<IInput>(), Switch);
        Taps.Hear(this, Screen, Switch);
        Taps.Hear(this, leftArrow, () => ShowSlide(slides.Previous(shown)));
        Taps.Hear(this, rightArrow, () => ShowSlide(slides.Next(shown)));
        Taps.Hear(this, soundClick, () =>
        {
            Silence();
            voices[shown].Play();
        });
        // It rests behind the middle of the projector, and would answer there in its place.
        remote = new StateGate(this).WhenOpen(leftArrow.Live()?.EventCollider, rightArrow.Live()?.EventCollider, soundClick.Live()?.EventCollider);
        wall = new StateGate(this, isOpen: true).WhenOpen(behind);
        SaveCare.Of(this).Settle(SwitchOff);
        SwitchOff();
    }

    /// <summary>Its ring is there to be pulled.</summary>
    WFClickableObject? Screen => whiteCanvas.Live()?.Object.FirstAbove<WFClickableObject>();

    void Switch()
    {
        isOn = !isOn;
        busy.Take(Object.First<BoxCollider>(), Screen?.Object.First<BoxCollider>());
        runningContr!.Set(isOn);
        ShowState();
        var remote = projectorController!;
        if (!isOn) slide!.Object.Active = false;
        Glide.Scale(this, remote, isOn ? new(-1.3f, 1.3f) : small, Time, Ease.Linear);
        Glide.LocalPlace(this, remote, isOn ? beyond : away, Time, Ease.Linear);
        Glide.Scale(this, whiteCanvas!.Object, new(whiteCanvas.LocalScale.X, isOn ? Down : RolledUp), Time, Ease.Linear, ReEnableBoxCol);
    }

    public void ReEnableBoxCol()
    {
        busy.Release();
        ShowSlide(0);
        slide!.Object.Active = isOn;
        if (!isOn) return;
        Glide.Scale(this, projectorController!, new(-1, 1), SettleTime, Ease.Linear);
        Glide.LocalPlace(this, projectorController!, ready, SettleTime, Ease.Linear);
    }

    void ShowSlide(int index)
    {
        shown = index;
        slide!.Sprite = animals[index];
    }

    void ShowState()
    {
        onState!.Active = isOn;
        offState!.Active = !isOn;
        remote!.Set(isOn);
        wall!.Set(!isOn);
    }

    void Silence()
    {
        foreach (var voice in voices) voice.Stop();
    }

    /// <summary>At once, as it is every morning.</summary>
    void SwitchOff()
    {
        Glide.Stop(this);
        isOn = false;
        busy.Release();
        runningContr!.Stop();
        Silence();
        ShowState();
        slide!.Object.Active = false;
        whiteCanvas!.LocalScale = new(whiteCanvas.LocalScale.X, RolledUp, 1);
        var remote = projectorController!.Transform;
        (remote.LocalPosition, remote.LocalScale) = (away.At(0), small.At(1));
    }
}
