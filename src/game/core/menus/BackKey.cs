namespace Wrenfold.Core;

/// <summary>
/// What the back key does while its owner has it, instead of leading out of the room.
/// <code>backKey = new(this, Close);
/// backKey.IsTaken = isOpen;</code>
/// </summary>
public sealed class BackKey : IHandleBackButton
{
    readonly Action answer;
    readonly int order;

    /// <param name="order">Of several that have it, the one with the highest is asked.</param>
    public BackKey(Component owner, Action answer, int order = 1)
    {
        (this.answer, this.order) = (answer, order);
        owner.AtEnd(() => IsTaken = false);
    }

    public bool IsTaken
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) BackButtonHandler.Handler.AddHandler(this, order);
            else BackButtonHandler.Handler.RemoveHandler(this);
        }
    }

    public void HandleBackButton() => answer();
}
