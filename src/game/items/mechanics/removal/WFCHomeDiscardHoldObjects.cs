namespace Wrenfold.Custom;

/// <summary>A press on it, and every finger drops what it holds.</summary>
public sealed class WFCHomeDiscardHoldObjects : WFInteractive
{
    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        WFCameraManager.Instance?.DropAllObjects();
    }
}
