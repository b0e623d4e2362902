/*
 * Lulls a character shortly after the bed's socket receives it and gets it up on removal, with one
 * run holding the pending sleep.
 */
namespace Wrenfold.Custom.Preschool;

/// <summary>Whoever is laid into this bed falls asleep, and is awake when taken out.</summary>
public sealed class WFCPreschoolBedFixer : WFBehaviour
{
    internal const float FallsAsleepAfter = 0.1f;

    readonly OneRun falling;

    public WFCPreschoolBedFixer() => falling = new(this);

    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), Socket_OnReceivedObject, Socket_OnRemovedObject);

    public void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFECharacterController>() is { } character) falling.Start(Sleep(character));
    }

    public void Socket_OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        // Stopped first, or somebody taken out within the delay would still be lulled outside the
        // bed.
        falling.Stop();
        draggable.Object.First<WFECharacterController>()?.GetUp();
    }

    static Steps Sleep(WFECharacterController character)
    {
        yield return FallsAsleepAfter;
        // The character may have gone during the wait.
        if (character.Live() != null) character.Lull();
    }
}
