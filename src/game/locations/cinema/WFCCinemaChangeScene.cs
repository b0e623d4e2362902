namespace Wrenfold.Custom.Cinema;

/// <summary>
/// The lever beside the stage: one pull, and behind the curtain night turns into day. What is not shown is parked far away,
/// where it lives on. Each scenery has a part that stands still and one that moves.
/// </summary>
public sealed class WFCCinemaChangeScene : WFInteractive
{
    const float SwapAfter = 1.5f, OpensAfter = 1.7f, ShownAfter = 2.7f, FreeAfter = 3;

    static readonly Vector2 away = new(1600, 1600);

    public RObject darkStatic = new(), darkDynamic = new(), yellowStatic = new(), yellowDynamic = new();
    public SoundClip? leverSound, sceneChangeSound;

    /// <summary>Bubbles of what goes away. They go with it.</summary>
    public WFEInstantiateParticleSystem? bubble1, bubble2;

    /// <summary>Covers the stage while it is changed.</summary>
    public SceneObject? clickableFixer;
    public bool canChange = true;

    /// <summary>It is day on the stage, or about to be.</summary>
    public bool yellowRoomActive;

    AnimatorComponent? lever;

    public event Action? OnSceneChanged;

    protected override void Started()
    {
        lever = Object.First<AnimatorComponent>();
        SaveCare.Of(this).Settle(HandleBeforeSave);
        RefWait.When(this, HandleAfterLoad, darkStatic, darkDynamic, yellowStatic, yellowDynamic);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => ChangeScene();

    public void ChangeScene()
    {
        Clear(bubble1);
        Clear(bubble2);
        if (!canChange) return;
        canChange = false;
        Cover(true);
        CallLater(nameof(DisableClickableFixer), ShownAfter);
        WFSoundManager.Instance?.Play(leverSound, 1);
        PlaySound();
        CallLater(nameof(PlaySound), OpensAfter);
        CallLater(nameof(enableLever), FreeAfter);
        yellowRoomActive = !yellowRoomActive;
        ShowLever(0);
        OnSceneChanged?.Invoke();
        CallLater(yellowRoomActive ? nameof(yellowEnable) : nameof(darkEnable), SwapAfter);
    }

    public void darkEnable() => Show(yellow: false);

    public void yellowEnable() => Show(yellow: true);

    public void DisableClickableFixer() => Cover(false);

    public void enableLever() => canChange = true;

    public void PlaySound() => WFSoundManager.Instance?.Play(sceneChangeSound, is3D: true, target: Transform);

    /// <summary>A change that is under way has been made.</summary>
    public void HandleBeforeSave()
    {
        CancelCalls();
        canChange = true;
        Cover(false);
        Show(yellowRoomActive);
    }

    public void HandleAfterLoad()
    {
        Show(yellowRoomActive);
        ShowLever(1);
        OnSceneChanged?.Invoke();
    }

    /// <summary>Whoever asks for one scenery has chosen it, whatever the lever was about to bring.</summary>
    void Show(bool yellow)
    {
        CancelCalls(nameof(darkEnable));
        CancelCalls(nameof(yellowEnable));
        if (yellow != yellowRoomActive)
        {
            yellowRoomActive = yellow;
            ShowLever(0);
        }
        Park(darkStatic, yellow);
        Park(darkDynamic, yellow);
        Park(yellowStatic, !yellow);
        Park(yellowDynamic, !yellow);
    }

    static void Park(RObject part, bool parked)
    {
        if (part.Target is { } scenery) scenery.Transform.LocalPosition = (parked ? away : Vector2.Zero).At(0);
    }

    void Cover(bool covered)
    {
        if (clickableFixer.Live() is { } curtain) curtain.Active = covered;
    }

    void ShowLever(float from) => lever.Live()?.Play(yellowRoomActive ? "Open" : "Close", from);

    static void Clear(WFEInstantiateParticleSystem? bubbles)
    {
        if (bubbles.Live()?.particleSys.Live() is not { } effect) return;
        effect.Stop();
        effect.Clear();
    }
}
