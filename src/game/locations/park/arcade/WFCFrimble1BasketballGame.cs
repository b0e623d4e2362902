namespace Wrenfold.Custom;

/// <summary>Balls to flick into nets that slide to and fro. Quick baskets are cheered.</summary>
public sealed class WFCFrimble1BasketballGame : WFCFrimble1Game
{
    public WFGeneralGameManager.RoomInformations? gameRoom;
    public WFCFrimble1BasketballNet[] nets = [];
    public WFCFrimble1BasketballClock? clock;

    /// <summary>For the third basket of a streak and all that follow, and for the second.</summary>
    public SoundClip? scoreTwoSound, scoreMoreSound;
    public float streakTime = 1;
    readonly Streak scoreStreak;

    public WFCFrimble1BasketballGame() => scoreStreak = new(this);

    public override void StartGame()
    {
        if (isPlaying) return;
        foreach (var net in nets) net.Live()?.MoveRight();
        base.StartGame();
        clock.Live()?.ShowInvoke();
    }

    public override void StopGame()
    {
        base.StopGame();
        foreach (var net in nets) net.Live()?.StopMove();
        clock.Live()?.Reset();
    }

    public override void AddPoint(int value, Vector3 moveFrom)
    {
        base.AddPoint(value, moveFrom);
        scoreStreak.Add(streakTime);
        if (scoreStreak.Count > 1) WFSoundManager.Instance?.Play(scoreStreak.Count == 2 ? scoreMoreSound : scoreTwoSound);
    }
}
