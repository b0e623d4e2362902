/*
 * Makes its socket refuse whatever is not a character with the body type Baby.
 */
namespace Wrenfold.Custom;

/// <summary>A seat for the smallest.</summary>
public sealed class WFCApartmentToddlerSittingPosition : WFResponse
{
    protected override void Created()
    {
        base.Created();
        if (Fill<WFSocket>(out var sock)) SocketFilter.Refuse(this, sock, IgnoreDraggable);
    }

    /// <summary>
    /// The negated pattern also matches null, so a thing without a controller is refused as well.
    /// </summary>
    static bool IgnoreDraggable(WFDraggableObject thing) => thing.Object.First<WFECharacterController>() is not { bodyType: CharacterBodyType.Baby };
}
