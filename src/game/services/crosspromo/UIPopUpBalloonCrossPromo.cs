/*
 * Fills one reusable pop-up with a message key, a picture and a button, and plays its growing
 * animation on each call of ShowPopup.
 */
namespace CrossPromo;

/// <summary>A small message that jumps up like a balloon.</summary>
public sealed class UIPopUpBalloonCrossPromo : UIPopup
{
    public UserInterfaceTranslator? Message;
    public ButtonElement? Ok;
    public PictureElement? icon;

    public void ShowPopup(bool isBlocked, string message, bool showOkButton, string okButtonText, Sprite iconImage, Action okCallBack)
    {
        Active = true;
        // Each call adds its own callback below; without this, one tap would also run those of
        // earlier calls.
        Ok!.ForgetClicks();
        Message!.Key = message;
        Glide.Scale(this, Object, new(0.5f), 0.5f, Ease.OutElastic);
        if (Ok.Object.FirstBelow<UserInterfaceTranslator>(inactiveToo: true) is { } text) text.Key = okButtonText;
        icon!.Sprite = iconImage;
        Ok.Clicked += okCallBack;
        Ok.Object.Active = showOkButton;
    }
}
