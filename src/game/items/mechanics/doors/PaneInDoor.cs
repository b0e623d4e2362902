namespace Wrenfold.Extensions;

/// <summary>A pane in something that opens itself, such as a door: a tap slides the pane away, and the next one brings it back.</summary>
public abstract class PaneInDoor : WFBehaviour
{
    const float Time = 0.65f;

    /// <summary>What is touched while the door is shut, and while it is open.</summary>
    const float ShutWidth = 1.93f, OpenWidth = 1.1f, OpenOffset = -0.4f;

    /// <summary>The pane while the door is shut, and while it is open.</summary>
    public Sprite? closedDoor, openedDoor;
    public SoundClip? windowSound;

    /// <summary>It is away from its place.</summary>
    [Stored] protected bool isDown;

    /// <summary>How far it slides.</summary>
    protected abstract float Way { get; }

    /// <summary>The door has opened or shut, or is found like that in the morning.</summary>
    protected virtual void DoorMoved(bool isOpen) { }

    protected override void Started()
    {
        if (Object.FirstBelow<SpriteDisplay>() is not { } glass || !Fill<WFClickableObject>(out var crank)) return;
        var sound = new OwnedSound(this, windowSound);
        // It vanishes in the door.
        if (glass.Object.First<SortGroup>() is { } group && closedDoor.Live() is { } shape) group.Window = ClipWindow.Within(Transform, shape);
        var pane = new TwoPlaces(this, isDown, Time, turned: away => isDown = away, reached: _ => sound.Stop()).Slide(glass.Transform, Vector2.Zero, new Vector2(0, Way)).Locks(crank.EventCollider);
        Taps.Hear(this, crank, () =>
        {
            sound.Play();
            pane.Toggle();
        });
        var door = new StateGate(this);
        // An open door without a pane leaves whoever sits behind it to the fingers.
        if (openedDoor.Live() == null) door.WhenShut(crank.EventCollider);
        door.Follow(Transform.Parent?.Object.First<WFEClickObjectAnimation>()).Then(isOpen =>
        {
            DoorMoved(isOpen);
            glass.Sprite = isOpen ? openedDoor : closedDoor;
            if (crank.EventCollider is not BoxCollider touched) return;
            touched.Size = touched.Size with { X = isOpen ? OpenWidth : ShutWidth };
            touched.Offset = touched.Offset with { X = isOpen ? OpenOffset : 0 };
        });
    }
}
