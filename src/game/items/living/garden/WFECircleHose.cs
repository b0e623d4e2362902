namespace Wrenfold.Extensions;

/// <summary>A rolled hose. Put onto its tap it unrolls, and there are a tap to turn and a nozzle to hold.</summary>
public sealed class WFECircleHose : WFInteractive
{
    public WFSocketTag hoseTapSocket = new();
    public RComponent hose = new(), click = new();
    public RObject hoseEnd = new();

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (socket.HasTag(hoseTapSocket.socketTag)) WorldPosition = socket.WorldPosition;
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!socket.HasTag(hoseTapSocket.socketTag)) return;
        Show(hose.GetTarget<WFEHose>()?.Object);
        Show(click.GetTarget<WFClickableObject>()?.Object);
        Show(hoseEnd.Target);
        Active = false;
    }

    static void Show(SceneObject? part)
    {
        if (part != null) part.Active = true;
    }
}
