namespace Wrenfold.Core;

/// <summary>Takes the back key for as long as it is there.</summary>
public abstract class OnBackButton : Behaviour, IHandleBackButton
{
    public int order;

    protected override void Started() => BackButtonHandler.Handler.AddHandler(this, order);

    protected override void Removed() => BackButtonHandler.Handler.RemoveHandler(this);

    public abstract void HandleBackButton();
}
