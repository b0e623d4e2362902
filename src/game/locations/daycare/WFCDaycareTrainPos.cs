namespace Wrenfold.Custom;

/// <summary>Where the locomotive is brought home: it rolls to its place on the line. Everything else stays.</summary>
public sealed class WFCDaycareTrainPos : WFResponse
{
    static readonly Vector2 home = new(277.35f, 1.35f);

    /// <summary>The line.</summary>
    public SceneObject? trainsocket;

    protected override void OnReceivedObject(object sender, WFDraggableObject toy)
    {
        if (toy.Name != "train_1" || trainsocket.Live() is not { } line) return;
        ((WFSocket)sender).DiscardAll();
        toy.WorldPosition = home;
        if (line.First<WFSocket>()?.Receive(toy) != true) WFUtilities.SetParent(toy.Object, line);
    }
}
