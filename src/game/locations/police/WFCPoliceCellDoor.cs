namespace Wrenfold.Custom.Police;

/// <summary>
/// The barred door of the cell. With one of the two keys in its lock a press opens and shuts it. Whoever stands inside stays there
/// when it shuts, and can be taken out through the bars all the same.
/// </summary>
public sealed class WFCPoliceCellDoor : WFBehaviour
{
    const string GroundFloor = "GroundFloorRoom";
    const float Closing = 0.95f, HiddenSize = 0.001f;

    static readonly string[] keys = ["105_others_keys", "105_others_keys_2"];

    /// <summary>Shut, half open and open. The first child of each is the key in its lock.</summary>
    public SceneObject? state0, state1, state2;

    /// <summary>The floor of the cell: while the door is open things can be put there.</summary>
    public WFPlacementCollider? coll;
    public bool isOpened;
    public WFSocket? posterSocket, socket;
    public WFGeneralGameManager.RoomInformations? room;

    readonly OneRun closing;
    StateGate? keyhole;

    public WFCPoliceCellDoor() => closing = new(this);

    EdgeCollider? Floor => coll.Live()?.Object.First<EdgeCollider>();

    protected override void Started()
    {
        if (socket.Live() is not { } hole || !Fill(out WFEClickObjectAnimation? anim) || !Fill(out WFClickableObject? clickable)) return;
        SocketFilter.Refuse(this, hole, static thing => !keys.Contains(thing.Name));
        // Only with a key in the lock the shut door can be pressed.
        new StateGate(this).WhenOpen(state0.Live()?.First<BoxCollider>()).Follow(hole);
        new StateGate(this, anim.IsOpen()).WhenShut(Object.FirstAbove<BoxCollider>()).Follow(anim);
        keyhole = new StateGate(this, !isOpened).WhenOpen(hole);
        if (posterSocket.Live() is { } poster && room?.RoomName == GroundFloor)
        {
            // Whoever has just been locked in cannot hide the way out.
            var isLocked = false;
            FrameEnds.Hear(this, anim, last: _ => isLocked = false, first: _ => isLocked = true);
            SocketFilter.Refuse(this, poster, _ => isLocked);
        }
        Sockets.Hear(this, hole, SocketReceive, Socket_OnRemovedObject);
        Touches.Hear(this, clickable, down: Clickable);
        if (hole.FirstChild.Live() is { } key) SocketReceive(hole, key);
        else ShowKey();
        SaveCare.Of(this).Settle(closing.Stop).Refresh(_ => SetFloor(isOpened));
    }

    void SocketReceive(object sender, WFDraggableObject key)
    {
        key.OnTapped -= TurnKey;
        key.OnTapped += TurnKey;
        Run(KeyInHole(key));
        ShowKey();
    }

    /// <summary>It sinks into the lock, where the door shows it, and a finger still finds it.</summary>
    Steps KeyInHole(WFDraggableObject key)
    {
        key.Sprites.Live()?.Scale = new(HiddenSize);
        yield return Wait.Frame;
        yield return Wait.Frame;
        if (key.Live() == null || key.CurrentSocketParent != socket || key.Object.First<BoxCollider>() is not { } touched) yield break;
        (touched.Offset, touched.Size) = (new(0.06f, -0.28f), new(0.67f, 0.73f));
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject key)
    {
        key.OnTapped -= TurnKey;
        key.Sprites.Live()?.Scale = Vector2.One;
        key.Physics.Refit();
        ShowKey();
    }

    /// <summary>The key lies over the door: a tap on it means the door.</summary>
    void TurnKey(object sender, Vector2 position)
    {
        if (!isOpened) Object.First<WFClickableObject>()?.SimulatePointerDown(position);
    }

    void ShowKey()
    {
        foreach (var state in (ReadOnlySpan<SceneObject?>)[state0, state1, state2])
            if (state.Live()?.Transform.Children is { Count: > 0 } parts) parts[0].Object.Active = socket.Live() is { Count: > 0 };
    }

    /// <summary>The frames have heard the press already: what shows is where the door comes from.</summary>
    void Clickable(object sender, Vector2 position)
    {
        isOpened = state0.Live() is { IsShown: true };
        keyhole!.Set(!isOpened);
        if (!isOpened)
        {
            DisableColl();
            return;
        }
        closing.Stop();
        SetFloor(true);
    }

    /// <summary>Back to the floor of a shut cell.</summary>
    public void DisableColl() => closing.Start(DisableCollider());

    Steps DisableCollider()
    {
        yield return Closing;
        // Whoever was let go at the last moment lands before the floor is gone.
        while (coll.Live()?.Object.AllBelow<WFDraggableObject>().Exists(static thing => thing.IsFalling) == true) yield return Wait.Frame;
        SetFloor(false);
    }

    /// <summary>Nobody falls into a shut cell, and whoever is in it stays where they are.</summary>
    void SetFloor(bool isOpen)
    {
        if (Floor is not { } edge) return;
        if (!isOpen)
        {
            Creature.CallBackTo(coll!.Transform);
            foreach (var thing in coll.Object.AllBelow<WFDraggableObject>()) thing.Physics.Kinematic = true;
        }
        edge.IsTrigger = !isOpen;
    }
}
