namespace Wrenfold.Core;

/// <summary>Says that the system may keep the app with the shared world from answering.</summary>
public sealed class UICoreBatteryOptimizationPopUp : UIPopup
{
    public UIClickable? closeButton;

    protected override void Created()
    {
        if (closeButton.Live() is { } close)
        {
            close.OnClick += HandleClick;
            AtEnd(() => close.OnClick -= HandleClick);
        }
    }

    void HandleClick()
    {
        Log.Info("CORE Closing Battery Optimization Popup...");
        CoreAppUtils.applicationLoaded = true;
        Hide();
    }
}
