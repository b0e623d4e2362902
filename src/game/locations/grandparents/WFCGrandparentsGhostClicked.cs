namespace Wrenfold.Custom.Grandparents;

/// <summary>The ghost that comes when there is light again. Touched, or after a while, it laughs and is gone.</summary>
public sealed class WFCGrandparentsGhostClicked : WFInteractive
{
    /// <summary>It moves this ghost.</summary>
    public WFCGrandparentsBreakingWire? wire;

    /// <summary>What it does last, and the object that shows that.</summary>
    public string animName = "";
    public Transform? ghostAnim;
    public float timeAfterDisabled;
    public SoundClip? ghostLaugh;
    [Unsaved] public Vector2 defaultPosition;

    /// <summary>The wire begins to move it as soon as it shows.</summary>
    protected override void Created()
    {
        base.Created();
        defaultPosition = LocalPosition;
    }

    protected override void OnPointerDown(object sender, Vector2 position) => SettingMotion();

    public void SettingMotion()
    {
        if (ghostAnim.Live() is { } last)
        {
            last.Position = Transform.Position;
            last.Object.Active = true;
            last.Object.First<AnimatorComponent>()?.Play(animName, 0);
        }
        GoHome();
        // From where it was: it has gone itself, and so may the child.
        WFSoundManager.Instance?.Play(ghostLaugh, is3D: true, target: Transform.Parent);
        CancelCalls();
        CallLater(nameof(DisableGhost), timeAfterDisabled);
        wire.Live()?.StopAll();
    }

    public void DisableGhost() => ghostAnim.Live()?.Object.Active = false;

    void GoHome()
    {
        if (!Object.Active) return;
        Object.Active = false;
        LocalPosition = defaultPosition;
    }

    /// <summary>At once, and without a word.</summary>
    internal void Leave()
    {
        GoHome();
        DisableGhost();
    }
}
