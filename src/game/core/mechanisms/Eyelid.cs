namespace Wrenfold.Core;

/// <summary>
/// A closed eye that lies over an open one and shows for a moment now and then.
/// <code>eye = new(this, lid);
/// eye.Start();</code>
/// </summary>
public sealed class Eyelid
{
    const float Shortest = 2, Longest = 6, Shut = 0.2f;

    readonly SpriteDisplay? lid;
    readonly OneRun blinking;

    /// <param name="lid">Hidden until it blinks.</param>
    public Eyelid(WFBehaviour owner, SpriteDisplay? lid)
    {
        (this.lid, blinking) = (lid, new(owner));
        Show(false);
    }

    public void Start() => blinking.Start(Blink());

    /// <summary>The eye stays open.</summary>
    public void Stop()
    {
        blinking.Stop();
        Show(false);
    }

    Steps Blink()
    {
        while (true)
        {
            yield return Chance.Float(Shortest, Longest);
            Show(true);
            yield return Shut;
            Show(false);
        }
    }

    void Show(bool shut)
    {
        if (lid.Live() is { } closed) closed.Enabled = shut;
    }
}
