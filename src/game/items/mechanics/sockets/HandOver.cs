namespace Wrenfold.Custom;

/// <summary>From one socket into another, which alone would leave the first one full for ever.</summary>
static class HandOver
{
    public static void Move(WFDraggableObject thing, WFSocket to)
    {
        if (thing.Object.Parent?.First<WFSocket>() is { } from) from.Remove(thing);
        to.Receive(thing);
    }
}
