namespace Wrenfold.Custom;

/// <summary>What falls through it lands without a sound.</summary>
public sealed class WFCDraggableMuteTrigger : WFBehaviour
{
    protected override void TriggerBegan(Collider other)
    {
        if (other.Object.First<WFDraggableObject>() is { } thing) thing.dropSoundVolume = 0;
    }
}
