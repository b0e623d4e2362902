namespace Wrenfold.Custom.Police;

/// <summary>The window of a car door: it goes down while the door is open.</summary>
public sealed class WFCPoliceCarDoor : WFBehaviour
{
    public SceneObject? window_up, window_down;

    protected override void Started() => new StateGate(this).Follow(Object.First<WFEClickObjectAnimation>()).Then(isOpen =>
    {
        window_up.Live()?.Active = !isOpen;
        window_down.Live()?.Active = isOpen;
    });
}
