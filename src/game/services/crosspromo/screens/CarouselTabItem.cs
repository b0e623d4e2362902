/*
 * Passes a tap on its button on with itself as the sender, so the screen can look up the page, and
 * switches its marker as the screen tells it.
 */
namespace CrossPromo;

/// <summary>Marks one page among the others.</summary>
public sealed class CarouselTabItem : Behaviour
{
    [Stored] SceneObject? _activeObject;
    [Stored] ButtonElement? _button;

    public event Action<CarouselTabItem>? Clicked;

    protected override void Created() => _button!.Clicked += Click;

    public void Click() => Clicked?.Invoke(this);

    public void SetEnabled(bool enabled) => _activeObject!.Active = enabled;
}
