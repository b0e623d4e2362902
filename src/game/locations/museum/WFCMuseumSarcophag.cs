/*
 * Slides a lid along its local x axis and back, and tells listeners about it. MovingAnimation
 * flips isOpened, takes a lock on the lid's collider and starts the slide. OnOpening is raised as
 * an opening slide begins, OnClosing only when a closing one has ended. The lock outlasts an
 * opening slide and is given up once the lid is shut.
 */
namespace Wrenfold.Custom;

/// <summary>A lid that a press slides open. Who lies below it shuts it again: <see cref="WFCMuseumMummySkeletonController"/>.</summary>
public sealed class WFCMuseumSarcophag : WFInteractive
{
    internal const float SlideTime = 2;

    public event Delegate? OnOpening, OnClosing;

    /// <summary>How far it slides.</summary>
    public float distance;
    public bool isOpened;
    public SoundClip? openCloseSound;

    readonly OneRun sliding;
    readonly WorkLock open;
    OwnedSound? controller;

    /// <summary>Where it lies when it is shut.</summary>
    float shut;

    public WFCMuseumSarcophag() => (sliding, open) = (new(this), new(this));

    float Target => shut - (isOpened ? distance : 0);

    protected override void Started()
    {
        // Works back from a lid that starts open: at x 1 with a distance of 2, shut is 3.
        shut = LocalPositionX + (isOpened ? distance : 0);
        controller = new(this, openCloseSound);
        SaveCare.Of(this).Settle(() =>
        {
            // A lid at rest is left alone, or OnClosing would be raised again for one already
            // shut.
            if (!sliding.IsRunning) return;
            sliding.Stop();
            LocalPositionX = Target;
            if (!isOpened) Shut();
        });
    }

    protected override void OnPointerDown(object sender, Vector2 position) => MovingAnimation();

    public void MovingAnimation()
    {
        controller?.Play();
        isOpened = !isOpened;
        open.Release();
        open.Take(Object.First<BoxCollider>());
        sliding.Start(LerpingSarcofag());
    }

    Steps LerpingSarcofag()
    {
        if (isOpened) OnOpening?.Invoke(this);
        var start = LocalPositionX;
        for (var since = 0f; since < SlideTime;)
        {
            since += Clock.FrameTime;
            LocalPositionX = Maths.Blend(start, Target, since / SlideTime);
            yield return Wait.Frame;
        }
        if (!isOpened) Shut();
    }

    /// <summary>The next press opens it again.</summary>
    void Shut()
    {
        open.Release();
        OnClosing?.Invoke(this);
    }
}
