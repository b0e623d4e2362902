namespace Wrenfold.Core;

/// <summary>Where one currency shows on a panel.</summary>
public sealed class CurrencyBarElement : Behaviour
{
    public LabelElement? textField;
    public PictureElement? icon;
}
