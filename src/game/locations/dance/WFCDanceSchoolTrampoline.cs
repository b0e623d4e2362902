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

    /// <summary>Right at the front its surface would lie lower than the line of the floor, and whoever falls would land on that, behind it.</summary>
    protected override void OnGroundPlaced(object sender, Collider collider)
    {
        const float clear = 0.1f;
        if (col.Live() is not { Collider.Bounds: var mat }) return;
        foreach (var floor in WFPlacementCollider.placements)
            if (floor is { dynamicOrder: true, Collider: { Works: true, IsTrigger: false, Bounds: var line } } && line.Left < mat.Left && line.Right > mat.Right)
                WorldPositionY += Math.Max(0, line.Top + clear - mat.Top);
    }
}
