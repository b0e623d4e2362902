namespace Wrenfold.Custom.Wedding;

/// <summary>Devices with little memory do without the mirrors.</summary>
public sealed class WFCWeddingMirrorLowEndDevice : WFBehaviour
{
    const int TooLittle = 599;

    public SceneObject? leftMirror, rightMirror;

    protected override void Started()
    {
        if (Device.Facts.MemoryMb > TooLittle) return;
        leftMirror.Live()?.Remove();
        rightMirror.Live()?.Remove();
    }
}
