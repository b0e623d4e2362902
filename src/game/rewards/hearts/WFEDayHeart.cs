/*
 * Flies a heart to the slot that the bar names: it opens the bar, shrinks and grows once, then
 * closes in frame by frame, its size following the distance left. At the end it removes itself, or
 * at once when there is no bar.
 */
namespace Wrenfold.Extensions;

/// <summary>A heart of the daily present on its way to the bar. Whoever sent it counts it.</summary>
public sealed class WFEDayHeart : Behaviour
{
    const float PopSpeed = 6, Shrunk = 0.2f, Arrived = 0.05f, TooFar = 2;

    public float animationSpeed = 4;

    protected override void Started() => SendToMenu();

    /// <summary>
    /// Started already calls this, and no earlier run is stopped: another call would set a second
    /// flight going beside the first.
    /// </summary>
    public void SendToMenu() => Run(YGoToMenu());

    public Steps YGoToMenu()
    {
        if (WFHeartsUI.Instance is not { } bar)
        {
            Object.Remove();
            yield break;
        }
        bar.OpenHeartBar();
        foreach (var picture in Object.All<SpriteDisplay>()) (picture.SortingLayer, picture.SortingOrder) = (SortingLayer.S_DRAGGABLE, 32767);
        yield return Wait.Inner(Grow(Shrunk));
        yield return Wait.Inner(Grow(1));
        WFUtilities.SetParent(Object, WFCameraBounds.Instance?.Object);
        var way = WayTo(bar).Length();
        while (WayTo(bar) is var left && left.Length() > Arrived)
        {
            Transform.Position += Maths.StepTo(Vector2.Zero, left, animationSpeed * Clock.FrameTime).At(0);
            // With a way of 4, 3 left gives size 0.75. More than 8 left is a share above 2: the
            // slot has moved off, and the flight is given up.
            var share = WayTo(bar).Length() / way;
            if (share > TooFar) break;
            SetScale(MathF.Min(1, share));
            yield return Wait.Frame;
        }
        Object.Remove();
    }

    Steps Grow(float target)
    {
        var from = Transform.LocalScale.X;
        for (var counter = 0f; counter < 1;)
        {
            counter = MathF.Min(1, counter + PopSpeed * Clock.FrameTime);
            SetScale(Maths.Blend(from, target, counter));
            yield return Wait.Frame;
        }
    }

    void SetScale(float size) => Transform.LocalScale = new(size, size, 1);

    Vector2 WayTo(WFHeartsUI bar) => (bar.GetNextPosition().Position - Transform.Position).Flat();
}
