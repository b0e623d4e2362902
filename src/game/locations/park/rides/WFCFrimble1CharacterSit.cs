namespace Wrenfold.Custom;

/// <summary>Whoever is on this seat sits there in the morning too, with empty hands if the seat wants that.</summary>
public sealed class WFCFrimble1CharacterSit : WFBehaviour
{
    protected override void Started() => SaveCare.Of(this).Refresh(_ => SitCharacters());

    protected override void SwitchedOn() => SitCharacters();

    void SitCharacters()
    {
        foreach (var rider in Riders.On(Object))
        {
            rider.ChangeToSit();
            Object.First<WFCFrimble1HandDisabler>()?.HandleReceivedItem(rider.DraggableObject);
        }
    }
}
