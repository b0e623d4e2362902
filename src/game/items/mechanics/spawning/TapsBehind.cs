namespace Wrenfold.Extensions;

/// <summary>What is only tapped goes back into the spawner beside it, and the tap is meant for what that hangs on: a window behind its flowers.</summary>
[Requires(typeof(WFClickSpawner))]
public sealed class TapsBehind : WFBehaviour
{
    WFClickableObject? behind;

    protected override void Started()
    {
        behind = Object.Parent?.FirstAbove<WFClickableObject>();
        if (behind.Live() == null || !Fill<WFClickSpawner>(out var spawner)) return;
        spawner.OnDraggableAdded += Pass;
        AtEnd(() => spawner.OnDraggableAdded -= Pass);
    }

    void Pass(object sender, WFBehaviour thing)
    {
        // Another finger may hold what is behind.
        if (thing is not WFDraggableObject { isFresh: true } || behind.Live() is not { IsPressed: false } window) return;
        window.PointerDown(WorldPosition);
        window.PointerUp(WorldPosition);
    }
}
