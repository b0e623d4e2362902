/*
 * Turns a season wheel a quarter per tap and then shows the scene objects of the new season. Once
 * door and wheel are there, Join hooks up taps; a tap starts Turn, which moves the disc frame by
 * frame and ends in Next0, the one place where selectedSeason advances. Finish takes that same
 * last step early when the scene has to settle.
 */
namespace Wrenfold.Custom;

/// <summary>A wheel with the four seasons. Each tap turns it to the next one. Every day begins with the same season.</summary>
public sealed class WFCDaycareSeasonSelector : WFBehaviour
{
    const int Seasons = 4;
    const float Quarter = 90, TurnTime = 1;

    public SoundClip? sound;

    /// <summary>The door was open, and opens again after the change.</summary>
    [Unsaved] public bool needOpen;

    /// <summary>Shown with the season of the same number.</summary>
    public SceneObject?[] lists = [], seasons = [];
    public RObject door = new(), wheel = new();
    [Unsaved] public int selectedSeason;
    readonly OneRun turning;
    OwnedSound? soundCtrl;
    WFEClickObjectAnimation? clickAnimation;

    public WFCDaycareSeasonSelector() => turning = new(this);

    protected override void Started()
    {
        soundCtrl = new(this, sound, loop: true);
        RefWait.When(this, Join, door, wheel);
    }

    void Join()
    {
        clickAnimation = door.Target!.First<WFEClickObjectAnimation>();
        Taps.Hear(this, Object.First<WFClickableObject>(), Clickable_OnPointerDown);
        SaveCare.Of(this).Settle(Finish);
        Show();
    }

    void Clickable_OnPointerDown()
    {
        // Taps during a turn are dropped, so needOpen and the season change once per turn.
        if (turning.IsRunning) return;
        if (clickAnimation.IsOpen())
        {
            clickAnimation!.PlayAnimation(true);
            needOpen = true;
        }
        soundCtrl!.Play();
        turning.Start(Turn());
    }

    Steps Turn()
    {
        for (var left = TurnTime; left > 0; left -= Clock.FrameTime)
        {
            // Runs from the old season to the next: from 3, halfway is 3.5, or 315 degrees, and
            // the end is 360, which looks like season 0.
            Point(selectedSeason + 1 - left / TurnTime);
            yield return Wait.Frame;
        }
        Next0();
    }

    void Finish()
    {
        if (!turning.IsRunning) return;
        // Stopped first, or Turn would reach Next0 as well and skip a season.
        turning.Stop();
        Next0();
    }

    public void Next0()
    {
        soundCtrl!.Stop();
        selectedSeason = new Ring(Seasons).Next(selectedSeason);
        if (needOpen && !clickAnimation.IsOpen()) clickAnimation.Live()?.PlayAnimation(true);
        needOpen = false;
        Show();
    }

    void Show()
    {
        Point(selectedSeason);
        new OneShown(seasons).Index = selectedSeason;
        new OneShown(lists).Index = selectedSeason;
    }

    void Point(float season)
    {
        if (wheel.Target.Live() is { } disc) disc.Transform.LocalAngles = disc.Transform.LocalAngles with { Z = Quarter * season };
    }
}
