namespace Wrenfold.Core;

/// <summary>The back key asks whether the child has had enough.</summary>
public sealed class MiniGameBackButtonHandler : Behaviour, IHandleBackButton
{
    [Stored] MinigameController? _minigameController;

    protected override void Started() => BackButtonHandler.Handler.AddHandler(this, 1);

    protected override void Removed() => BackButtonHandler.Handler.RemoveHandler(this);

    public void HandleBackButton() => _minigameController.Live()?.CloseGame();
}
