/*
 * Counts the characters held over the attraction and plays the interactive state for the first and
 * the default state after the last. Each state starts a cooldown as long as its animation, and
 * both routines wait for that to end before they play, which is why nothing is cut short.
 */
namespace Wrenfold.Custom;

/// <summary>
/// An attraction that welcomes whoever is carried over it, and bids farewell when the last one has gone. It never breaks off
/// what it has begun.
/// </summary>
public sealed class WFCFrimble1DetectCharacter : WFCMallDetectCharacter
{
    public WFCMallAnim? animManager;
    [Unsaved] public bool isOnCd;
    readonly OneRun open, close;

    public WFCFrimble1DetectCharacter() => (open, close) = (new(this), new(this));

    protected override void Socket_OnDraggableDragOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.Object.First<WFECharacterController>() is not { } character) return;
        // Tested before the character is added, so only an arrival at an empty attraction opens
        // it.
        if (characters.Count == 0) open.Start(Open(), WhileRunning.Ignore);
        if (!characters.Contains(character)) characters.Add(character);
    }

    protected override void Socket_OnDraggableExitOverMe(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (draggable.Object.First<WFECharacterController>() is not { } character || !characters.Remove(character)) return;
        if (characters.Count == 0) close.Start(Close(), WhileRunning.Ignore);
    }

    Steps Open()
    {
        while (isOnCd) yield return Wait.Frame;
        animManager.Live()?.PlayInteractiveState();
        CoolDown();
    }

    Steps Close()
    {
        while (isOnCd) yield return Wait.Frame;
        // Someone may have come back during the wait; then the farewell is dropped.
        if (characters.Count > 0) yield break;
        animManager.Live()?.PlayDefaultState();
        CoolDown();
    }

    void CoolDown()
    {
        isOnCd = true;
        // Read after the new state was started, since its length sets the pause; without an
        // animator it is 0.
        CallLater(nameof(ResetCooldown), animManager.Live()?.GetCurrentStateLength() ?? 0);
    }

    void ResetCooldown() => isOnCd = false;
}
