namespace Wrenfold.Core;

public class UIPopup : Behaviour, ICanHide
{
    public enum Type { Banner, Notification, Board, Message, Unavailable_Game, NoSpace, DownloadCoreApp, BatteryOptimization }

    public Type type;

    /// <summary>A banner stays active and is only scaled to nothing.</summary>
    public bool Active
    {
        get => type == Type.Banner ? Transform.LocalScale == Vector3.One : Object.Active;
        set
        {
            if (type == Type.Banner) Transform.LocalScale = value ? Vector3.One : Vector3.Zero;
            else Object.Active = value;
        }
    }

    public virtual void Show() => Active = true;

    public virtual void Hide() => Active = false;
}

public sealed class UIScreen : Behaviour, ICanHide
{
    public bool Active { get => Object.Active; set => Object.Active = value; }

    public void Show() => Active = true;

    public void Hide() => Active = false;
}

/// <summary>Says something until it is confirmed.</summary>
public class UIPopUpMessage : UIPopup
{
    public UIClickable? btnOk;

    protected override void Started()
    {
        if (btnOk.Live() is { } ok) ok.OnClick += HandleClick;
    }

    protected override void Removed()
    {
        if (btnOk.Live() is { } ok) ok.OnClick -= HandleClick;
    }

    protected virtual void HandleClick() => Hide();
}

/// <summary>Says why the game cannot go on, and ends it.</summary>
public sealed class UIPopUpMessageQuit : UIPopUpMessage
{
    protected override void HandleClick() => Device.Facts.Quit();
}
