/*
 * Swells a balloon put on the pump and has the spawner send out another in the same colour.
 * PumpSocket_OnReceivedObject notes the balloon and its colour and starts the glide; PlaySoundPs
 * runs when that ends, removes or hides the full balloon and calls GenerateNewItem. The new one
 * reaches Spwner_OnDraggableSpawned, which paints it with _balloonColor, so the colour has to be
 * noted before the spawner is asked.
 */
using Wrenfold.Custom.Hospital;

namespace Wrenfold.Custom;

/// <summary>A pump. Whatever balloon is put on it swells, and flies off in its colour.</summary>
public sealed class WFCPetstoreBalloonSpawnerController : WFBehaviour
{
    const float SwellTime = 1, FullSize = 1.5f, Lift = 0.1f;

    /// <summary>Has those that fly.</summary>
    public WFClickSpawner? spwner;
    public WFEInstantiateParticleSystem? onSpwnPs;
    public SoundClip? inflateSound, spwnedSound;

    /// <summary>Whether only so many may wait to go home, for how many seconds each.</summary>
    public bool limitSpawns;
    public int limit = 10;
    public float respawnDelay;

    readonly Queue<WFDraggableObject> balloons = [];
    readonly WorkLock work;
    WFSocket? _pumpSocket;
    WFDraggableObject? _balloon;
    Color _balloonColor;

    public WFCPetstoreBalloonSpawnerController() => work = new(this);

    protected override void Started()
    {
        HandOut.Of(this, spwner)?.OnOut(Spwner_OnDraggableSpawned);
        if (!Fill(out _pumpSocket)) return;
        WhileHeld.In(this, _pumpSocket, PumpSocket_OnReceivedObject, _ => Glide.Stop(this));
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        // Hidden balloons whose delayed call has not come yet are destroyed here, so none stays
        // behind unseen.
        AtEnd(() =>
        {
            while (balloons.Count > 0) RespawnNextBalloon();
        });
    }

    /// <summary>The skin of a balloon, below its first child.</summary>
    static SceneObject? Skin(WFDraggableObject balloon) => balloon.Transform.Children is [var look, ..] && look.Children is [var skin, ..] ? skin.Object : null;

    void PumpSocket_OnReceivedObject(WFDraggableObject balloon)
    {
        _balloon = balloon;
        _balloonColor = Skin(balloon)?.First<SpriteDisplay>()?.Color ?? Color.White;
        work.Take(balloon.Physics.DraggableCollider, Object.FirstAbove<WFClickableObject>());
        Play(inflateSound);
        Glide.Scale(this, balloon.Object, new(FullSize), SwellTime, Ease.Linear, then: PlaySoundPs);
    }

    void Play(SoundClip? sound) => WFSoundManager.Instance?.Play(sound, is3D: true, target: onSpwnPs.Live()?.Transform ?? Transform);

    void PlaySoundPs()
    {
        work.Release();
        onSpwnPs.Live()?.Play();
        Play(spwnedSound);
        if (_balloon.Live() is not { } full) return;
        if (!limitSpawns)
        {
            full.DestroyMe();
            spwner.Live()?.GenerateNewItem();
            return;
        }
        // With limit at 10 and ten balloons waiting, the eleventh is neither hidden nor queued,
        // and the spawner is not asked.
        if (balloons.Count >= limit) return;
        // The socket lets go before the balloon is hidden, which frees the pump for the next one.
        _pumpSocket!.DiscardAll();
        full.Active = false;
        balloons.Enqueue(full);
        spwner.Live()?.GenerateNewItem();
        CallLater(nameof(RespawnNextBalloon), respawnDelay);
    }

    void RespawnNextBalloon()
    {
        // Each delayed call takes one balloon, the oldest; an empty queue or a balloon already
        // gone does no harm.
        if (balloons.TryDequeue(out var oldest)) oldest.Live()?.DestroyMe();
    }

    void Spwner_OnDraggableSpawned(WFDraggableObject balloon)
    {
        if (Skin(balloon) is not { } skin) return;
        skin.First<SpriteDisplay>()?.Color = _balloonColor;
        // The skin's parent is the balloon's first child; the burst is looked for on the second
        // child there.
        if (skin.Transform.Parent!.Children is [_, var second, ..] && second.Object.First<WFEInstantiateParticleSystem>()?.particleSys.Live() is { } burst) burst.StartColor = _balloonColor;
        if (balloon.Object.First<WFCHospitalBalloon>() is { } flying)
        {
            flying.color = _balloonColor;
            flying.SetFree(Lift);
        }
        else balloon.Physics.Kinematic = false;
    }
}
