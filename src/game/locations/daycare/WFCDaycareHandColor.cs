namespace Wrenfold.Custom;

/// <summary>The print of a hand. Each tap brings another colour.</summary>
public sealed class WFCDaycareHandColor : WFBehaviour
{
    static readonly Color[] list = [Color.Parse("#FF8F9C"), Color.Parse("#FFC857"), Color.Parse("#35B8A6"), Color.Parse("#5B8FE8"), Color.Parse("#8D65C5")];

    /// <summary>None as long as it has the colour that it was made with.</summary>
    [Stored] int colour = -1;

    protected override void Started()
    {
        if (Object.First<SpriteDisplay>() is not { } sr) return;
        if (colour >= 0) sr.Color = list[colour];
        Taps.Hear(this, Object.First<WFClickableObject>(), () => sr.Color = list[colour = new Ring(list.Length).Random(notThis: Array.IndexOf(list, sr.Color))]);
    }
}
