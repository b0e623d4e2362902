namespace Wrenfold.Custom;

/// <summary>A pane that a press slides down, and the next one up again.</summary>
public sealed class WFCPreschoolBusWindow : TapReaction
{
    const float Way = 1, Time = 0.8f;

    public bool opened;
    TwoPlaces? pane;

    public bool inMotion => pane is { IsMoving: true };

    protected override void Started() => pane = new TwoPlaces(this, opened, Time, Ease.OutCubic, isOpen => opened = isOpen).SlideBy(Transform, new(0, -Way));

    protected override void Tapped(Vector2 position)
    {
        if (!inMotion) pane!.Toggle();
    }
}
