namespace Wrenfold.Core;

/// <summary>The look of a bubble on the gift screen: wrapped at first, then lit behind what it held.</summary>
public sealed class GiftBubble : Behaviour
{
    public SceneObject? wrapped, lit;

    internal void Open()
    {
        wrapped!.Active = false;
        lit!.Active = true;
    }
}
