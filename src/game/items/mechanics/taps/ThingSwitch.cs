namespace Wrenfold.Custom.Common;

/// <summary>Shows and hides things with each tap, at once or gently. They are as they were left on the next day.</summary>
public abstract class ThingSwitch : TapReaction
{
    /// <summary>Whether they show, from the start on.</summary>
    public bool startEnabled;

    /// <summary>Things with a picture of their own fade, in so many seconds.</summary>
    public bool toFadeIn, toFadeOut;
    public float fadeInTime, fadeOutTime;

    /// <summary>How opaque they are.</summary>
    public float maxAlpha = 1;
    public SoundClip? turnOnSound, turnOffSound;

    OwnedSound? turnOnAudioController, turnOffAudioController;
    int fading;

    bool canClick => fading == 0;

    protected abstract IEnumerable<SceneObject?> Things { get; }

    protected override void Started()
    {
        turnOnAudioController = new(this, turnOnSound);
        turnOffAudioController = new(this, turnOffSound);
        foreach (var thing in Things)
            if (thing.Live() != null) Show(thing!, startEnabled);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    protected override void Tapped(Vector2 position)
    {
        if (!canClick || !Things.Any()) return;
        startEnabled = !startEnabled;
        (startEnabled ? turnOnAudioController : turnOffAudioController)?.Play();
        foreach (var thing in Things)
        {
            if (thing.Live() == null) continue;
            if ((startEnabled ? toFadeIn : toFadeOut) && thing!.First<SpriteDisplay>() is { } picture) Fade(thing, picture);
            else Show(thing!, startEnabled);
        }
    }

    void Show(SceneObject thing, bool on)
    {
        // What had faded out was clear to the last.
        if (on && thing.First<SpriteDisplay>() is { } picture) picture.Color = picture.Color.Faded(maxAlpha);
        thing.Active = on;
    }

    void Fade(SceneObject thing, SpriteDisplay picture)
    {
        fading++;
        var isOn = startEnabled;
        picture.Color = picture.Color.Faded(isOn ? 0 : maxAlpha);
        thing.Active = true;
        Tweens.Fade(thing, isOn ? maxAlpha : 0, new() { Time = maxAlpha * (isOn ? fadeInTime : fadeOutTime), Ease = Ease.Linear, Alone = true, Owner = this, Then = End });

        void End()
        {
            fading--;
            Show(thing, isOn);
        }
    }
}
