namespace Wrenfold.Custom.Street;

/// <summary>A point for each pipe that the water crosses, and twice as many at the end. The best game is remembered.</summary>
public sealed class WFCStreetPipeGameScoreManager : WFBehaviour
{
    const string Best = "HighScore";
    const int ManyPoints = 5;

    /// <summary>What a text shrinks to on its way, and what that of the doubling grows to.</summary>
    const float Small = 0.2f, Large = 2;

    public WorldText? scoreText, highScoreText;

    /// <summary>Each is copied to the pipe that brought the points.</summary>
    public WFCStreetFlyingTextDestroyer? flyingText, plusFiveFlyingText, timesTwoText;
    public float flySpeed = 1;
    [Unsaved] public int highScore, score;

    protected override void Started()
    {
        highScore = Preferences.Int(Best);
        Show();
    }

    public void IncrementScore(Vector2 startPos, bool endTile, int bonus)
    {
        (endTile ? timesTwoText : bonus == ManyPoints ? plusFiveFlyingText : flyingText).Live()?.Fly(startPos, endTile ? Large : Small, flySpeed);
        if (endTile) score *= 2;
        score += bonus;
        if (score > highScore) Preferences.Set(Best, highScore = score);
        Show();
    }

    public void ResetScore()
    {
        score = 0;
        Show();
    }

    void Show()
    {
        scoreText.Live()?.Text = $"{score}";
        highScoreText.Live()?.Text = $"{highScore}";
    }
}
