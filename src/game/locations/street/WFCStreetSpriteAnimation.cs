namespace Wrenfold.Custom.Street;

/// <summary>Shows one picture after the other, as often as it says or until it is stopped. A press starts it.</summary>
public sealed class WFCStreetSpriteAnimation : WFInteractive
{
    const int Endless = -1;

    public SpriteDisplay? sprRenderer;
    public List<Sprite> frames = [];

    /// <summary>Seconds for each picture.</summary>
    public float frameTime = 0.1f;

    /// <summary>Whether <see cref="loopCount"/> counts, where -1 goes on for ever. Else it plays once.</summary>
    public bool loop;
    public int loopCount;

    /// <summary>Each time it runs back as well.</summary>
    public bool pingPong;

    readonly OneRun playing;

    public WFCStreetSpriteAnimation() => playing = new(this);

    protected override void Started()
    {
        if (!loop || loopCount == 0) loopCount = 1;
        SaveCare.Of(this).Settle(() =>
        {
            if (frames.Count > 0) Picture(0);
        });
    }

    public void Play() => playing.Start(Show(), WhileRunning.Ignore);

    /// <summary>The picture that shows stays.</summary>
    public void Stop() => playing.Stop();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (loopCount == Endless && playing.IsRunning) Stop();
        else Play();
    }

    Steps Show()
    {
        for (var pass = 0; loopCount == Endless || pass < loopCount; pass++)
        {
            if (frames.Count == 0) yield return Wait.Frame;
            for (var i = 0; i < frames.Count; i++) yield return Picture(i);
            for (var i = frames.Count - 1; pingPong && i >= 0; i--) yield return Picture(i);
        }
    }

    float Picture(int index)
    {
        if (sprRenderer.Live() is { } picture) picture.Sprite = frames[index];
        return frameTime;
    }
}
