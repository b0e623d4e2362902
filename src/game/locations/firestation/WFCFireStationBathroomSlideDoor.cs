namespace Wrenfold.Custom.FireStation;

/// <summary>
/// A glass door of four leaves. At a tap they slide apart, and what stays of them at both sides is drawn anew; at the next one
/// they come together.
/// </summary>
public sealed class WFCFireStationBathroomSlideDoor : WFInteractive
{
    const float Height = -0.229f, Moment = 0.1f;
    const float ShutLeft = 2.923f, ShutRight = 3.590014f, ShutLeft2 = 2.311998f, ShutRight2 = 4.198992f;

    /// <summary>The inner pair, the outer pair, and what only shows while it is shut.</summary>
    public RObject leftDoor = new(), leftDoor2 = new(), leftDoor3 = new(), rightDoor = new(), rightDoor2 = new(), rightDoor3 = new();

    /// <summary>How it looks for a moment before it is open, and how it looks open.</summary>
    public RObject doorStateLeft = new(), doorStateRight = new(), doorStateLeft2 = new(), doorStateRight2 = new();

    /// <summary>Where a finger meets it shut, and open.</summary>
    public BoxCollider? theBigOne, leftCollider, rightCollider;
    public SoundClip? sound, sound2;
    public bool doorisopened;

    /// <summary>Seconds for one way.</summary>
    public float delay = 1;

    /// <summary>How far the inner pair slides, and the outer one.</summary>
    public float distance = 1, distance2 = 2;

    readonly OneRun sliding;
    readonly Hold closed = new();
    OwnedSound? ac, ac2;

    public WFCFireStationBathroomSlideDoor() => sliding = new(this);

    RObject[] Leaves => [leftDoor, rightDoor, leftDoor2, rightDoor2, leftDoor3, rightDoor3];

    protected override void Started()
    {
        (ac, ac2) = (new(this, sound), new(this, sound2));
        AtEnd(closed.Release);
        foreach (var part in (BoxCollider?[])[leftCollider, rightCollider])
            if (part.Live() is { } side && side.Object != Object) Taps.Hear(this, side.Object.First<WFClickableObject>(), Slide);
        RefWait.When(this, QuickSet, [.. Leaves, doorStateLeft, doorStateRight, doorStateLeft2, doorStateRight2]);
        SaveCare.Of(this).Settle(() =>
        {
            if (sliding.IsRunning) QuickSet();
        });
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Slide();

    void Slide() => sliding.Start(SlidingEffect(), WhileRunning.Ignore);

    void QuickSet()
    {
        sliding.Stop();
        Put(doorisopened ? 1 : 0);
        Look(!doorisopened, false, doorisopened);
    }

    Steps SlidingEffect()
    {
        doorisopened = !doorisopened;
        (doorisopened ? ac : ac2)!.Play();
        if (!doorisopened)
        {
            Look(false, true, false);
            yield return Moment;
            Look(true, false, false);
        }
        for (var time = 0f; time < delay; time += Clock.FrameTime)
        {
            Put(doorisopened ? time / delay : 1 - time / delay);
            yield return Wait.Frame;
        }
        Put(doorisopened ? 1 : 0);
        if (!doorisopened) yield break;
        Look(false, true, false);
        yield return Moment;
        Look(false, false, true);
    }

    void Put(float share)
    {
        Place(leftDoor, ShutLeft - distance * share);
        Place(rightDoor, ShutRight + distance * share);
        Place(leftDoor2, ShutLeft2 - distance2 * share);
        Place(rightDoor2, ShutRight2 + distance2 * share);

        static void Place(RObject leaf, float x)
        {
            if (leaf.Target is { } moved) moved.Transform.LocalPosition = new(x, Height, 0);
        }
    }

    void Look(bool leaves, bool between, bool open)
    {
        Show(leaves, Leaves);
        Show(between, doorStateLeft, doorStateRight);
        Show(open, doorStateLeft2, doorStateRight2);
        closed.Release();
        foreach (var part in open ? (BoxCollider?[])[theBigOne] : [leftCollider, rightCollider])
            if (part.Live() is { } deaf) closed.Take(deaf);

        static void Show(bool isShown, params ReadOnlySpan<RObject> parts)
        {
            foreach (var part in parts)
                if (part.Target?.FirstBelow<SpriteDisplay>() is { } picture) picture.Enabled = isShown;
        }
    }
}
