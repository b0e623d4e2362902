using Wrenfold.Custom.Home;

namespace Wrenfold.Custom;

/// <summary>Whatever is on the trampoline stays behind when it is carried away.</summary>
public sealed class WFCDaycareDropFromTrampoline : WFInteractive
{
    const float Used = 0.8f;

    /// <summary>Its surface.</summary>
    public WFPlacementCollider? col;

    protected override void Started() => SaveCare.Of(this).Settle(ComeToRest);

    protected override void OnPointerDrag(object sender, Vector2 position)
    {
        if (col.Live() is { Collider.Enabled: true } surface) surface.DisableCollider();
    }

    protected override void OnPointerUp(object sender, Vector2 position) => col.Live()?.EnableCollider();

    /// <summary>Nobody hangs in the air overnight: they stand side by side, and jump on in the morning.</summary>
    void ComeToRest()
    {
        if (Object.First<WFCHomeJump>() is not { } jumping || col.Live() is not { Collider.Bounds: var mat } surface) return;
        var jumpers = jumping.items.FindAll(item => item.Live() is { IsMoving: false } && item.WorldPositionX > mat.Left && item.WorldPositionX < mat.Right);
        jumpers.Sort(static (one, other) => one.WorldPositionX.CompareTo(other.WorldPositionX));
        for (var i = 0; i < jumpers.Count; i++)
        {
            var jumper = jumpers[i];
            jumper.Physics.Velocity = default;
            jumper.WorldPosition = new(surface.WorldPositionX + ((i + 0.5f) / jumpers.Count - 0.5f) * Used * mat.Size.X, jumper.WorldPositionY + surface.WorldPositionY - jumper.Physics.SupportBottom);
        }
    }
}
