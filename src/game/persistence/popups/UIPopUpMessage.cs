/*
 * Ties the confirming button to HandleClick until the popup ends; a subclass overrides HandleClick
 * to do something other than hide.
 */
namespace Wrenfold.Core;

/// <summary>Says something until it is confirmed.</summary>
public class UIPopUpMessage : UIPopup
{
    public UIClickable? btnOk;

    protected override void Started()
    {
        if (btnOk.Live() is { } ok)
        {
            ok.OnClick += HandleClick;
            AtEnd(() => ok.OnClick -= HandleClick);
        }
    }

    protected virtual void HandleClick() => Hide();
}
