using Wrenfold.Custom.Home;

namespace Wrenfold.Custom;

/// <summary>A trampoline to carry about. Whoever bounces on it stays behind.</summary>
public sealed class WFCDanceSchoolTrampoline : WFInteractive
{
    /// <summary>Its surface.</summary>
    public WFPlacementCollider? col;

    protected override void Started() => SaveCare.Of(this).Settle(() => Object.First<WFCHomeJump>()?.ComeToRest());

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Object.First<WFCHomeJump>()?.LetAllGo();
        col.Live()?.DisableCollider();
    }

    protected override void OnPointerUp(object sender, Vector2 position) => col.Live()?.EnableCollider();
}
