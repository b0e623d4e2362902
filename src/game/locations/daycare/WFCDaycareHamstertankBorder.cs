namespace Wrenfold.Custom;

/// <summary>The rim of the tank. Whoever or whatever is let go there lands inside.</summary>
public sealed class WFCDaycareHamstertankBorder : WFResponse
{
    static readonly Vector2 inside = new(416, 1.6f);

    public SceneObject? graund;

    protected override void OnReceivedObject(object sender, WFDraggableObject fallen)
    {
        ((WFSocket)sender).RemoveAll();
        fallen.WorldPosition = fallen.Object.First<Creature>() is { } somebody ? StandingRoom.From(inside, somebody) : inside;
        if (graund.Live() is { } straw) WFUtilities.SetParent(fallen.Object, straw);
        fallen.BeginDrop();
        fallen.RollAside();
    }
}
