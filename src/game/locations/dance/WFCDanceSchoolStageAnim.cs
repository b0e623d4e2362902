namespace Wrenfold.Custom;

/// <summary>The button of the show. One press, and the dancer rises among the flowers; the next one was a flop, and the third is the end.</summary>
public sealed class WFCDanceSchoolStageAnim : WFBehaviour
{
    const int Rest = 0, Good = 1, Bad = 2;
    const float High = 1.95f, Low = 1.178f, Rising = 0.3f, Suspense = 2;

    /// <summary>Where the dancer stands.</summary>
    public SceneObject? socket;
    public RObject buttonOff = new(), buttonOn = new(), goodMark = new(), xMark = new();

    /// <summary>Plays out for a good show, and back again.</summary>
    public RComponent stageAnim = new();
    public int index;

    readonly WorkLock work;
    WFClickableObject? clickable;

    public WFCDanceSchoolStageAnim() => work = new(this);

    protected override void Started()
    {
        Fill(out clickable);
        Taps.Hear(this, clickable, Press);
        RefWait.When(this, DoAfterLoad, buttonOff, buttonOn, goodMark, xMark, stageAnim);
        SaveCare.Of(this).Settle(DoAfterLoad);
    }

    void Press()
    {
        CancelCalls();
        index = new Ring(Bad + 1).Next(index);
        ShowMarks();
        if (index == Rest) Play(false, Rising);
        else CallLater(index == Good ? nameof(ActivateGood) : nameof(ActivateBad), Suspense);
    }

    void ActivateGood() => Play(true, Rising);

    void ActivateBad() => Play(false, Rising);

    /// <summary>What the last press was to bring.</summary>
    void DoAfterLoad()
    {
        CancelCalls();
        ShowMarks();
        Play(index == Good, 0);
    }

    void Play(bool isGood, float seconds)
    {
        if (seconds > 0) work.For(seconds, clickable);
        if (socket.Live() is { } spot) Glide.LocalPlace(this, spot, new(spot.Transform.LocalPosition.X, isGood ? High : Low), seconds, Ease.Linear);
        if (stageAnim.GetTarget<WFEObjectAnimation>() is { isPlaying: false } flowers && flowers.index > 0 != isGood) flowers.PlayTheAnimation();
    }

    void ShowMarks()
    {
        OneShown.Either(index == Rest, buttonOff.Target, buttonOn.Target);
        goodMark.Target?.Active = index == Good;
        xMark.Target?.Active = index == Bad;
    }
}
