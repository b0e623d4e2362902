/*
 * Links a back button to the screen it leaves: a press switches off the characters button's object
 * and then raises an event for whoever listens.
 */
namespace Wrenfold.Core;

/// <summary>The way back out of the choice of people.</summary>
public sealed class MainUIBackButtonBehaviour : Behaviour
{
    public SceneObject? charactersButton;
    public ButtonElement? backButton;

    public event Action? OnUIBackButtonPressed;

    protected override void Started()
    {
        if (backButton.Live() is { } button)
        {
            button.Clicked += HideCharactersButton;
            AtEnd(() => button.Clicked -= HideCharactersButton);
        }
    }

    public void HideCharactersButton()
    {
        if (charactersButton.Live() is { } shown) shown.Active = false;
        // Raised even where there was no live object to hide.
        OnUIBackButtonPressed?.Invoke();
    }
}
