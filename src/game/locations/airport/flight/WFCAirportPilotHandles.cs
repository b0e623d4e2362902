namespace Wrenfold.Custom.Airport;

/// <summary>The handles of pilot and copilot: whoever turns one turns both.</summary>
public sealed class WFCAirportPilotHandles : PilotHandle
{
    public SceneObject? handle1, handle2;

    SceneObject?[]? both;

    private protected override ReadOnlySpan<SceneObject?> Handles => both ??= [handle1, handle2];
}
