namespace Wrenfold.Custom.Airport;

/// <summary>One handle, which turns by itself.</summary>
public sealed class WFCAirportPilotHandle : PilotHandle
{
    private protected override ReadOnlySpan<SceneObject?> Handles => new SceneObject?[] { Object };
}
