namespace Wrenfold.Custom.Airport;

/// <summary>
/// The lock of a toilet door, with a lamp for free and one for taken. It locks by itself when the door is shut on somebody
/// who sits there, a tap turns it while the door is shut, and an open door is never locked.
/// </summary>
public sealed class WFCAirportToiletOccupied : TapReaction
{
    public RComponent doorClickable = new();

    /// <summary>Where somebody sits on the toilet, and on its lid.</summary>
    public WFSocket? toiletSeatOpen, toiletSeatClosed;
    public RObject occupiedIcon = new(), freeIcon = new();

    /// <summary>The door is.</summary>
    public bool isOpen;
    public bool locked;
    public SoundClip? lockUnlockSound;

    /// <summary>What the lock looks like when it is locked.</summary>
    public SceneObject? bolt;

    readonly WorkLock untouchable;

    public WFCAirportToiletOccupied() => untouchable = new(this);

    bool IsTaken => toiletSeatOpen.Live() is { Count: > 0 } || toiletSeatClosed.Live() is { Count: > 0 };

    protected override void Started()
    {
        ShowDoor();
        RefWait.When(this, Join, doorClickable, occupiedIcon, freeIcon);
    }

    void Join()
    {
        Taps.Hear(this, doorClickable.GetTarget<WFClickableObject>(), SetIcons);
        Show();
    }

    void SetIcons()
    {
        isOpen = !isOpen;
        ShowDoor();
        Lock(!isOpen && IsTaken);
    }

    protected override void Tapped(Vector2 position)
    {
        if (!isOpen) Lock(!locked);
    }

    void Lock(bool on)
    {
        if (on != locked) WFSoundManager.Instance?.Play(lockUnlockSound, is3D: true, target: Transform);
        locked = on;
        Show();
    }

    void Show()
    {
        Light(occupiedIcon, locked ? new(1, 0, 0) : Color.White);
        Light(freeIcon, locked ? Color.White : new(0, 1, 0));
        if (bolt.Live() is { } shown) shown.Active = locked;
    }

    static void Light(RObject icon, Color color)
    {
        if (icon.Target?.First<SpriteDisplay>() is { } lamp) lamp.Color = color;
    }

    /// <summary>The lock of an open door is out of reach.</summary>
    void ShowDoor()
    {
        untouchable.Release();
        if (isOpen) untouchable.Take(Object.First<WFClickableObject>());
    }
}
