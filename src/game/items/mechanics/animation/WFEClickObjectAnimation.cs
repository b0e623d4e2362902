namespace Wrenfold.Extensions;

/// <summary>Frames that a touch sets going, and another one stops where content says so: a lid that opens and closes, a toy that dances.</summary>
public sealed class WFEClickObjectAnimation : ObjectFrames
{
    public float volume = 1;
    public float endLoopDelay;

    /// <summary>A touch that stops it brings back the first frame: no foot stays in the air.</summary>
    public bool restsAtFirst;
    [Stored] bool _isInOriginalState = true;

    /// <summary>Turns over with every run: of a lid it tells whether it is closed as in the beginning.</summary>
    public bool isInOriginalState => _isInOriginalState;

    protected override float SoundVolume => volume;
    protected override float PauseAtEnds => endLoopDelay;

    protected override void Started()
    {
        if (objects.Length > 0) base.Started();
        else Log.Error("Please assign the object's array", this);
    }

    protected override void ActivateAt(int shown)
    {
        for (var i = 0; i < objects.Length; i++)
            if (i != shown && objects[i].Live() is { } other) other.Active = false;
        if (shown >= 0 && shown < objects.Length && objects[shown].Live() is { } next) next.Active = true;
    }

    public override void PlayAnimation(bool doTwins)
    {
        _isInOriginalState = !_isInOriginalState;
        base.PlayAnimation(doTwins);
    }

    public WFEClickObjectAnimation? GetTwin(int index) => Twin(index) as WFEClickObjectAnimation;

    protected override void OnPointerDown(object sender, Vector2 position) => Touch();

    /// <summary>What can be carried is tapped without being picked up.</summary>
    protected override void OnTapped(object sender, Vector2 position) => Touch();

    void Touch()
    {
        WFSoundManager.Instance?.Play(clickSound, is3D: true, target: Transform);
        if (!isPlaying)
        {
            PlayAnimation(true);
            return;
        }
        if (!stopIfLooping) return;
        StopAnimation(true);
        if (restsAtFirst) Rewind();
        else if (!loop) index = 0;
    }
}
