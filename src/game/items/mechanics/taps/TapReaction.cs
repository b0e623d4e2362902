namespace Wrenfold.Extensions;

/// <summary>
/// The base of whatever answers a tap: a press on what stands still, and on what can be carried a touch that does not pick it up.
/// <code>protected override void Tapped(Vector2 position) => bell.Play();</code>
/// </summary>
public abstract class TapReaction : WFInteractive
{
    protected abstract void Tapped(Vector2 position);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (sender is WFClickableObject) Tapped(position);
    }

    protected override void OnTapped(object sender, Vector2 position) => Tapped(position);
}
