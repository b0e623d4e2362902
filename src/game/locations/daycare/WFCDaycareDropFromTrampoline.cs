using Wrenfold.Custom.Home;

namespace Wrenfold.Custom;

/// <summary>Whatever is on the trampoline stays behind when it is carried away.</summary>
public sealed class WFCDaycareDropFromTrampoline : WFInteractive
{
    /// <summary>Its surface.</summary>
    public WFPlacementCollider? col;

    protected override void Started() => SaveCare.Of(this).Settle(() => Object.First<WFCHomeJump>()?.ComeToRest());

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (col.Live() is { Collider.Enabled: true } surface) surface.DisableCollider();
    }

    protected override void OnPointerUp(object sender, Vector2 position) => col.Live()?.EnableCollider();
}
