/*
 * Fills one popup anew for each request: texts, warning, buttons and what they do.
 */
namespace Wrenfold.Core;

/// <summary>Explains why the app would like to do something.</summary>
public sealed class UIPopUpPermission : UIPopup
{
    public UserInterfaceTranslator? Message;
    public ButtonElement? Ok, Exit;
    public SceneObject? warningObject;

    public void ShowPopup(bool isBlocked, string message, string okButtonText, bool showCancelButton, string exitButtonText,
        Action? okCallback, Action? cancelCallback, bool showWarning)
    {
        Show();
        Message!.Key = message;
        Label(Ok!, okButtonText);
        Label(Exit!, exitButtonText);
        if (warningObject.Live() is { } warning) warning.Active = showWarning;
        // Scaled to nothing instead of deactivated, so the button object keeps its active state.
        Exit!.Transform.LocalScale = showCancelButton ? Vector3.One : Vector3.Zero;
        Ok!.Clicked += okCallback;
        // Without a cancelCallback, this button quits the app.
        Exit.Clicked += cancelCallback ?? Device.Facts.Quit;
    }

    static void Label(ButtonElement button, string key)
    {
        // Clears what an earlier request left, so Label has to run before the new callbacks are
        // added.
        button.ForgetClicks();
        if (button.Object.FirstBelow<UserInterfaceTranslator>() is { } text) text.Key = key;
    }
}
