namespace Wrenfold.Extensions;

/// <summary>Opens the tray on one group of those who wait in it. It shows once the tray knows that group.</summary>
public abstract class TrayGroupButton : Behaviour, ITakeClicks
{
    internal abstract string Group { get; }

    /// <summary>Whether somebody belongs to its group.</summary>
    internal abstract bool Brings(Creature one);

    protected override void Created() => RoomChange.Hear(this, RoomChanged);

    public bool Exists() => BottomMenu.Instance is { } tray && tray.GetMenuData().ContainsKey(Group);

    void RoomChanged(WFGeneralGameManager.RoomInformations room) => Object.Active = Exists();

    public void Clicked(Touch touch)
    {
        if (BottomMenu.Instance is not { } tray || WFGeneralGameManager.IsInStartRoom) return;
        NamedCalls.CallUp(Object, nameof(WFButtonListPopup.ChildPressed));
        WFSoundManager.Instance?.PlayGiftSound("ButtonClick");
        // Of two quick taps the second one counts.
        if (tray.isClosing && tray.CurrentMenuGroup != Group) tray.SwapGroups(Group);
        else if (!tray.isVisible)
        {
            tray.SetActiveMenuGroup(Group);
            tray.ShowMenu();
        }
        else if (tray.CurrentMenuGroup == Group) tray.HideMenu(false);
        else tray.SwapGroups(Group);
    }
}
