namespace Wrenfold.Core;

/// <summary>Says why the game cannot go on, and ends it.</summary>
public sealed class UIPopUpMessageQuit : UIPopUpMessage
{
    protected override void HandleClick() => Device.Facts.Quit();
}
