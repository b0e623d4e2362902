namespace Wrenfold.Custom;

/// <summary>Lets the socket beside it take people of one size alone: a cot is for babies.</summary>
public sealed class WFCHomeReceiveThat : WFBehaviour
{
    public CharacterBodyType characterType;

    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) SocketFilter.Refuse(this, socket, MyIgnore);
    }

    bool MyIgnore(WFDraggableObject draggable) => draggable.Object.First<WFECharacterController>() is not { } person || person.bodyType != characterType;
}
