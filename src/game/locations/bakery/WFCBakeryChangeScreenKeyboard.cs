namespace Wrenfold.Custom.Bakery;

/// <summary>A keyboard. At every third press the screen shows something else.</summary>
public sealed class WFCBakeryChangeScreenKeyboard : WFBehaviour
{
    const int Presses = 3;

    /// <summary>How many of the children are screens.</summary>
    public int screenNumber;
    public Transform? screenParent;

    protected override void Started()
    {
        if (screenParent.Live() is not { } parent) return;
        var screens = new List<SceneObject>();
        for (var i = 0; i < screenNumber && i < parent.Children.Count; i++) screens.Add(parent.Children[i].Object);
        var shown = new OneShown(screens) { Index = Math.Max(0, screens.FindIndex(static screen => screen.Active)) };
        _ = new TapCount(this, Object.First<WFClickableObject>(), Presses, () => shown.Next());
    }
}
