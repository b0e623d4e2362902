namespace Wrenfold.Custom;

/// <summary>
/// A piñata that swings at each tap and each blow of a bat. After a few of them it bursts into sweets, and a while later another
/// one hangs there.
/// </summary>
public sealed class WFCBakeryPinatav2 : WFBehaviour
{
    const int Hits = 3, MostCandies = 10;
    const float SwingTime = 0.9f, SwingAngle = 60, Push = 6;

    /// <summary>Where a bat hits it. Open for as long as it hangs there.</summary>
    public WFSocket? pinataSockets;
    public WFClickableObject? pinataClickable;
    public SceneObject? candyObject;
    public SceneObject?[] candies = [];
    public WFEInstantiateParticleSystem? explosionInst, hitInst, tapInst;
    public SoundClip? destroyPinataSound, hitSound;

    /// <summary>Shows before the last hit.</summary>
    public SceneObject? crack;

    /// <summary>Hits that it still bears.</summary>
    public int destroyCount = Hits;

    /// <summary>Seconds until the next one hangs there.</summary>
    public float respawnTime = 15;

    /// <summary>A bat is swinging.</summary>
    [Unsaved] public bool isPlayingAnimation;
    public WFClickSpawner? candySpawner;
    [Unsaved] public Action? OnPinataDestroyed;

    PhysicsBody? Body => pinataClickable.Live()?.Object.First<PhysicsBody>();

    protected override void Started()
    {
        if (pinataSockets.Live() is not { } region || pinataClickable.Live() is not { } body || candySpawner.Live() is not { } sweets) return;
        sweets.OnDraggableSpawned += CandySpawner_OnDraggableSpawned;
        AtEnd(() => sweets.OnDraggableSpawned -= CandySpawner_OnDraggableSpawned);
        Touches.Hear(this, body, down: PinataClickable_OnPointerDown);
        Sockets.HearOver(this, region, enter: PinataSockets_OnDraggableDragOverMe, drag: PinataSockets_OnDraggableDragOverMe);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        if (region.Collider is { Enabled: false }) Hang();
        ShowCrack();
    }

    void PinataSockets_OnDraggableDragOverMe(object sender, WFDraggableObject bat, Vector2 position)
    {
        if (destroyCount < 1)
        {
            ResetPinata();
            return;
        }
        if (isPlayingAnimation) return;
        isPlayingAnimation = true;
        CallLater(nameof(ResetAnimation), SwingTime);
        PlaySound(hitSound);
        if (hitInst.Live() is { } stars)
        {
            stars.WorldPosition = Body!.Transform.ToWorld(pinataClickable!.EventCollider is BoxCollider box ? box.Offset.At(0) : default).Flat();
            stars.Play();
        }
        var side = position.X > WorldPositionX ? 1 : -1;
        // The pictures alone: what a finger holds stays upright.
        Tweens.PunchAngles((bat.Sprites.Live() ?? (WFBehaviour)bat).Object, new() { Z = SwingAngle * side, Time = SwingTime, Owner = this });
        Swing(side);
        destroyCount--;
        ShowCrack();
        if (destroyCount == 0) ResetPinata();
    }

    void ResetAnimation() => isPlayingAnimation = false;

    /// <summary>The tap after the last one that it bears lets it burst.</summary>
    void PinataClickable_OnPointerDown(object sender, Vector2 position)
    {
        if (destroyCount < 1)
        {
            ResetPinata();
            return;
        }
        destroyCount--;
        ShowCrack();
        if (tapInst.Live() is { } stars)
        {
            stars.WorldPosition = position;
            stars.Play();
        }
        PlaySound(hitSound);
        Swing(position.X > WorldPositionX ? 1 : -1);
    }

    /// <summary>Away from the side of the blow.</summary>
    void Swing(int side) => Body?.Kick(new(-Push * side, 0));

    void ResetPinata()
    {
        PlaySound(destroyPinataSound);
        explosionInst.Live()?.Play();
        HandOutCandies();
        destroyCount = Hits;
        ShowCrack();
        SetHanging(false);
        CallLater(nameof(RespawnPinata), respawnTime);
        OnPinataDestroyed?.Invoke();
    }

    void HandOutCandies()
    {
        var sweets = candySpawner!;
        // The oldest that lie about come back first, or each burst would bring fewer.
        if (sweets.Object.First<WFCMallCyclicSpawner>() is { } around)
            while (sweets.AvailItemsCount < MostCandies && OldestBack.Spare([.. around.getItems]) is { } oldest) around.RemoveItemFromList(oldest, true);
        var most = Math.Min(NumOfChilds, MostCandies);
        for (var i = 0; i < most && i < sweets.AvailItemsCount; i++) sweets.GenerateNewItem();
    }

    static void CandySpawner_OnDraggableSpawned(object sender, WFDraggableObject candy)
    {
        candy.BeginDrop();
        if (candy.Object.First<PhysicsBody>() is not { } body) return;
        body.Wake();
        body.Kick(new(Chance.Int(-10, 10), Chance.Int(10, 20)));
    }

    void RespawnPinata()
    {
        Hang();
        explosionInst.Live()?.Play();
    }

    void Hang()
    {
        SetHanging(true);
        if (Body is { } body) (body.TurningSpeed, body.Velocity) = (0, Vector2.Zero);
    }

    void SetHanging(bool hangs)
    {
        var fish = pinataClickable!.Transform;
        // It burst in mid-swing, but the next one hangs straight.
        if (!hangs) (fish.LocalPosition, fish.LocalAngles) = (Vector3.Zero, Vector3.Zero);
        pinataClickable.Active = hangs;
        if (pinataSockets!.Collider is { } region) region.Enabled = hangs;
    }

    void ShowCrack()
    {
        if (crack.Live() is { } line) line.Active = destroyCount < 2;
    }

    void PlaySound(SoundClip? clip) => WFSoundManager.Instance?.Play(clip, is3D: true, target: Transform);
}
