namespace Wrenfold.Custom.BeautyContest;

/// <summary>A closet to change in. Its gathered curtains spread before whoever stands there, and make way again.</summary>
public sealed class WFCBeautyContestClosetCurtains : WFBehaviour
{
    public float moveDuration = 0.6f;

    /// <summary>The folds, and where each of them hangs when the curtain is drawn.</summary>
    public SceneObject[] movingCurtainsLeft = [], movingCurtainsRight = [];
    public Transform[] movingCurtainTargetPositionsLeft = [], movingCurtainTargetPositionsRight = [];

    /// <summary>The gathered curtain, and what is tapped of the drawn one.</summary>
    public SceneObject? staticCurtainLeft, staticCurtainRight, openCurtainsCollider;
    public SoundClip? sound;

    [Stored] bool isDrawn;

    protected override void Started()
    {
        var curtain = new TwoPlaces(this, isDrawn, moveDuration, turned: drawn =>
        {
            isDrawn = drawn;
            WFSoundManager.Instance?.Play(sound);
            Show(gathered: false, folds: true, drawn: false);
        }, reached: Rest);
        Add(movingCurtainsLeft, staticCurtainLeft, movingCurtainTargetPositionsLeft);
        Add(movingCurtainsRight, staticCurtainRight, movingCurtainTargetPositionsRight);
        Rest(isDrawn);
        foreach (var part in (ReadOnlySpan<SceneObject?>)[staticCurtainLeft, staticCurtainRight, openCurtainsCollider])
            Taps.Hear(this, part.Live()?.First<WFClickableObject>(), curtain.Toggle);

        void Add(SceneObject[] folds, SceneObject? gathered, Transform[] places)
        {
            for (var i = 0; i < folds.Length; i++) curtain.Slide(folds[i].Transform, gathered!.Transform, places[i]);
        }
    }

    void Rest(bool drawn) => Show(gathered: !drawn, folds: drawn, drawn);

    void Show(bool gathered, bool folds, bool drawn)
    {
        staticCurtainLeft.Live()?.Active = gathered;
        staticCurtainRight.Live()?.Active = gathered;
        openCurtainsCollider.Live()?.Active = drawn;
        foreach (var fold in movingCurtainsLeft) fold.Active = folds;
        foreach (var fold in movingCurtainsRight) fold.Active = folds;
    }
}
