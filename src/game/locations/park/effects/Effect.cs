/*
 * Subscribes itself to the surface on construction, and its creator keeps no reference, so those
 * two subscriptions carry it through the press. The release takes both off, stops the particles
 * and leaves the removal to the checker on the same object.
 */
namespace Wrenfold.Custom;

/// <summary>Follows a finger until that lets go, and then fades where it is.</summary>
public sealed class Effect
{
    readonly Transform? particles;

    public Effect(WFClickableObject? clickable, Transform? particles)
    {
        if (clickable.Live() is not { } surface || particles.Live() == null) return;
        this.particles = particles;
        surface.OnPointerHold += Follow;
        surface.OnPointerUp += Release;
    }

    void Follow(object sender, Vector2 position)
    {
        if (particles.Live() is { } moved) moved.Position = position.At(0);
    }

    void Release(object sender, Vector2 position)
    {
        if (sender is WFClickableObject surface)
        {
            surface.OnPointerHold -= Follow;
            surface.OnPointerUp -= Release;
        }
        if (particles.Live() is not { Object: var left }) return;
        // Stopped before the check, which waits for a count of zero.
        left.First<ParticleEffect>()?.Stop();
        left.First<WFCFrimble1DestroyDeadPS>()?.StartCheck();
    }
}
