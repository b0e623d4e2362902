namespace Wrenfold.Custom.Airport;

/// <summary>Three screens that show some of many pictures. Arrows move all of them on, a press on one changes that alone.</summary>
public sealed class WFCAirportControlPanel : WFBehaviour
{
    public WFClickableObject? arrowLeft, arrowRight, button1, button2, button3;

    /// <summary>At least three.</summary>
    public List<SceneObject> screens = [];

    /// <summary>Its first three children are the places.</summary>
    public Transform? screenPoss;

    readonly int[] shown = [0, 1, 2];

    protected override void Started()
    {
        Taps.Hear(this, arrowLeft, () => Move(-1));
        Taps.Hear(this, arrowRight, () => Move(1));
        Taps.Hear(this, button1, () => Change(0));
        Taps.Hear(this, button2, () => Change(1));
        Taps.Hear(this, button3, () => Change(2));
        PopulateScreens();
    }

    void Move(int way)
    {
        for (var place = 0; place < shown.Length; place++) shown[place] = SafeIndex(shown[place] + way);
        PopulateScreens();
    }

    /// <summary>To the next picture that no other place shows.</summary>
    void Change(int place)
    {
        do shown[place] = SafeIndex(shown[place] + 1);
        while (shown.AsSpan().Count(shown[place]) > 1);
        PopulateScreens();
    }

    int SafeIndex(int index) => Maths.Wrap(index, screens.Count);

    void PopulateScreens()
    {
        for (var i = 0; i < screens.Count; i++)
        {
            var place = Array.IndexOf(shown, i);
            screens[i].Active = place >= 0;
            if (place >= 0) screens[i].Transform.Position = screenPoss!.Children[place].Position;
        }
    }
}
