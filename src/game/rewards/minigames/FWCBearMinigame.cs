namespace Wrenfold.Custom;

/// <summary>Leads to a bear that wants to be washed.</summary>
public sealed class FWCBearMinigame : CloseUpStart
{
    const float FromEdge = 1.5f;

    /// <summary>Stays at the left edge, however wide the view is.</summary>
    public Transform? UI;

    /// <summary>The mud on the bear in the room, and on the one in the tub, which is the same bear.</summary>
    public SpriteDisplay? mud, mudInTub;

    protected override void Frame()
    {
        if (mud.Live() is { } here && mudInTub.Live() is { } there) here.Color = here.Color with { A = there.Color.A };
        if (game.Live() is { Active: true } && WFCameraBounds.Instance is { } view) UI!.Position = new(view.Rect.xMin + FromEdge, view.WorldPositionY, 0);
    }
}
