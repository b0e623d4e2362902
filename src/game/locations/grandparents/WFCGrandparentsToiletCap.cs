namespace Wrenfold.Custom.Grandparents;

/// <summary>A lid that nobody can shut while somebody sits under it.</summary>
public sealed class WFCGrandparentsToiletCap : WFInteractive
{
    public WFSocket? sittingSocket;

    /// <summary>The states of its animator.</summary>
    public string open = "open", close = "close";
    public SoundClip? openSound, closeSound;

    [Unsaved] public bool isOpen;

    protected override void Started()
    {
        // Whoever sat there overnight sits there still.
        if (sittingSocket.Live() is not { Count: > 0 }) return;
        isOpen = true;
        Object.First<AnimatorComponent>()?.Play(open, 1);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (sittingSocket.Live() is { Count: > 0 }) return;
        isOpen = !isOpen;
        Object.First<AnimatorComponent>()?.Play(isOpen ? open : close);
        WFSoundManager.Instance?.Play(isOpen ? openSound : closeSound);
    }
}
