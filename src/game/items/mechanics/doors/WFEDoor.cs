namespace Wrenfold.Extensions;

/// <summary>
/// The door of a cupboard, an oven or a car, opened and closed by taps. Its animator has the states "open1" and "close1".
/// With two doors named it is none itself: it has these two move by taps on either.
/// </summary>
public sealed class WFEDoor : WFBehaviour
{
    const string Opens = "open1", Closes = "close1";

    /// <summary>A tap opens it, or closes it. Code that does so raises neither.</summary>
    public event Delegate? onOpening;
    public event Delegate? onClosing;

    /// <summary>What a finger touches: first of the closed door, then of the open one.</summary>
    public Vector2[] size = [], offset = [];

    /// <summary>Others move it, its own taps do not.</summary>
    public bool isControlled;

    /// <summary>A tap on either of the two moves both.</summary>
    public bool doubleOpen;
    public WFEDoor? door1, door2;

    /// <summary>Has each tap first.</summary>
    public WFEDoor? openWhenThis;

    /// <summary>For each tap that does not open it yet.</summary>
    public SoundClip? clickSound;
    public SoundClip? openSound, closeSound;

    /// <summary>How many taps it takes to open.</summary>
    public int clickNum = 1;
    public int curClick;

    /// <summary>The two begin as content says, and later as a child left them.</summary>
    [Stored] bool hasSetDoors;

    WFClickableObject? _cl;
    AnimatorComponent? _anim;

    [Stored] public bool open { get; set; }

    public bool isOpen => open;

    public WFClickableObject? Click => IsPair ? null : _cl.Live() ?? (_cl = Object.First<WFClickableObject>());

    public AnimatorComponent? Anim => IsPair ? null : _anim.Live() ?? (_anim = Object.First<AnimatorComponent>());

    /// <summary>How long the present movement takes.</summary>
    public float CloseTime => Anim?.Current().Length ?? 0;

    bool IsPair => door1.Live() != null && door2.Live() != null;

    bool IsMoving => Anim?.Current() is { Length: > 0, Time: < 1 };

    protected override void Started()
    {
        if (!IsPair)
        {
            Touches.Hear(this, Click, up: HandleClick);
            StandStill();
            return;
        }
        Touches.Hear(this, door1!.Click, up: HandleClickOnFirst);
        Touches.Hear(this, door2!.Click, up: HandleClickOnSecond);
        if (hasSetDoors) return;
        hasSetDoors = true;
        foreach (var door in (ReadOnlySpan<WFEDoor>)[door1, door2])
        {
            door.open = open;
            door.StandStill();
        }
    }

    public void Open(bool sound) => Move(true, sound);

    public void Close(bool sound) => Move(false, sound);

    void Move(bool opens, bool sound)
    {
        open = opens;
        Anim?.Play(opens ? Opens : Closes, 0);
        if (sound) WFSoundManager.Instance?.Play(opens ? openSound : closeSound);
    }

    /// <summary>Whether somebody finds it open: of a pair, its first leaf.</summary>
    internal bool StandsOpen => IsPair ? door1!.StandsOpen : open;

    /// <summary>Opens or closes it, or both leaves, whatever it does at the moment.</summary>
    internal void Turn(bool opens, bool atOnce = false)
    {
        if (IsPair)
        {
            door1!.Turn(opens, atOnce);
            door2!.Turn(opens, atOnce);
            return;
        }
        if (open == opens) return;
        Move(opens, !atOnce);
        if (atOnce) StandStill();
        (opens ? onOpening : onClosing)?.Invoke(this);
    }

    /// <summary>Open or closed, without a movement.</summary>
    void StandStill()
    {
        Anim?.Play(open ? Opens : Closes, 1);
        if (size.Length > 1 && offset.Length > 1) ResetCollider();
    }

    public void HandleClick(object sender, Vector2 position)
    {
        if (isControlled) return;
        openWhenThis.Live()?.HandleClick(sender, position);
        NextState();
    }

    void HandleClickOnFirst(object sender, Vector2 position)
    {
        door1!.NextState();
        if (doubleOpen) door2!.NextState();
    }

    void HandleClickOnSecond(object sender, Vector2 position)
    {
        if (doubleOpen) door1!.NextState();
        door2!.NextState();
    }

    /// <summary>What one tap does. While the door moves it does nothing.</summary>
    public void NextState()
    {
        if (IsMoving) return;
        if (open)
        {
            curClick = 0;
            Close(true);
            onClosing?.Invoke(this);
            return;
        }
        curClick++;
        WFSoundManager.Instance?.Play(clickSound);
        if (curClick < clickNum) return;
        curClick = 0;
        Open(true);
        onOpening?.Invoke(this);
    }

    /// <summary>For an event of its clips: an open door is touched elsewhere.</summary>
    public void ResetCollider()
    {
        if (!Fill<BoxCollider>(out var touched)) return;
        (touched.Offset, touched.Size) = (offset[open ? 1 : 0], size[open ? 1 : 0]);
    }
}
