/*
 * Pops a balloon and passes the effect on: DestroyBalloon searches a circle around it, in which an
 * ordinary balloon pushes bodies away and a bomb pops other balloons, bombs among them. The
 * enabled trigger marks a balloon that has not popped yet.
 */
namespace Wrenfold.Core;

public enum BalloonType { RedHeart, PurpleHeart, YellowHeart, YellowBubble, GreenBuuble, Fox, Bear, Bomb }

/// <summary>Pops under a finger and pushes those around it away.</summary>
public sealed class BalloonBehaviour : Behaviour
{
    const float Push = 1.5f, Blast = 2;

    /// <summary>
    /// Shared by all balloons. A bomb's loop can start another search that refills it, so
    /// DestroyBalloon walks over a copy.
    /// </summary>
    static readonly List<Hit> found = [];

    public float knockbackForce = 40;
    public WFClickableObject? clickable;
    public WFEObjectAnimation? animation;
    public Collider? collider, triger;
    [Stored] LayerBits _layerMask = LayerBits.All;
    public BalloonType balloonType;
    public SoundClip? popSound;

    protected override void Started() => Touches.Hear(this, clickable, down: Clickable_OnPointerDown);

    /// <summary>The finger is free for the next one at once.</summary>
    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        WFCameraManager.Instance!.SetDraggable<WFClickableObject>(clickable, null, position);
        PopTheBalloon();
    }

    /// <summary>Once, though two bombs may both have found it.</summary>
    public void PopTheBalloon()
    {
        if (triger!.Enabled) Run(DestroyBalloon());
    }

    public Steps DestroyBalloon()
    {
        // It sounds on when the balloon is gone.
        WFSoundManager.Instance?.Play(popSound);
        animation!.PlayTheAnimation();
        // Must come before the search: when two bombs reach each other, the second finds this
        // trigger off and the chain ends.
        collider!.Enabled = triger!.Enabled = false;
        var place = Transform.Position.Flat();
        Probe.Circle(found, place, balloonType == BalloonType.Bomb ? Blast : Push, layers: _layerMask);
        foreach (var hit in found.ToArray())
        {
            if (hit.Collider is not { } other || other.Object == Object) continue;
            // A body at the very same place has no direction, and normalizing a zero vector would
            // give no usable numbers.
            if (balloonType == BalloonType.Bomb) other.Object.First<BalloonBehaviour>()?.PopTheBalloon();
            else if (other.Object.First<PhysicsBody>() is { } body && other.Transform.Position.Flat() - place is var way && way != default) body.Push(Vector2.Normalize(way) * knockbackForce);
        }
        if (balloonType != BalloonType.Bomb) BalloonCounter.Instance.Live()?.BalloonPop(this);
        // Waits frameSpeed once for each object of the animation: 0.1 and 5 objects make 0.5.
        yield return animation.frameSpeed * animation.objects.Length;
        Object.Remove();
    }

    protected override void TriggerBegan(Collider other)
    {
        // Goes without sound, push or count, unlike a pop.
        if (other.Object.Tag == "Collider") Object.Remove();
    }
}
