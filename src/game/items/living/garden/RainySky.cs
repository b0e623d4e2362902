namespace Wrenfold.Extensions;

/// <summary>How a place looks and sounds in the rain, and the rainbow that follows.</summary>
public sealed class RainySky : WFBehaviour
{
    const float FadeSpeed = 0.7f, RainbowTime = 25;

    /// <summary>The grey of the sky, the puddles.</summary>
    public SceneObject? wet;
    public SceneObject? rainbow;
    public SoundClip? sound;
    public string room = "";

    readonly Fade wetFade, rainbowFade;
    readonly OneRun clearing;
    OwnedSound? rain;
    InRoom? inRoom;
    bool isWet;

    public RainySky() => (wetFade, rainbowFade, clearing) = (new(this), new(this), new(this));

    protected override void Started()
    {
        Fade.Set(wet!, 0);
        Fade.Set(rainbow!, 0);
        rain = new(this, sound, loop: true, positional: false);
        inRoom = new(this, name => name == room, _ => Sound());
    }

    void Sound() => rain!.FadeTo(isWet && inRoom is { Shows: true });

    protected override void Frame()
    {
        if (WFEWeather.Instance is not { } weather || weather.IsRaining == isWet) return;
        isWet = weather.IsRaining;
        wetFade.To(isWet ? 1 : 0, FadeSpeed, wet);
        Sound();
        clearing.Stop();
        if (isWet) rainbowFade.To(0, FadeSpeed, rainbow);
        else clearing.Start(ShowRainbow());
    }

    Steps ShowRainbow()
    {
        rainbowFade.To(1, FadeSpeed / 2, rainbow);
        yield return RainbowTime;
        rainbowFade.To(0, FadeSpeed / 4, rainbow);
    }
}
