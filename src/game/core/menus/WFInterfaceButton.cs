namespace Wrenfold.Core;

/// <summary>A button of the interface above the world. Many belong either to the start room or to the rooms of play.</summary>
public sealed class WFInterfaceButton : Behaviour, ITakeClicks, ITakePresses
{
    public enum HideMoment { None, HideInMain, HideInGame }

    public HideMoment hideMoment = HideMoment.HideInMain;
    public SoundClip? pressSound;

    public event Action? pointerDown, pointerUp, pointerClick;

    /// <summary>The pointer of the last press, release or click.</summary>
    public int PointerId { get; private set; } = -1;

    protected override void Created() => RoomChange.Hear(this, RoomChanged);

    /// <summary>It waits on the game manager, since the button may be hidden at present.</summary>
    void RoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        if (!Enabled) return;
        // Before the first picture of the room. Others that hear of it may still change what shows.
        if (WFGameManager.HasStarted) ShowIn(room);
        WFGameManager.Instance?.Run(EndFrame(room));
    }

    Steps EndFrame(WFGeneralGameManager.RoomInformations room)
    {
        yield return Wait.EndOfFrame;
        if (this.Live() == null)
        {
            WFCDebugLogDisplayer.OwnPrinter("null this :(");
            yield break;
        }
        ShowIn(room);
    }

    void ShowIn(WFGeneralGameManager.RoomInformations room)
    {
        var rooms = WFGeneralGameManager.Instance;
        Object.Active = hideMoment switch
        {
            HideMoment.HideInMain => rooms == null || !rooms.IsStartRoom(room),
            HideMoment.HideInGame => rooms != null && rooms.IsStartRoom(room) && WFGameManager.HasStarted,
            _ => Object.Active,
        };
    }

    public void Clicked(Touch touch)
    {
        WFSoundManager.Instance?.Play(pressSound, 0.6f);
        PointerId = touch.PointerId;
        pointerClick?.Invoke();
    }

    public void Pressed(Touch touch)
    {
        PointerId = touch.PointerId;
        pointerDown?.Invoke();
    }

    public void Released(Touch touch)
    {
        PointerId = touch.PointerId;
        pointerUp?.Invoke();
    }
}
