namespace Wrenfold.Custom.Airport;

/// <summary>Follows a door of frames on the same object: the last frame is the open door.</summary>
public abstract class DoorFollower : WFBehaviour
{
    protected override void Started()
    {
        Taps.Hear(this, Object.First<IInput>(), () => Run(Follow()));
        Set(IsOpen);
    }

    bool IsOpen => Object.First<WFEClickObjectAnimation>() is { objects: [.., var last] } && last is { Active: true };

    /// <summary>The door needs a step of its own first.</summary>
    Steps Follow()
    {
        yield return Object.First<WFEClickObjectAnimation>()?.frameSpeed ?? 0;
        yield return Wait.Frame;
        Set(IsOpen);
    }

    private protected abstract void Set(bool open);
}
