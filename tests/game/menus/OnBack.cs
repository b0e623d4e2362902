namespace Wrenfold.Tests;

/// <summary>Somebody whom the back key can reach.</summary>
sealed record OnBack(Action Answer) : IHandleBackButton
{
    public void HandleBackButton() => Answer();
}
