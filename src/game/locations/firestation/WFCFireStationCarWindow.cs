namespace Wrenfold.Custom.FireStation;

/// <summary>The window in a door. A tap on its crank winds it down, and up again.</summary>
public sealed class WFCFireStationCarWindow : WFBehaviour
{
    const float Time = 0.65f, Down = -0.8f;

    /// <summary>What is touched while the door is shut, and while it is open.</summary>
    const float ShutWidth = 1.93f, OpenWidth = 1.1f, OpenOffset = -0.4f;

    /// <summary>The pane while the door is shut, and while it is open.</summary>
    public Sprite? closedDoor, openedDoor;
    public SoundClip? windowSound;

    [Stored] bool isDown;

    protected override void Started()
    {
        if (Object.FirstBelow<SpriteDisplay>() is not { } glass || !Fill<WFClickableObject>(out var crank)) return;
        var sound = new OwnedSound(this, windowSound);
        // It sinks into the door.
        if (glass.Object.First<SortGroup>() is { } group && closedDoor.Live() is { } shape) group.Window = ClipWindow.Within(Transform, shape);
        var pane = new TwoPlaces(this, isDown, Time, turned: down => isDown = down, reached: _ => sound.Stop()).Slide(glass.Transform, Vector2.Zero, new Vector2(0, Down)).Locks(crank.EventCollider);
        Taps.Hear(this, crank, () =>
        {
            sound.Play();
            pane.Toggle();
        });
        new StateGate(this).Follow(Transform.Parent?.Object.First<WFEClickObjectAnimation>()).Then(isOpen =>
        {
            glass.Sprite = isOpen ? openedDoor : closedDoor;
            if (crank.EventCollider is not BoxCollider touched) return;
            touched.Size = touched.Size with { X = isOpen ? OpenWidth : ShutWidth };
            touched.Offset = touched.Offset with { X = isOpen ? OpenOffset : 0 };
        });
    }
}
