namespace Wrenfold.Extensions;

/// <summary>Points from the hand that holds it to the mouth, whatever its holder does.</summary>
public sealed class WFEFlute : WFInteractive
{
    /// <summary>How far it leans to the right as it is drawn, in degrees.</summary>
    public float lean;

    protected override void Started()
    {
        if (Object.FirstAbove<WFSocket>() is { } socket) Hold(socket);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket) => Hold(socket);

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => StopAll();

    void Hold(WFSocket socket)
    {
        StopAll();
        if (Wearer.Holding(socket).Character is { } character) Run(RotateFlute(character, socket));
    }

    Steps RotateFlute(WFECharacterController character, WFSocket socket)
    {
        while (character.Live()?.socketData.mouth.Live() is { } mouth && socket.Live() != null)
        {
            // Seen from the hand: whoever rides to the other side is mirrored.
            var way = socket.Transform.ToLocal(mouth.WorldPosition3).Flat();
            LocalRotation = Maths.AngleOf(way) - 90 + lean;
            yield return Wait.Frame;
        }
    }
}
