namespace Wrenfold.Extensions;

/// <summary>A safe whose lock can be pressed. What opens its door is up to content.</summary>
public sealed class WFESafe : WFBehaviour
{
    const int Presses = 3;

    WFClickableObject? click;
    int clicknum;

    protected override void Started()
    {
        if (Fill(out click)) Touches.Hear(this, click, up: HandleClick);
    }

    void HandleClick(object sender, Vector2 position)
    {
        if (clicknum > Presses) clicknum = 0;
    }
}
