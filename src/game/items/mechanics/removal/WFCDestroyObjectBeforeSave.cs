namespace Wrenfold.Custom;

/// <summary>Lasts until the game is closed: no save keeps it.</summary>
public sealed class WFCDestroyObjectBeforeSave : WFBehaviour
{
    protected override void Started() => WFSharing.onBeforeSave += Delete;

    protected override void Removed() => WFSharing.onBeforeSave -= Delete;

    void Delete()
    {
        WFSharing.onBeforeSave -= Delete;
        Object.Remove();
    }
}
