namespace Wrenfold.Extensions;

/// <summary>A capsule that a tap opens: out comes a toy, which goes away again after a while.</summary>
public sealed class WFEBallWithToy : WFBehaviour
{
    const float TapTime = 0.5f;

    /// <summary>How a toy that is a ball itself bounces.</summary>
    public PhysicsSurface? ballMat;
    public SoundClip? sound;

    /// <summary>How long the toy stays.</summary>
    public float duration = 90;

    /// <summary>Whether it can be opened at all.</summary>
    public bool ballLifeTime = true;

    /// <summary>What flies out of it when it opens.</summary>
    public WFEInstantiateParticleSystem? ips;
    public bool isToy;

    /// <summary>The toy that is a ball.</summary>
    public Sprite? ballSprite;
    public SpriteDisplay? mainSprite, toySprite;

    WFDraggableObject? selfDrag;
    WFPhysics? physics;
    bool isSubscribed;

    protected override void Started()
    {
        if (toySprite.Live() is { } toy) toy.Object.Active = false;
        SaveCare.Of(this).Refresh(_ => ShowLater(0.2f));
    }

    protected override void SwitchedOn()
    {
        if (!isSubscribed && ballLifeTime && Fill(out selfDrag))
        {
            physics = selfDrag.Physics;
            selfDrag.OnDestroyEvent += BecomeNew;
            selfDrag.OnTapped += Open;
            isSubscribed = true;
        }
        ShowLater(0.1f);
    }

    protected override void Removed()
    {
        if (selfDrag.Live() is not { } capsule) return;
        capsule.OnDestroyEvent -= BecomeNew;
        capsule.OnTapped -= Open;
    }

    public void SetToBall() => Show(false);

    public void SetToToy() => Show(true);

    void Show(bool toy)
    {
        isToy = toy;
        // The toy hears no taps: it is lifted at once, as any other.
        if (isSubscribed) selfDrag!.TapDelay = toy ? 0 : TapTime;
        OneShown.Either(!toy, mainSprite.Live()?.Object, toySprite.Live()?.Object);
    }

    void Open(object sender, Vector2 position)
    {
        if (isToy) return;
        ips.Live()?.Play();
        WFSoundManager.Instance?.Play(sound);
        SetToToy();
        Refit();
        if (physics!.SupportCollider is { } support) support.Surface = toySprite.Live()?.Sprite is { } shown && shown == ballSprite ? ballMat : null;
        if (selfDrag!.Sprites is { } pictures) pictures.mainSprite = toySprite;
        GoLater();
    }

    void GoLater()
    {
        CancelCalls(nameof(DestroyGO));
        CallLater(nameof(DestroyGO), duration);
    }

    void DestroyGO()
    {
        // Not out of a hand.
        if (selfDrag.Live() is { IsMoving: true }) GoLater();
        else if (Fill<WFEFadeObject>(out var fade)) fade.StartFade();
        else DestroyMe();
    }

    void ShowLater(float delay)
    {
        CancelCalls(nameof(DoAfterLoad));
        CallLater(nameof(DoAfterLoad), delay);
    }

    void DoAfterLoad()
    {
        Show(isToy);
        if (isToy) GoLater();
        if (Object.FirstAbove<WFEScannedSuitcase>() == null && physics.Live() is { DraggableCollider.Enabled: true, SupportCollider.Enabled: true }) Refit();
    }

    void Refit()
    {
        physics!.UpdateDragCollider(true, true);
        physics.UpdateSupportCollider();
    }

    /// <summary>What comes back into play is a closed capsule.</summary>
    void BecomeNew(object sender)
    {
        CancelCalls();
        SetToBall();
        if (selfDrag!.Sprites is { } pictures) pictures.mainSprite = mainSprite;
        if (physics!.SupportCollider is { } support) support.Surface = null;
        Refit();
    }
}
