/*
 * Rolls a balloon type and a number of pops, then counts popped balloons of that type down on the
 * label. BalloonPop is told of a pop; when the count reaches zero it pays through the current
 * minigame, if one is live, and Begin rolls the next round.
 */
namespace Wrenfold.Core;

/// <summary>Shows which kind brings hearts next, and how many of it.</summary>
public sealed class BalloonCounter : Behaviour
{
    public static BalloonCounter? Instance { get; private set; }

    public WorldText? balloonCounter;
    public BalloonTypeHolder[] icons = [];
    [Unsaved] public int activeIconIndex, balloonCount;

    protected override void Started()
    {
        if (Instance.Live() == null) Instance = this;
        Begin();
    }

    void Begin()
    {
        SelectBalloonType();
        balloonCount = Chance.Int(3, 6);
        Show();
    }

    void Show() => balloonCounter!.Text = $"{balloonCount}";

    public void SelectBalloonType()
    {
        // The upper bound is exclusive, so each result is a valid index.
        activeIconIndex = Chance.Int(0, icons.Length);
        for (var i = 0; i < icons.Length; i++) icons[i].Object.Active = i == activeIconIndex;
    }

    public void BalloonPop(BalloonBehaviour balloon)
    {
        if (balloon.balloonType != icons[activeIconIndex].type) return;
        balloonCount--;
        Show();
        if (balloonCount > 0) return;
        MinigameController.Instance.Live()?.AddReward();
        Begin();
    }
}
