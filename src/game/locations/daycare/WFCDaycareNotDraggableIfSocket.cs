namespace Wrenfold.Custom;

/// <summary>Nobody carries it away while it holds somebody.</summary>
public sealed class WFCDaycareNotDraggableIfSocket : WFResponse
{
    /// <summary>Where a finger takes it.</summary>
    public BoxCollider? bc2d;

    protected override void Started() => LockWhileTaken.Of(this, bc2d, GetObject<WFSocket>());
}
