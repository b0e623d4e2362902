namespace Wrenfold.Custom.Cinema;

/// <summary>The projector wakes when its case is shut with a reel inside, and throws its light through the window. Else it only blinks.</summary>
public sealed class WFCCinemaProjector : TapReaction
{
    const float BlinkTime = 0.5f;

    public Sprite? onSprite, offSprite;
    public bool isOn;
    public WFCCinemaSetSpeed? setSpeed;
    public WFCCinemaRightFilmCase? rightFilmCase;
    public SpriteDisplay? projectorLight;
    public SoundClip? loopSound;

    /// <summary>The reels turn while it runs.</summary>
    public ClipPlayer? leftRotationTransform, rightRotationTransform;

    /// <summary>Its face.</summary>
    public SceneObject? asleep, awake, dizzy;

    OwnedSound? loopAc;
    SpriteDisplay? sr;

    protected override void Started()
    {
        sr = Object.First<SpriteDisplay>();
        loopAc = new(this, loopSound, loop: true);
        SaveCare.Of(this).Settle(ShutDownProjector);
        ShutDownProjector();
    }

    protected override void Tapped(Vector2 position)
    {
        if (isOn) ShutDownProjector();
        else if (rightFilmCase.Live() is { isOpen: false, HasFilm: true }) Begin();
        else Blink();
    }

    void Begin()
    {
        isOn = true;
        Show();
        setSpeed.Live()?.StartProjecting();
    }

    void Blink()
    {
        sr!.Sprite = onSprite;
        CallLater(nameof(CaseIsOpen), BlinkTime);
    }

    public void CaseIsOpen()
    {
        if (!isOn) sr!.Sprite = offSprite;
    }

    public void ShutDownProjector()
    {
        isOn = false;
        Show();
    }

    /// <summary>Also after a change of speed.</summary>
    internal void Show()
    {
        var speed = setSpeed.Live()?.stateNr ?? 1;
        sr!.Sprite = isOn ? onSprite : offSprite;
        loopAc!.Set(isOn);
        if (projectorLight.Live() is { } light) light.Enabled = isOn;
        Turn(leftRotationTransform, speed);
        Turn(rightRotationTransform, speed);
        asleep.Live()?.Active = !isOn;
        awake.Live()?.Active = isOn && speed < WFCCinemaSetSpeed.TooFast;
        dizzy.Live()?.Active = isOn && speed == WFCCinemaSetSpeed.TooFast;
    }

    void Turn(ClipPlayer? reel, int speed)
    {
        if (reel.Live() == null) return;
        reel!.Speed = speed;
        if (!isOn) reel.Stop();
        else if (!reel.IsPlaying) reel.Play();
    }
}
