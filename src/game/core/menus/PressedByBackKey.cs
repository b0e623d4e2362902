namespace Wrenfold.Core;

/// <summary>The back key presses the button that this stands on, for as long as the button is there.</summary>
public sealed class PressedByBackKey : Behaviour, IHandleBackButton
{
    const int BeforeRooms = 1;

    protected override void SwitchedOn() => BackButtonHandler.Handler.AddHandler(this, BeforeRooms);

    protected override void SwitchedOff() => BackButtonHandler.Handler.RemoveHandler(this);

    public void HandleBackButton()
    {
        for (var i = 0; i < Object.PartCount; i++)
            if (Object.Part(i) is ITakeClicks part) part.Clicked(default);
    }
}
