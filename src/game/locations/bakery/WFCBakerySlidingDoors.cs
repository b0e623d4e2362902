namespace Wrenfold.Custom;

/// <summary>Two leaves that slide apart when a finger lets go of them, and together at the next touch.</summary>
public sealed class WFCBakerySlidingDoors : WFBehaviour
{
    const float Closed = -0.15f, OpenTime = 0.9f, CloseTime = 0.7f;

    /// <summary>Shut, they lie before whoever stands in the doorway; open, a finger finds that one first.</summary>
    const int ShutOrder = 20, OpenOrder = 1;

    public SceneObject? leftDoor, rightDoor;
    public SoundClip? openSound, closeSound;

    /// <summary>How far each leaf goes.</summary>
    public float slideAmount = 1;
    public bool isOpen;

    WFClickableObject? clickable;
    readonly WorkLock touch;

    public WFCBakerySlidingDoors() => touch = new(this);

    protected override void Started()
    {
        clickable = Object.First<WFClickableObject>();
        Taps.Hear(this, clickable, HandleDoorSlide, TapMoment.Release);
        SaveCare.Of(this).Settle(AfterLoad).Refresh(_ => AfterLoad());
    }

    void AfterLoad() => SetDoors(isOpen);

    void HandleDoorSlide()
    {
        isOpen = !isOpen;
        clickable!.SortingOrder = ShutOrder;
        touch.Take([.. Object.AllBelow<BoxCollider>()]);
        WFSoundManager.Instance?.Play(isOpen ? openSound : closeSound);
        var (way, time) = isOpen ? (slideAmount, OpenTime) : (-slideAmount, CloseTime);
        AnimateDoor(leftDoor, -way, time, false);
        AnimateDoor(rightDoor, way, time, true);
    }

    void AnimateDoor(SceneObject? leaf, float amount, float time, bool onComplete)
    {
        if (leaf.Live() is { } door) Glide.LocalPlace(this, door, door.Transform.LocalPosition.Flat() + new Vector2(amount, 0), time, Ease.Linear, onComplete ? EnableDoors : null);
    }

    void EnableDoors()
    {
        touch.Release();
        clickable!.SortingOrder = isOpen ? OpenOrder : ShutOrder;
    }

    /// <summary>Open or closed at once.</summary>
    public void SetDoors(bool state)
    {
        Glide.Stop(this);
        Put(leftDoor, state ? Closed - slideAmount : Closed);
        Put(rightDoor, state ? Closed + slideAmount : Closed);
        EnableDoors();

        static void Put(SceneObject? leaf, float x)
        {
            if (leaf.Live() is { } door) door.Transform.LocalPosition = new(x, door.Transform.LocalPosition.Y, 0);
        }
    }
}
