namespace Wrenfold.Custom.Street;

/// <summary>No food is put on a plate as long as that stands in the socket beside this.</summary>
public sealed class WFCStreetPlateInSocketDisabler : WFBehaviour
{
    protected override void Started() => Dishes.CloseIn(this, Object.First<WFSocket>());
}
