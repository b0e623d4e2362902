namespace Wrenfold.Core;

/// <summary>Makes the thing of the machine stay where it is while a finger holds it, or lets it go along.</summary>
public sealed class StickInPlace : MachineAction
{
    public bool Sticks = true;

    protected override void Entered()
    {
        if (Object.First<WFDraggableObject>() is { } thing) thing.lockPosition = Sticks;
        Finish();
    }
}
