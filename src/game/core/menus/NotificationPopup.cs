/*
 * Slides its rectangle between two fixed places. Show and Hide set isVisible at once and then
 * start MoveTo in one shared runner, so the flag tells where the banner is heading, not where it
 * is.
 */
namespace Wrenfold.Core;

/// <summary>A banner that slides in and out at the top.</summary>
public sealed class NotificationPopup : Behaviour
{
    const float MoveTime = 0.5f;

    static readonly Vector2 shownPlace = new(0, -5), hiddenPlace = new(0, 100);

    public static NotificationPopup? Instance;

    [Unsaved] public bool isVisible;
    readonly OneRun moving;

    public NotificationPopup() => moving = new(this);

    protected override void Created() => Instance = this;

    public void Show()
    {
        isVisible = true;
        moving.Start(MoveTo(shownPlace));
    }

    public void Hide()
    {
        isVisible = false;
        moving.Start(MoveTo(hiddenPlace));
    }

    Steps MoveTo(Vector2 position)
    {
        if (Transform is not LayoutRect rect) yield break;
        var start = rect.Place;
        // It begins half-way, so that it answers at once.
        for (var end = Clock.Now + MoveTime; Clock.Now < end;)
        {
            // Clock.Now - end runs from -0.5 to 0, so the share runs from 0.5 to 1.
            rect.Place = Vector2.Lerp(start, position, Math.Clamp(Clock.Now - end + 1, 0, 1));
            yield return Wait.Frame;
        }
        // The last frame of the loop falls short of the end, so the exact place is set here.
        rect.Place = position;
    }
}
