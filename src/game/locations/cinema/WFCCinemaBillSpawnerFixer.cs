/*
 * Turns the sprites of each bill from the click spawner to a fixed local angle; a bill without
 * sprites stays as it is.
 */
namespace Wrenfold.Custom.Cinema;

/// <summary>Its banknotes come out aslant.</summary>
public sealed class WFCCinemaBillSpawnerFixer : WFBehaviour
{
    const float Angle = 27;

    protected override void Started() => HandOut.Of(this, Object.First<WFClickSpawner>())?.OnOut(static bill =>
    {
        if (bill.Sprites is { } look) look.LocalRotation = Angle;
    });
}
