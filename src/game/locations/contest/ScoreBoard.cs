using System.Globalization;

namespace Wrenfold.Custom.BeautyContest;

/// <summary>What a judge holds up.</summary>
[Record]
public sealed class ScoreBoard
{
    public WorldText? scoreText;
    public SpriteDisplay? boardBackground;
    int score;

    public int Score
    {
        get => score;
        set
        {
            score = value;
            Show(value.ToString(CultureInfo.InvariantCulture));
        }
    }

    internal void Show(string text) => scoreText.Live()?.Text = text;
}
