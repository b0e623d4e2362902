namespace Wrenfold.Custom;

/// <summary>A press switches it on, and it shows its slides in turn; the next one switches it off.</summary>
public sealed class WFCMuseumProjector : WFInteractive
{
    /// <summary>Has the slides below it.</summary>
    public Transform? animationTransform;

    /// <summary>What shows while it is off.</summary>
    public Transform? defaultTransform;
    public float animSpeed = 2;
    public bool loop = true;
    public bool isPlaying;

    readonly OneRun showing;

    public WFCMuseumProjector() => showing = new(this);

    protected override void Started()
    {
        if (isPlaying) showing.Start(StartAnimation());
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isPlaying = !isPlaying;
        defaultTransform!.Object.Active = !isPlaying;
        if (isPlaying)
        {
            showing.Start(StartAnimation());
            return;
        }
        showing.Stop();
        ShowSlide(-1);
    }

    Steps StartAnimation()
    {
        var slides = animationTransform!.Children.Count;
        for (var curr = 0; curr < slides; curr = loop ? (curr + 1) % slides : curr + 1)
        {
            ShowSlide(curr);
            yield return animSpeed;
        }
        ShowSlide(-1);
    }

    void ShowSlide(int shown)
    {
        for (var i = 0; i < animationTransform!.Children.Count; i++) animationTransform.Children[i].Object.Active = i == shown;
    }
}
