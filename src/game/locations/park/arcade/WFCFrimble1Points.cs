using System.Globalization;

namespace Wrenfold.Custom;

/// <summary>The points of a turn.</summary>
public class WFCFrimble1Points : WFCFrimble1Transaction
{
    public WorldText? textField;

    /// <summary>Shown before the first point, and after each number.</summary>
    public string defaultText = "", afterText = "p";

    /// <summary>Points count only while it plays.</summary>
    public WFCFrimble1Game? game;
    int currentPoints;

    public int CurrentPoints => currentPoints;
    public virtual WorldText? TextField => textField;

    protected override void Started() => Reset();

    public override void Add(int value)
    {
        if (game.Live() is { IsPlaying: false }) return;
        currentPoints += value;
        Show(currentPoints.ToString(CultureInfo.InvariantCulture) + afterText);
    }

    public void Reset()
    {
        currentPoints = 0;
        Show(defaultText);
    }

    void Show(string text)
    {
        if (TextField.Live() is { } shown) shown.Text = text;
    }
}
