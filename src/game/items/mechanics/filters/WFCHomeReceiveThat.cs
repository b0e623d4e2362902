namespace Wrenfold.Custom;

/// <summary>Lets the socket beside it take people of one size alone: a cot is for babies.</summary>
public sealed class WFCHomeReceiveThat : WFBehaviour
{
    public CharacterBodyType characterType;
    SocketFilter? filter;

    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) filter = SocketFilter.Refuse(this, socket, MyIgnore);
    }

    protected override void Removed() => filter?.Withdraw();

    bool MyIgnore(WFDraggableObject draggable) => draggable.Object.First<WFECharacterController>() is not { } person || person.bodyType != characterType;
}
