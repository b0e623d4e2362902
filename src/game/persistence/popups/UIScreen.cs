/*
 * Shows and hides a screen by switching its object's active state.
 */
namespace Wrenfold.Core;

public sealed class UIScreen : Behaviour, ICanHide
{
    public bool Active { get => Object.Active; set => Object.Active = value; }

    public void Show() => Active = true;

    public void Hide() => Active = false;
}
