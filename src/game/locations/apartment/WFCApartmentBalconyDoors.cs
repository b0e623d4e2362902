namespace Wrenfold.Custom;

/// <summary>Two wings that slide apart and together. Whoever stands behind them is reached only while they are open.</summary>
public sealed class WFCApartmentBalconyDoors : WFBehaviour
{
    const float SlideTime = 2;

    /// <summary>Before and behind the place between them.</summary>
    const int OrderShut = 100, OrderOpen = 4;

    static readonly Vector2 leftShut = new(0.103f, -0.42f), rightShut = new(2.01f, -0.42f), leftOpen = new(-1.68f, -0.42f), rightOpen = new(3.79f, -0.42f);

    /// <summary>The place behind them.</summary>
    public RComponent socketBoxCollider = new();
    public SceneObject? leftDoor, rightDoor;
    public SoundClip? openSound, closeSound;
    public bool isOpen;

    OwnedSound? openContr, closeContr;

    protected override void Started()
    {
        (openContr, closeContr) = (new(this, openSound), new(this, closeSound));
        var gate = new StateGate(this, isOpen);
        var doors = new TwoPlaces(this, isOpen, SlideTime, Ease.InOutSine, turned: open =>
        {
            gate.Set(isOpen = open);
            Sort();
            openContr.Set(open);
            closeContr.Set(!open);
        }).Slide(leftDoor.Live()?.Transform, leftShut, leftOpen).Slide(rightDoor.Live()?.Transform, rightShut, rightOpen);
        Taps.Hear(this, Object.First<WFClickableObject>(), doors.Toggle);
        Sort();
        RefWait.When(this, () => gate.WhenOpen(socketBoxCollider.GetTarget<WFSocket>()), socketBoxCollider);
    }

    /// <summary>A finger finds whoever stands in the open doors.</summary>
    void Sort()
    {
        if (Object.First<SortGroup>() is { } group) group.SortingOrder = isOpen ? OrderOpen : OrderShut;
    }
}
