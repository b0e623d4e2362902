namespace Wrenfold.Custom;

/// <summary>
/// Carries people from one floor to the other, each on a step of their own, and the camera goes along. Empty steps wait on
/// the floor that shows.
/// </summary>
public sealed class WFCMallEscalator : WFBehaviour
{
    /// <summary>The share of the way off the step that is walked in a frame.</summary>
    const float Stride = 0.05f;

    public WFSocket[] sockets = [];

    /// <summary>All of the stairs: whoever is put there gets on at the foot.</summary>
    public WFSocket? flight;

    /// <summary>The order of a step on each floor.</summary>
    public int sortingOrderBot, sortingOrderTop;

    /// <summary>The share of a flight in a frame.</summary>
    public float speed = 0.015f;

    /// <summary>How far people walk when they get off; to the left, if negative.</summary>
    public float moveAwayX;
    public Room bottom = new(), top = new();
    public WFCMallSoundManager[] soundManagers = [];

    readonly Dictionary<WFSocket, (Routine Run, WFRoomNavigator Navigator)> routines = [];

    static WFGeneralGameManager.RoomInformations? ShownRoom => WFCameraManager.Instance?.currentRoom;

    protected override void Started()
    {
        foreach (var step in sockets) Sockets.Hear(this, step, Received, Left, discard: Left);
        Sockets.Hear(this, flight, GetOn);
        RoomChange.Hear(this, RoomChanged);
        SaveCare.Of(this).Settle(BeforeSave).Refresh(_ => OnAfterLoad());
    }

    void GetOn(object sender, WFDraggableObject draggable)
    {
        if (Array.Find(sockets, static step => step.Count == 0) is { } free) HandOver.Move(draggable, free);
        else flight!.DiscardAll();
    }

    void Received(object sender, WFDraggableObject draggable)
    {
        if (sender is not WFSocket step || !draggable.Fill<WFECharacterController>(out var rider)) return;
        PlaySoundManagers();
        Play(step, rider);
    }

    void Left(object sender, WFDraggableObject draggable)
    {
        if (sender is not WFSocket step) return;
        if (IsAllSocketEmpty()) StopSoundManagers();
        Stop(step);
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        foreach (var step in sockets)
            if (step.Count == 0) SetSocketPosition(step, room);
    }

    void OnAfterLoad()
    {
        StopSoundManagers();
        if (ShownRoom is { } room) RoomChanged(room);
    }

    /// <summary>Nobody spends the night on the way: riders get off where they are.</summary>
    void BeforeSave()
    {
        foreach (var step in sockets) RemoveAll(step);
    }

    public bool IsAllSocketEmpty() => Array.TrueForAll(sockets, static step => step.Count == 0);

    public void PlaySoundManagers()
    {
        foreach (var sound in soundManagers) sound.Play(0);
    }

    public void StopSoundManagers()
    {
        foreach (var sound in soundManagers) sound.Stop(0);
    }

    /// <summary>Begins a ride away from the floor that shows; elsewhere there is none.</summary>
    public void Play(WFSocket step, WFECharacterController rider)
    {
        var isUp = bottom.IsCalled(ShownRoom);
        if (!isUp && !top.IsCalled(ShownRoom)) return;
        var (from, to) = isUp ? (bottom, top) : (top, bottom);
        if (from.navigator is not { } navigator) return;
        routines[step] = (Run(Move(step, rider, from, to, navigator)), navigator);
        Room.lastNavigator = navigator;
    }

    /// <summary>Ends the ride on a step, if there is one, and the step waits for the next.</summary>
    public void Stop(WFSocket step)
    {
        if (routines.Remove(step, out var ride)) ride.Run.Stop();
        Room.lastNavigator = routines.Count > 0 ? routines.Values.Last().Navigator : null;
        SetSocketPosition(step, ShownRoom);
    }

    public void SetSocketPosition(WFSocket step, WFGeneralGameManager.RoomInformations? room)
    {
        RemoveAll(step);
        if (bottom.IsCalled(room)) Place(step, bottom, sortingOrderBot);
        else if (top.IsCalled(room)) Place(step, top, sortingOrderTop);
    }

    static void Place(WFSocket step, Room floor, int order)
    {
        step.Transform.Position = floor.start!.Position;
        step.SortingOrder = order;
    }

    /// <summary>Whoever stands on it gets off beside it, and drops to the ground.</summary>
    void RemoveAll(WFSocket step)
    {
        foreach (var held in step.DraggablesList) held.WorldPositionX += moveAwayX;
        step.DiscardAll();
    }

    Steps Move(WFSocket step, WFECharacterController rider, Room from, Room to, WFRoomNavigator navigator)
    {
        yield return Wait.Inner(Fly(step, from.start!, from.teleport!));
        step.SortingOrder = to == top ? sortingOrderTop : sortingOrderBot;
        yield return Wait.Frame;

        if (from.IsCalled(ShownRoom)) navigator.ChangeRoom(true, false);
        yield return Wait.Inner(Fly(step, to.teleport!, to.start!));

        // Whoever is out of view waits in the tray by now, and gets off all the same.
        rider.Live()?.PullOutFromMenu();
        var landing = rider.Live()?.WorldPosition ?? default;
        var goal = rider.Live() != null ? StandingRoom.From(landing + new Vector2(moveAwayX, 0), rider) : default;
        for (var progress = 0f; progress < 1 && rider.Live() != null; progress += Stride)
        {
            rider.WorldPositionX = Maths.Blend(landing.X, goal.X, progress);
            yield return Wait.Frame;
        }
        if (rider.Live() != null) rider.WorldPositionX = goal.X;
        step.DiscardAll();
        // Somebody who is no more leaves without a word.
        if (routines.ContainsKey(step)) Stop(step);
    }

    Steps Fly(WFSocket step, Transform from, Transform to)
    {
        for (var progress = 0f; progress < 1; progress += speed)
        {
            step.Transform.Position = Vector3.Lerp(from.Position, to.Position, progress);
            yield return Wait.Frame;
        }
        step.Transform.Position = to.Position;
    }
}
