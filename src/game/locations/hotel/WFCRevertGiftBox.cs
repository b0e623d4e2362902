namespace Wrenfold.Custom.Hotel;

/// <summary>A gift box comes out shut, however it was left.</summary>
public sealed class WFCRevertGiftBox : WFBehaviour
{
    protected override void Started()
    {
        if (Fill<WFConstantSpawner>(out var spawner)) HandOut.Of(this, spawner)?.OnOut(box => box.Object.First<ContentMachine>()?.Send("OnReset"));
        else WFCDebugLogDisplayer.OwnPrinter(Name + " no spawner", this);
    }
}
