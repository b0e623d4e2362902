namespace Wrenfold.Core;

/// <summary>
/// Tells its owner when the camera comes to its rooms and when it leaves them: once for each true change.
/// <code>_ = new InRoom(this, shows => humming.Set(shows));</code>
/// </summary>
public sealed class InRoom
{
    readonly Predicate<string> isMine;
    readonly Action<bool> changed;

    /// <param name="isMine">Whether a room of this name counts.</param>
    /// <param name="changed">Called with whether one of them shows.</param>
    public InRoom(Behaviour owner, Predicate<string> isMine, Action<bool> changed)
    {
        (this.isMine, this.changed) = (isMine, changed);
        if (WFCameraManager.Instance is not { } cameras) return;
        cameras.onRoomChanged += RoomChanged;
        owner.AtEnd(Leave);
        if (cameras.currentRoom != null) RoomChanged(cameras.currentRoom);
    }

    /// <summary>For the room in which the owner stands.</summary>
    public InRoom(Behaviour owner, Action<bool>? changed = null) : this(owner, RoomOf(owner), changed ?? (static _ => { })) { }

    public bool Shows { get; private set; }

    /// <summary>Whether the child is where a thing stands. Whoever has gone elsewhere meanwhile is not fetched by it.</summary>
    public static bool IsWatched(Component thing) => thing.Object.FirstAbove<WFRoom>()?.IsInThisRoom() == true;

    /// <summary>Hears of no more changes. At the owner's end that comes by itself.</summary>
    public void Leave()
    {
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomChanged -= RoomChanged;
    }

    static Predicate<string> RoomOf(Behaviour owner)
    {
        var own = owner.Object.FirstAbove<WFRoom>()?.RoomTag?.RoomName;
        return room => room == own;
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations info)
    {
        var shows = isMine(info.RoomName);
        if (shows == Shows) return;
        Shows = shows;
        changed(shows);
    }
}
