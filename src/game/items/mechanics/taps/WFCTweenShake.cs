/*
 * Shakes its own object in rotation, position or scale. Started either listens for presses or sets
 * up a repeating call, not both; either way the shake is called by the method name that Shake
 * picks from shakeType.
 */
namespace Wrenfold.Custom;

/// <summary>Shakes by itself from time to time, or when it is pressed.</summary>
public sealed class WFCTweenShake : WFBehaviour
{
    public enum ShakeType { rotation, position, scale }

    public bool onClick;
    public ShakeType shakeType;
    public Vector3 shakeAmount;
    public float shakeTime, waitBetweenShakes;
    [Unsaved] public WFClickableObject? clickable;

    /// <summary>
    /// A value outside the enum gives null, and then neither the timer nor a press shakes anything.
    /// </summary>
    string? Shake => shakeType switch
    {
        ShakeType.rotation => nameof(ShakeRotation),
        ShakeType.position => nameof(ShakePosition),
        ShakeType.scale => nameof(ShakeScale),
        _ => null,
    };

    /// <summary>
    /// Owner is this component, the same one that Started hands to Glide.Finish when the game
    /// saves.
    /// </summary>
    TweenPlan Plan => new() { To = shakeAmount, Time = shakeTime, Owner = this };

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        if (onClick)
        {
            // If no clickable is found here, the timer doesn't step in: it belongs to onClick
            // being off.
            if (Fill(out clickable)) Touches.Hear(this, clickable, down: ShakeOnce);
        }
        else if (Shake is { } shake) CallEvery(shake, 0, waitBetweenShakes);
    }

    void ShakeOnce(object sender, Vector2 position)
    {
        if (Shake is { } shake) Call(shake);
    }

    public void ShakeRotation() => Tweens.ShakeAngles(Object, Plan);

    public void ShakePosition() => Tweens.ShakePlace(Object, Plan);

    public void ShakeScale() => Tweens.ShakeScale(Object, Plan);
}
