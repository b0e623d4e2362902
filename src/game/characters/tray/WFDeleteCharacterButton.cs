namespace Wrenfold.Extensions;

/// <summary>Opens the tray that takes people away for good. A small child would miss them, so only parents get there.</summary>
[Requires(typeof(WFInterfaceButton))]
public sealed class WFDeleteCharacterButton : Behaviour
{
    protected override void Created() => Object.First<WFInterfaceButton>()!.pointerClick += static () => UIMathBoard.AskParent(Open);

    static void Open()
    {
        if (BottomMenu.Instance is not { } tray) return;
        if (!tray.IsVisible)
        {
            tray.SetActiveMenuGroup(BottomMenu.DeletionGroup);
            tray.ShowMenu();
        }
        else if (tray.CurrentMenuGroup != BottomMenu.DeletionGroup) tray.SwapGroups(BottomMenu.DeletionGroup);
    }
}
