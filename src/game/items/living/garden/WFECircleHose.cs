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
        hose.GetTarget<WFEHose>()?.Active = true;
        click.GetTarget<WFClickableObject>()?.Active = true;
        hoseEnd.Target?.Active = true;
        Active = false;
    }
}
