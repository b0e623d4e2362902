namespace Wrenfold.Custom.Hospital;

/// <summary>A flat balloon in the place beside it stays there until it is full.</summary>
public sealed class WFCBalloonInSocket : WFBehaviour
{
    const float Interval = 0.2f;

    readonly OneRun waiting;

    public WFCBalloonInSocket() => waiting = new(this);

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        foreach (var balloon in socket.DraggablesList) HandleSpawn(socket, balloon);
        Sockets.Hear(this, socket, (_, balloon) => HandleSpawn(socket, balloon));
    }

    void HandleSpawn(WFSocket socket, WFDraggableObject balloon)
    {
        foreach (var machine in balloon.Object.AllBelow<ContentMachine>(inactiveToo: true)) machine.Send("OnTrigger");
        waiting.Start(YWaitSpawn(socket, balloon), WhileRunning.Beside);
    }

    Steps YWaitSpawn(WFSocket socket, WFDraggableObject balloon)
    {
        var hold = new Hold();
        if (balloon.Physics.DraggableCollider is { } touched) hold.Take(touched);
        try
        {
            while (balloon.Live() != null && socket.DraggablesList.Contains(balloon) && balloon.Object.First<WFCHospitalBalloon>() is { IsFlat: true }) yield return Interval;
        }
        finally
        {
            hold.Release();
        }
    }
}
