/*
 * Launch waits a random time, glides the rocket to posToGo, swaps its picture for the burst
 * animation and at the end raises OnExplosion, by which the game counts it. Rest undoes this from
 * any step.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>Rises and bursts.</summary>
public sealed class WFCAirportFirework : WFBehaviour
{
    const float Rise = 2, Burst = 0.8f, Least = 0.1f, Most = 0.8f;

    public event Delegate? OnExplosion;

    /// <summary>Where it bursts.</summary>
    public Transform? posToGo;

    Vector3 home;

    protected override void Created() => home = Transform.LocalPosition;

    public Steps Launch()
    {
        yield return Chance.Float(Least, Most);
        Glide.Place(this, Object, posToGo!.Position.Flat(), Rise);
        // As long as the glide, so that the burst begins on arrival.
        yield return Rise;
        Object.First<WFEObjectAnimation>()?.PlayTheAnimation();
        Show(false);
        yield return Burst;
        OnExplosion?.Invoke(this);
    }

    internal void Rest()
    {
        // A glide still running would carry the rocket away from home again.
        Glide.Stop(this);
        Transform.LocalPosition = home;
        if (Fill<WFEObjectAnimation>(out var burst))
        {
            burst.StopAnimation(false);
            burst.ResetAnimation(false);
        }
        Show(true);
    }

    void Show(bool rocket)
    {
        if (Fill<SpriteDisplay>(out var picture)) picture.Enabled = rocket;
    }
}
