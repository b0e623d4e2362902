using System.Globalization;

namespace Wrenfold.Custom;

/// <summary>Moves the seats of a ride to other parts of it, as its clip asks, and has everybody on them sit.</summary>
public sealed class WFCFrimble1SocketPositioning : WFBehaviour
{
    readonly record struct DefaultState(Transform? parent, Vector3 position, Vector3 angles);

    public WFSocket[] sockets = [];
    public Transform[] possibleParents = [];

    /// <summary>Each morning they are where they were at first.</summary>
    public bool resetOnLoad;

    readonly Dictionary<WFSocket, DefaultState> defaultStates = [];

    protected override void Started()
    {
        if (!resetOnLoad) return;
        foreach (var socket in sockets)
            if (socket.Live() != null) defaultStates.TryAdd(socket, new(socket.Transform.Parent, socket.Transform.LocalPosition, socket.Transform.LocalAngles));
        // Before a save as well, or the next day would take for its first what a ride had left.
        SaveCare.Of(this).Settle(ResetToDefault).Refresh(_ => ResetToDefault());
    }

    public void ResetToDefault()
    {
        foreach (var (socket, state) in defaultStates)
        {
            SetSocketPosition(socket, state.parent, state.position);
            if (socket.Live() != null) socket.Transform.LocalAngles = state.angles;
        }
    }

    public void SetSocketPosition(WFSocket socket, Transform? parent, Vector3 position)
    {
        if (socket.Live() == null) return;
        socket.Transform.Put(parent.Live());
        socket.Transform.LocalPosition = position;
    }

    /// <param name="text">The number of the socket, that of its new parent, x, y and z, with spaces between them.</param>
    public void SetSocketPosition(string text)
    {
        if (text.Split(' ') is not [var socket, var parent, var x, var y, var z]) return;
        if (!int.TryParse(socket, NumberStyles.Integer, CultureInfo.InvariantCulture, out var moved) || moved < 0 || moved >= sockets.Length) return;
        if (!int.TryParse(parent, NumberStyles.Integer, CultureInfo.InvariantCulture, out var to) || to < 0 || to >= possibleParents.Length) return;
        if (Read(x) is { } right && Read(y) is { } up && Read(z) is { } depth) SetSocketPosition(sockets[moved], possibleParents[to], new(right, up, depth));
    }

    static float? Read(string number) => float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : null;

    public void SitCharactersInSocket(WFSocket socket)
    {
        if (socket.Live() != null) Riders.Sit(socket.Object);
    }

    public void SitCharactersInAllSocket()
    {
        foreach (var socket in sockets)
            if (socket.Live() != null)
                foreach (var held in socket.DraggablesList)
                    if (held.Object.First<WFECharacterController>() is { } rider && !rider.IsInMenu()) rider.ChangeToSit();
    }

    public void SitCharactersInSocketByIndex(int index)
    {
        if (index >= 0 && index < sockets.Length) SitCharactersInSocket(sockets[index]);
    }
}
