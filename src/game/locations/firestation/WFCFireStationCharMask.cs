namespace Wrenfold.Custom.FireStation;

/// <summary>A place in a vehicle where somebody can be given a mask.</summary>
public sealed class WFCFireStationCharMask : WFResponse
{
    protected override void OnReceivedObject(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFECharacterController>()?.socketData.mask.Live()?.Collider is { } face) face.Enabled = true;
    }
}
