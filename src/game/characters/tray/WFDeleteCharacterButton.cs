namespace Wrenfold.Extensions;

/// <summary>Opens the tray that takes people away for good.</summary>
[Requires(typeof(WFInterfaceButton))]
public sealed class WFDeleteCharacterButton : Behaviour
{
    protected override void Created() => Object.First<WFInterfaceButton>()!.pointerClick += Clicked;

    public void Clicked()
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
