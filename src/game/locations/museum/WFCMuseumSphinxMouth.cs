/*
 * Turns the jaw between 0 and -rotate degrees over TurnTime and switches the jewel socket on or
 * off with it. A press flips isOpened first, and Target, ShowInside and the turn read that flag.
 * Settling stops the turn and jumps to its end state.
 */
namespace Wrenfold.Custom;

/// <summary>A jaw that a press opens and shuts. A jewel lies in the mouth, where it shows only while that is open.</summary>
public sealed class WFCMuseumSphinxMouth : WFInteractive
{
    const float TurnTime = 1;

    public WFSocket? jewelSocket;
    public SoundClip? mothOpenSound;

    /// <summary>How far it opens, in degrees.</summary>
    public float rotate;
    public bool isOpened;

    readonly OneRun turning;
    readonly WorkLock busy;

    public WFCMuseumSphinxMouth() => (turning, busy) = (new(this), new(this));

    float Target => isOpened ? -rotate : 0;

    protected override void Started()
    {
        ShowInside();
        SaveCare.Of(this).Settle(() =>
        {
            turning.Stop();
            busy.Release();
            LocalRotation = Target;
            ShowInside();
        });
    }

    void ShowInside()
    {
        if (jewelSocket.Live() is { } mouth) mouth.Active = isOpened;
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOpened = !isOpened;
        busy.For(TurnTime, Object.First<Collider>());
        WFSoundManager.Instance?.Play(mothOpenSound, is3D: true, target: Transform);
        turning.Start(RotateMouth());
    }

    Steps RotateMouth()
    {
        // Read once, so that each frame blends from the same angle.
        var start = LocalRotation;
        for (var since = 0f; since < TurnTime;)
        {
            since += Clock.FrameTime;
            // Past half of the turn, 0.5 s, the jewel appears in an opening jaw and vanishes from
            // a closing one.
            if (since > TurnTime / 2) ShowInside();
            LocalRotation = Maths.BlendAngle(start, Target, since / TurnTime);
            yield return Wait.Frame;
        }
    }
}
