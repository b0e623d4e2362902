/*
 * Takes the start button from onOffButton, and lets Join wait through RefWait for the four
 * references passed with it.
 */
namespace Wrenfold.Custom;

/// <summary>The microwave of the galley.</summary>
public sealed class WFCAirportMicrowave : Microwave
{
    public RComponent onOffButton = new();

    private protected override WFClickableObject? StartButton => onOffButton.GetTarget<WFClickableObject>();

    protected override void Started() => RefWait.When(this, Join, onLight, doorClickable, workingAnim, onOffButton);
}
