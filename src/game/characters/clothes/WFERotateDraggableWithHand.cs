/*
 * Turns a held thing to the angle of its hand socket, less a fixed tilt while the holder sits.
 * Landing in a right hand subscribes to the holder's state changes, and LetGo ends that on
 * removal.
 */
namespace Wrenfold.Extensions;

/// <summary>A thing in a right hand that tilts when its owner sits down.</summary>
public sealed class WFERotateDraggableWithHand : WFInteractive
{
    const float SittingTilt = 67.8f;

    WFECharacterController? character;

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharRightHand)) return;
        LetGo();
        if (socket.Object.FirstAbove<WFECharacterController>() is { } person)
        {
            character = person;
            person.OnStateChanged += OnStateChanged;
            // The event tells only of later changes, so the present state is applied here once.
            OnStateChanged(person.charState);
        }
        else if (socket.Object.FirstAbove<WFECharacterMannequin>() is { outfitState: WFEClothing.ClothStateType.Sitting }) OnStateChanged(CharState.Sitting);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => LetGo();

    protected override void Removed()
    {
        LetGo();
        base.Removed();
    }

    void OnStateChanged(CharState state)
    {
        // Reckoned from the socket's angle each time, so tilts do not add up: at 90, sitting gives
        // 22.2 and any other state 90.
        if (GetObject<WFDraggableObject>()?.CurrentSocketTag is { } place) LocalRotation = place.rotate - (state == CharState.Sitting ? SittingTilt : 0);
    }

    void LetGo()
    {
        if (character.Live() is { } person) person.OnStateChanged -= OnStateChanged;
        character = null;
    }
}
