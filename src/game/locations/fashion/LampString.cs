namespace Wrenfold.Custom;

/// <summary>A string of lamps, which are its children. Each press gives it another pattern, and the last one darkness.</summary>
public abstract class LampString(float step, bool alternates) : WFBehaviour
{
    const float AlternatingStep = 0.2f;

    /// <summary>The pattern that the next press brings.</summary>
    [Stored] int clickCount;
    LampRow? lamps;

    protected override void Started()
    {
        lamps = new(this, Transform.Children.Count, (lamp, lit) => Transform.Children[lamp].Object.Active = lit);
        if (clickCount > 0) Show(clickCount - 1);
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            Show(clickCount);
            clickCount = (clickCount + 1) % (alternates ? 4 : 3);
        });
    }

    void Show(int pattern)
    {
        if (pattern == 0) lamps!.Fill(step, step, step);
        else if (pattern == 1) lamps!.Chase(step);
        else if (pattern == 2 && alternates) lamps!.Alternate(AlternatingStep);
        else lamps!.Set(false);
    }
}
