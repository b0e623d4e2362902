namespace Wrenfold.Core;

public partial class WFDraggableObject
{
    /// <summary>
    /// Somebody closes the game with it in the hand: it is put down right where it is or into the place below, silently, and neither
    /// eaten nor thrown away.
    /// </summary>
    void PutDownForSave(Vector2 position)
    {
        var surface = StandOnSurface();
        PutOn(surface);
        if (!Object.IsShown) return;
        if (CurrentSocketParent is { socketTag.name: TrashCan } bin) OnOverSocketExit?.Invoke(this, bin);
        else if (GoIntoSocket(position))
        {
            WFSocket.EndArrival(this);
            return;
        }
        LeaveSocket(position);
        if (!IsTaken) PutDown(surface);
        EndRelease(position);
    }

    void PutDown(WFPlacementCollider? surface)
    {
        if (surface != null && !StaysOn(surface)) return;
        PutOn(surface);
        if (Physics.Kinematic) return;
        IgnoreTriggerWhenNotDroppedOnGround = true;
        if (surface != null && hasMovedOn) StepOnto(surface);
        Fall();
    }
}
