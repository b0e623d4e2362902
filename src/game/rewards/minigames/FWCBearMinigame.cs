namespace Wrenfold.Custom;

/// <summary>Leads to a bear that wants to be washed.</summary>
public sealed class FWCBearMinigame : CloseUpStart
{
    const float FromEdge = 1.5f;

    /// <summary>Stays at the left edge, however wide the view is.</summary>
    public Transform? UI;

    protected override void Open()
    {
        base.Open();
        var edge = WFCameraManager.Instance!.GameCamera!.ScreenToWorld(new(0, Screen.Height / 2));
        UI!.Position = new(edge.X + FromEdge, edge.Y, 0);
    }
}
