namespace Wrenfold.Custom;

/// <summary>The blackboard of the classroom.</summary>
public sealed class WFCPreschoolBlackboard : WFEBlackboard
{
    /// <summary>Ends the stroke as if the finger had lifted.</summary>
    public void SimulatePointerUp(object sender, Vector2 position) => OnPointerUp(sender, position);
}
