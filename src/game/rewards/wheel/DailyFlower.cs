using System.Globalization;

namespace Wrenfold.Core;

/// <summary>The button of the flower wheel. After a turn the flower closes, and opens again the next day.</summary>
[Requires(typeof(ButtonElement))]
public sealed class DailyFlower : Behaviour
{
    const string LastTurn = "FlowerTurned";
    const float Interval = 1, Pale = 0.45f;

    float next;

    static string Today => Clock.Date().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    internal static void Close()
    {
        Preferences.Set(LastTurn, Today);
        Preferences.Save();
    }

    protected override void Frame()
    {
        if (Clock.Now < next) return;
        next = Clock.Now + Interval;
        var isOpen = Preferences.Text(LastTurn) != Today;
        Object.First<ButtonElement>()!.Usable = isOpen;
        if (Object.First<PictureElement>() is { } flower) flower.Color = flower.Color with { A = isOpen ? 1 : Pale };
    }
}
