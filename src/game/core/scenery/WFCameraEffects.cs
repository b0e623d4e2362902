namespace Wrenfold.Core;

/// <summary>Freezes the picture for a moment and fades it out with a slight zoom, while the next one already lives below it.</summary>
public sealed class WFCameraEffects : Behaviour
{
    const float FadeTime = 5, Zoom = 5;

    static WFCameraEffects? instance;

    [Unsaved] public float opacity = 1;
    [Unsaved] public bool transition;
    [Unsaved] public bool useTransparency = true;
    Texture? tempTexture;
    readonly HiddenMenus disabledInterfaces = new();

    public event Action? fadeComplete;

    public static WFCameraEffects? Instance => instance.Live();

    protected override void Created()
    {
        instance = this;
        if (Object.First<Camera>() is not { } camera) return;
        camera.Drawn += Draw;
        AtEnd(() => camera.Drawn -= Draw);
    }

    protected override void Removed() => tempTexture.Live()?.Remove();

    public static void BeginTransition() => BeginTransition(true);

    /// <summary>Asks for a fade from the next picture on; not in the start room, and not while one runs.</summary>
    public static void BeginTransition(bool useTransparency)
    {
        var isStart = WFGeneralGameManager.Instance?.IsStartRoom(WFCameraManager.Instance?.currentRoom) ?? true;
        if (isStart || Instance is not { } effects || IsTransitioning()) return;
        effects.useTransparency = useTransparency;
        effects.transition = true;
    }

    /// <summary>Ends when the last picture of here is taken: it melts into whatever comes then.</summary>
    public static Steps Freeze()
    {
        BeginTransition();
        // A window that is behind its time leaves out pictures.
        do yield return Wait.EndOfFrame;
        while (Cameras.SkipsWindow);
        yield return Wait.Frame;
    }

    public static bool IsTransitioning() => Instance is { opacity: not 1 };

    void Draw(Camera camera)
    {
        if (transition)
        {
            transition = false;
            HideOtherUI(null);
            // The buttons stand in this very picture: once more without them.
            camera.DrawNow();
            tempTexture = camera.Target.Capture();
        }
        if (tempTexture.Live() is not { } frozen) return;

        opacity -= Clock.FrameTime / FadeTime;
        opacity = opacity <= 0 ? 0 : opacity / (1 + (1 - opacity) / 10);
        var size = camera.Target.Extent;
        var growth = (1 - opacity) / Zoom * size;
        var place = new Rect(-growth.X, -growth.Y, size.X + 2 * growth.X, size.Y + 2 * growth.Y);
        camera.Target.Draw(frozen, place, useTransparency ? new Color(1, 1, 1, opacity) : new Color(opacity, opacity, opacity, 1));
        if (opacity > 0) return;

        ShowOtherUI();
        opacity = 1;
        frozen.Remove();
        tempTexture = null;
        fadeComplete?.Invoke();
    }

    public void HideOtherUI(WFUserInterface? myInterface) => disabledInterfaces.Hide(myInterface);

    public void ShowOtherUI() => disabledInterfaces.Show();
}
