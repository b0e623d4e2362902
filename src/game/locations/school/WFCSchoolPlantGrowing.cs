/*
 * Lets a pot's bed be used only while the pot is in the socket and the lamp is on; changes of
 * either go through SetBed.
 */
namespace Wrenfold.Custom;

/// <summary>A lamp over a place for a pot: only in its light the earth can be dug and sown.</summary>
public sealed class WFCSchoolPlantGrowing : WFBehaviour
{
    public RObject offIndicator = new(), lightray = new();
    public WFSocket? potSocket;
    public bool isOn;

    protected override void Started()
    {
        // A pot that comes takes the lamp's present state; one that leaves is shut off whatever
        // the lamp does.
        var pot = WhileHeld.In(this, potSocket, thing => SetBed(thing, isOn), thing => SetBed(thing, false));
        // Waits for both objects, since the callback uses their targets without a check.
        RefWait.When(this, () => _ = new TapSwitch(this, Object.First<IInput>(), isOn, on =>
        {
            isOn = on;
            lightray.Target!.Active = on;
            offIndicator.Target!.Active = !on;
            SetBed(pot?.Thing.Live(), on);
        }), offIndicator, lightray);
    }

    static void SetBed(WFDraggableObject? pot, bool on)
    {
        if (pot?.Object.FirstBelow<WFESeedHole>(inactiveToo: true) is not { } bed) return;
        if (bed.Fill<BoxCollider>(out var area)) area.Enabled = on;
        foreach (var picture in bed.plantPreview!.Object.AllBelow<SpriteDisplay>(inactiveToo: true)) picture.Enabled = on;
    }
}
