namespace Wrenfold.Custom;

/// <summary>Swims to and fro along the water line, and puts his head out every now and then. A tap, and he dives.</summary>
public sealed class WFCBeachShark : WFBehaviour
{
    const string Ascending = "Ascending", Descending = "Descending";
    const float Shortest = 10, Longest = 20;

    /// <summary>Half the length of his way.</summary>
    public float thisLength = 2;
    public SoundClip? sharkSound, sharkSubmergeSound;

    readonly OneRun watching;
    readonly WorkLock below;
    WFClickableObject? clickable;
    AnimatorComponent? anim;

    public WFCBeachShark() => (watching, below) = (new(this), new(this));

    protected override void Started()
    {
        Fill(out anim);
        if (Fill(out clickable)) Taps.Hear(this, clickable, Dive, TapMoment.Release);
        Run(SharkPatrol(LocalPositionX - thisLength, LocalPositionX + thisLength));
        Descend();
    }

    Steps SharkPatrol(float leftEnd, float rightEnd)
    {
        for (var goesLeft = true; ; goesLeft = !goesLeft)
        {
            Scale = new(goesLeft ? 1 : -1, 1);
            for (var end = goesLeft ? leftEnd : rightEnd; LocalPositionX != end;)
            {
                LocalPositionX = Maths.StepTo(LocalPositionX, end, Clock.FrameTime);
                yield return Wait.Frame;
            }
        }
    }

    Steps Watch()
    {
        var rest = Chance.Float(Shortest, Longest);
        Log.Info($"Ascends in {rest}s", this);
        yield return rest;
        Ascend();
        yield return Chance.Float(Shortest, Longest);
        Descend();
    }

    void Ascend()
    {
        WFSoundManager.Instance?.Play(sharkSound, 0.3f, is3D: true, target: Transform, distance: 0.5f);
        anim.Live()?.Play(Ascending);
        below.Release();
    }

    void Descend()
    {
        anim.Live()?.Play(Descending);
        below.Take(clickable);
        watching.Start(Watch());
    }

    void Dive()
    {
        WFSoundManager.Instance?.Play(sharkSubmergeSound, 0.5f, is3D: true, target: Transform, distance: 0.5f);
        Descend();
    }
}
