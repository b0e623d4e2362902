/*
 * Swaps the main picture between holdSprite and restSprite as touch and socket events arrive, all
 * through Show. A press or a hand socket gives the held look; a release outside a hand, leaving a
 * socket or OnAir gives the resting one. Being received by a hand also squirts, unless fload is
 * still set.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>Squirts as soon as somebody gets it into a hand.</summary>
public sealed class WFEWaterpistol : WFInteractive
{
    public Sprite? holdSprite, restSprite;
    public WFEInstantiateParticleSystem? particle;

    /// <summary>It has been in that hand since the game began.</summary>
    bool fload = true;

    WFDraggableObject Pistol => GetObject<WFDraggableObject>()!;

    protected override void Started() => fload = false;

    protected override void OnPointerDown(object sender, Vector2 position) => Show(holdSprite);

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (Pistol.CurrentSocketParent is { } socket && IsHand(socket))
        {
            Show(holdSprite);
            return;
        }
        Show(restSprite);
        Pistol.Physics.UpdateSupportCollider();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!IsHand(socket)) return;
        Show(holdSprite);
        // A hand that receives it before Started has run only clears the flag, so the next one
        // gets the squirt.
        if (!fload) Squirt();
        fload = false;
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => Show(restSprite);

    protected override void OnAir(object sender) => Show(restSprite);

    public void Squirt() => particle.Live()?.Play();

    static bool IsHand(WFSocket socket) =>
        socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharLeftHand) || socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharRightHand);

    void Show(Sprite? look)
    {
        // A look that is missing leaves the present picture in place.
        if (Pistol.Sprites?.MainSprite is { } picture && look.Live() != null) picture.Sprite = look;
    }
}
