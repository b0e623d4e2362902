namespace Wrenfold.Custom.Hotel;

/// <summary>Whatever comes to a place that puts things onto its line stands on it, also when it lies on its side.</summary>
public sealed class WFCSetSocketYPositions : WFBehaviour
{
    [Unsaved] public WFSocket[] sockets = [];

    protected override void Started()
    {
        sockets = [.. Scenes.All<WFSocket>(inactiveToo: true)];
        foreach (var socket in sockets)
        {
            if (socket is not { MoveAnimation: false, GoToAnchorY: true, CalcFromBase: true }) continue;
            Sockets.Hear(this, socket, HandleRecieve);
        }
    }

    static void HandleRecieve(object sender, WFDraggableObject thing) => thing.LocalPositionY = Footing.Of(thing);
}
