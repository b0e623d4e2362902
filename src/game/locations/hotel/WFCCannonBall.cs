/*
 * Gives a ball a limited life and lets it burst what it touches on the way. WFCCannon copies it
 * and colours and launches it through Sprite and RBody, which look their component up at first use
 * and so do not depend on Started.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>A ball that flies through targets, with a bang, and is gone after a while.</summary>
public sealed class WFCCannonBall : WFBehaviour
{
    const float Flight = 3, Smoke = 2, BeforeAll = -1.1f;

    public SceneObject? ps;
    public SoundClip? explosionSound, fallSound;

    SpriteDisplay? _sprite;
    PhysicsBody? _rigid;

    public SpriteDisplay? Sprite => _sprite.Live() ?? (_sprite = Object.FirstBelow<SpriteDisplay>());
    public PhysicsBody? RBody => _rigid.Live() ?? (_rigid = Object.First<PhysicsBody>());

    protected override void Started() => CallLater(nameof(DestroyThis), Flight);

    public void DestroyThis() => Object.Remove();

    protected override void TriggerBegan(Collider other)
    {
        // Touching a target does not end the flight, so one ball can burst several of them.
        if (other.Object.Name != "target") return;
        WFSoundManager.Instance?.Play(explosionSound, 0.9f, is3D: true, target: other.Transform);
        if (ps.Live() is not { } template) return;
        var place = other.Transform.Position;
        var burst = template.Copy(place with { Z = BeforeAll });
        burst.NeverSaved = true;
        burst.Active = true;
        burst.RemoveAfter(Smoke);
    }
}
