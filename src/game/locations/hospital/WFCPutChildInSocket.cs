namespace Wrenfold.Custom.Hospital;

/// <summary>Whatever hangs in the socket beside it when a day begins hangs at the angle at which it rests.</summary>
public sealed class WFCPutChildInSocket : WFBehaviour
{
    /// <summary>Kept for saves.</summary>
    public bool rotZero;

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        foreach (var thing in socket.DraggablesList)
            if (thing.ContainsSocketTag(socket.socketTag) is { } own) thing.LocalRotation = own.rotate + thing.defaultRotation;
    }
}
