namespace Wrenfold.Custom.Beach;

/// <summary>A board with a sail, and room for one.</summary>
public sealed class WFCWindsurfBoard : PulledVessel
{
    /// <summary>The finger has let go of it.</summary>
    [Unsaved] public Action? OnRelease;

    protected override void PointerUp(object sender, Vector2 position)
    {
        base.PointerUp(sender, position);
        OnRelease?.Invoke();
    }
}
