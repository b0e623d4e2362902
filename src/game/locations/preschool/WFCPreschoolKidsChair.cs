/*
 * Gives the socket a test that turns away characters whose body type is not Baby, and other things
 * whose name lacks "doll".
 */
namespace Wrenfold.Custom.Preschool;

/// <summary>A chair for babies and dolls.</summary>
public sealed class WFCPreschoolKidsChair : WFBehaviour
{
    const string Doll = "doll";

    protected override void Started()
    {
        if (Fill(out WFSocket? socket)) SocketFilter.Refuse(this, socket, Socket_DraggableIgnoreInterrogations);
    }

    /// <summary>
    /// True means refused; the name test minds case, so "Doll" is refused.
    /// </summary>
    static bool Socket_DraggableIgnoreInterrogations(WFDraggableObject draggable) => draggable.Object.First<WFECharacterController>() is { } somebody
        ? somebody.bodyType != CharacterBodyType.Baby
        : !draggable.Name.Contains(Doll);
}
