namespace Wrenfold.Custom.Airport;

/// <summary>Shows something while a door is open.</summary>
public sealed class WFCAirportActivateWhileOpenADoor : WFBehaviour
{
    public SceneObject? whatToDeactivate;

    protected override void Started() => new StateGate(this).Follow(Object.First<WFEClickObjectAnimation>()).Then(open => whatToDeactivate.Live()?.Active = open);
}
