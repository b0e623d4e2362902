namespace Wrenfold.Core;

public partial class WFDraggableObject
{
    /// <summary>
    /// Somebody closes the game with it in the hand: it is put down right where it is, silently, and into nothing that would do
    /// something with it.
    /// </summary>
    void PutDownForSave(Vector2 position)
    {
        var surface = StandOnSurface();
        PutOn(surface);
        if (!Object.IsShown) return;
        if (CurrentSocketParent is { } socket && CurrentSocketTag is { onlyDetectHover: false })
        {
            OnOverSocketUp?.Invoke(this, socket);
            OnOverSocketExit?.Invoke(this, socket);
            if (IsTaken)
            {
                FinishRelease(position);
                LeaveSensitive(position);
                LeaveHover();
                return;
            }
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
