/*
 * Entered subscribes to the thing's hold event and finishes, yet Compare goes on answering each
 * hold with one of three events until Left unsubscribes.
 */
namespace Wrenfold.Core;

/// <summary>Tells its machine how far a held thing lags behind the finger, compared with a distance.</summary>
public sealed class DraggableDistanceFromPointer : MachineAction
{
    public ObjectVariable? draggable;
    public NumberVariable? distance;
    [SentEvent] public string bigger = "", smaller = "", equal = "";
    /// <summary>
    /// Remembered so that Left unsubscribes from the same thing, even if the variable has changed
    /// meanwhile.
    /// </summary>
    WFDraggableObject? watched;

    protected override void Entered()
    {
        if (Linked(draggable)?.Part(typeof(WFDraggableObject)) is WFDraggableObject found)
        {
            watched = found;
            found.OnPointerHold += Compare;
        }
        Finish();
    }

    protected override void Left()
    {
        if (watched.Live() is { } left) left.OnPointerHold -= Compare;
        watched = null;
    }

    void Compare(object sender, Vector2 position)
    {
        // With a distance of 2, a gap of 3 sends bigger; an unlinked distance counts as 0.
        var order = Vector2.Distance(((WFDraggableObject)sender).WorldPosition, position).CompareTo(Linked(distance)?.Value ?? 0);
        var answer = order > 0 ? bigger : order < 0 ? smaller : equal;
        if (answer.Length > 0) Machine.Send(answer);
    }
}
