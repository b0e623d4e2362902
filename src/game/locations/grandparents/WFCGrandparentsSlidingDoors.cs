namespace Wrenfold.Custom.Grandparents;

/// <summary>Two doors that slide apart. Shut, they are pressed anywhere; open, by what is still seen of them.</summary>
public sealed class WFCGrandparentsSlidingDoors : WFBehaviour
{
    const float OpenTime = 0.9f, ShutTime = 0.7f;

    public SceneObject? leftDoor, rightDoor;
    public SoundClip? openSound, closeSound;

    /// <summary>How far each door slides.</summary>
    public float slideAmount = 1;
    public bool isOpen;

    /// <summary>Where the doors are when they are shut.</summary>
    public float defaultLeft, defaultRight;

    /// <summary>A board behind them.</summary>
    public RObject REdgeCollider = new();

    /// <summary>What else is behind them.</summary>
    public WFSocket[] places = [];

    protected override void Started()
    {
        if (leftDoor.Live() is not { } left || rightDoor.Live() is not { } right) return;
        var mainCollider = Object.First<Collider>();
        var (leftCollider, rightCollider) = (left.First<Collider>(), right.First<Collider>());
        var gate = new StateGate(this, isOpen).WhenShut(mainCollider).WhenOpen(leftCollider, rightCollider).WhenOpen(places);
        var doors = new TwoPlaces(this, isOpen, OpenTime, shutTime: ShutTime, turned: open =>
        {
            isOpen = open;
            gate.Set(open);
            WFSoundManager.Instance?.Play(open ? openSound : closeSound);
        }).Locks(mainCollider, leftCollider, rightCollider);
        Slide(left, defaultLeft, -slideAmount);
        Slide(right, defaultRight, slideAmount);
        Taps.Hear(this, Object.First<WFClickableObject>(), doors.Toggle);
        RefWait.When(this, () => gate.WhenOpen(REdgeCollider.Target?.First<EdgeCollider>()), REdgeCollider);

        void Slide(SceneObject door, float shut, float way)
        {
            var height = door.Transform.LocalPosition.Y;
            doors.Slide(door.Transform, new(shut, height), new Vector2(shut + way, height));
        }
    }
}
