namespace Wrenfold.Custom;

/// <summary>Where cars are brought home: a moment later they roll to their places on the line. One that stayed would be out of sight and reach for good.</summary>
public sealed class WFCDaycareTrainPos : WFResponse
{
    const float Pause = 0.5f;

    static readonly Vector2 home = new(277.35f, 1.35f);

    /// <summary>The line.</summary>
    public SceneObject? trainsocket;

    protected override void OnReceivedObject(object sender, WFDraggableObject toy) => CallLater(nameof(SendHome), Pause);

    public void SendHome()
    {
        if (trainsocket.Live() is not { } line || GetObject<WFSocket>() is not { FirstChild: { } car } depot) return;
        depot.DiscardAll();
        car.WorldPosition = home;
        if (line.First<WFSocket>()?.Receive(car) != true) WFUtilities.SetParent(car.Object, line);
    }
}
