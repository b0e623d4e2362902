namespace Wrenfold.Core;

/// <summary>Holds the rooms of a location and sets its pace.</summary>
public sealed class WFGeneralGameManager : ManagerSingleton<WFGeneralGameManager>
{
    /// <summary>One room: a stretch of the world's x axis with a name.</summary>
    [Record]
    public sealed class RoomInformations
    {
        public string RoomName = "";
        public bool DisableSliderInThisRoom;
        public float leftLimit, rightLimit;

        /// <summary>Where the camera was last in this room.</summary>
        [Unsaved] public float navigator;

        [Unsaved] public WFRoom? room;

        /// <summary>How far along the room a place is, from 0 at its left end to 1.</summary>
        public float ShareOf(float x) => Maths.ShareOf(leftLimit, rightLimit, x);
    }

    const string ResetKey = "RESET";

    public RoomInformations? startRoom;
    public float generateHeartsFirstTime = 60;
    public float generateHeartsTime = 180;
    public RoomInformations[] rooms = [];

    /// <summary>The one in which cars from other places arrive.</summary>
    public RoomInformations? FirstPlayRoom => rooms.Length > 1 ? rooms[1] : null;

    public RoomInformations? ReturnReferencedRoom(RoomInformations? info) => info == null ? null : ReturnReferencedRoom(info.RoomName);

    public RoomInformations? ReturnReferencedRoom(string name)
    {
        foreach (var room in rooms)
            if (room.RoomName == name) return room;
        return null;
    }

    /// <summary>The camera shows the start menu, and no room to play in.</summary>
    internal static bool IsInStartRoom => Instance?.IsStartRoom(WFCameraManager.Instance?.currentRoom) ?? false;

    public bool IsStartRoom(RoomInformations? room) => room != null && rooms.Length > 0 && room.RoomName == rooms[0].RoomName;

    /// <summary>The one that a place belongs to. The menu does not count: it has no floor.</summary>
    internal RoomInformations? RoomNear(float x)
    {
        RoomInformations? nearest = null;
        var least = float.PositiveInfinity;
        foreach (var room in rooms)
        {
            var away = MathF.Max(room.leftLimit - x, x - room.rightLimit);
            if (away >= least || rooms.Length > 1 && IsStartRoom(room)) continue;
            (nearest, least) = (room, away);
        }
        return nearest;
    }

    public override void HandleAwake()
    {
        base.HandleAwake();
        Device.Facts.KeepsAwake = true;
        var game = WFGameManager.Instance!;
        game.focused += AfterFocus;
        game.onBeforeReset += OnBeforeReset;
    }

    public override void HandleStart()
    {
        if (startRoom != null) WFCameraManager.Instance?.GoToRoom(startRoom, 0.5f, 0);
        WFGameManager.Instance!.eventsDispatcher.AddTimedEvent(GenerateHearts, generateHeartsFirstTime, false);
        if (!Preferences.Has(ResetKey)) return;
        WFSoundManager.Instance?.PlayGiftSound("Reset");
        Preferences.Delete(ResetKey);
    }

    public override void HandleDisable()
    {
        base.HandleDisable();
        if (WFGameManager.Instance is not { } game) return;
        game.focused -= AfterFocus;
        game.onBeforeReset -= OnBeforeReset;
    }

    // The frame rate never varies here; a system that slows apps down in the background is told again to keep the screen on.
    void AfterFocus(object sender) => Device.Facts.KeepsAwake = true;

    /// <summary>Leaves a note for the next start, which greets the fresh world with a sound.</summary>
    void OnBeforeReset(object sender) => Preferences.Set(ResetKey, 0);

    void GenerateHearts(object sender)
    {
        WFGameManager.Instance?.eventsDispatcher.SetTimedEventInterval(GenerateHearts, generateHeartsTime);
        WFEHeart.GenereateHearts();
    }
}
