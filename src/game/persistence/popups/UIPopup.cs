/*
 * Gives popups one way to show and hide, whichever means their type needs; subclasses may override
 * both.
 */
namespace Wrenfold.Core;

public class UIPopup : Behaviour, ICanHide
{
    public enum Type { Banner, Notification, Board, Message, Unavailable_Game, NoSpace, DownloadCoreApp, BatteryOptimization }

    public Type type;

    /// <summary>A banner stays active and is only scaled to nothing.</summary>
    public bool Active
    {
        // Only a scale of exactly one counts as active, so a banner at half size reads as hidden.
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
