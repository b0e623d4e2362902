/*
 * Keeps a coffee cup through filling, sipping, hanging and breaking. The width of growThis is the
 * only record of how much coffee there is, from 0 to 1, and filling, drinking and the checks go
 * through it. A landing compares its height with where the finger let go; too deep a fall leads to
 * Break, then FadeAway, which removes the cup. BecomeWhole undoes all this when the cup is gone,
 * so that it can be used again.
 */
namespace Wrenfold.Extensions;

/// <summary>A cup for coffee. Empty, it hangs on a hook; it breaks when it falls too far, and a new one hangs in its place.</summary>
public sealed class WFECoffeeCup : WFInteractive, IMouthful
{
    const float Growth = 0.001f, Sip = 0.25f, SipDelay = 0.5f, LeastCoffee = 0.01f, LiesFor = 4, FadeTime = 3;

    /// <summary>What is left of it.</summary>
    public Sprite? broken, brokenWithCoffee;

    /// <summary>The coffee: as wide as there is much of it.</summary>
    public Transform? growThis;
    public bool isBroken;

    /// <summary>How it hangs.</summary>
    public Vector3 rotate;
    public WFSocketTag hangedSocket = new();

    readonly float breakingDistance = 3;
    readonly OneRun filling, fading;
    readonly WorkLock shards;
    Sprite? whole;

    /// <summary>Where it was let go, if it was.</summary>
    float currentY;

    public WFECoffeeCup() => (filling, fading, shards) = (new(this), new(this), new(this));

    public bool IsFull => Coffee >= 1;
    public bool IsReady => Coffee > LeastCoffee;

    /// <summary>By its handle, so that everything would run out.</summary>
    internal bool IsHung => Thing.HaveASocketParent() && Thing.CurrentSocketParent!.HasTag(hangedSocket.socketTag);

    WFDraggableObject Thing => GetObject<WFDraggableObject>()!;
    SpriteDisplay Picture => Thing.Sprites!.MainSprite!;

    float Coffee
    {
        get => growThis!.LocalScale.X;
        // The clamp lets callers overshoot: the last step of filling ends at exactly 1, and a sip
        // from 0.1 leaves 0.
        set => growThis!.LocalScale = new(Math.Clamp(value, 0, 1), Math.Clamp(value, 0, 1), 1);
    }

    protected override void Started()
    {
        // Remembered before anything can break it, for BecomeWhole to put back.
        whole = Picture.Sprite;
        currentY = WorldPositionY;
        Things.Hear(this, Thing, gone: BecomeWhole);
        SaveCare.Of(this).Settle(ClearAway);
    }

    /// <summary>
    /// A call while it is filling is ignored, so the growing step is not set back to its small
    /// beginning.
    /// </summary>
    public void StartGrowingCoffee() => filling.Start(GrowingGrowThis(), WhileRunning.Ignore);

    public void StopGrowingCoffee() => filling.Stop();

    internal void Empty()
    {
        filling.Stop();
        Coffee = 0;
    }

    public void FillUp()
    {
        filling.Stop();
        Coffee = 1;
    }

    Steps GrowingGrowThis()
    {
        // Each frame adds 0.001 more than the one before. After n frames an empty cup has 0.001 *
        // n * (n + 1) / 2, which passes 1 at frame 45.
        for (var step = Growth; !IsFull; step += Growth)
        {
            Coffee += step;
            yield return Wait.Frame;
        }
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (!IsReady || !Mouth.Is(hover) || Thing.TimeHoverSocket <= SipDelay) return;
        Thing.ResetHoverTime();
        // A full cup gives four sips, and then IsReady stops the next.
        Coffee -= Sip;
        Mouth.Chew(hover);
        WFSoundManager.Instance?.Play(WFSoundManager.GeneralConsumingSound.Drink);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        currentY = 0;
        Turn(Vector3.Zero);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => currentY = WorldPositionY;

    protected override void OnGroundDroped(object sender, Contact collision) => Land();

    protected override void OnGroundPlaced(object sender, Collider collider) => Land();

    void Land()
    {
        // Let go at 4.5 and landed at 1, it fell 3.5 and breaks; landed at 2, it stays whole, as
        // it does at exactly 3 of depth.
        if (!isBroken && currentY - WorldPositionY > breakingDistance) Break();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.socketTag != hangedSocket.socketTag) return;
        // An empty cup turns to hang by its handle. One with coffee stays upright and is sent out
        // of the socket.
        Turn(IsReady ? Vector3.Zero : rotate);
        if (IsReady) socket.Discard(Thing);
    }

    /// <summary>Only the picture turns. A finger finds the cup where that is.</summary>
    void Turn(Vector3 angles)
    {
        Picture.Transform.LocalAngles = angles;
        // Must follow the turn, as the collider is fitted to the picture.
        Thing.Physics.UpdateDragCollider(true, true);
    }

    void Break()
    {
        isBroken = true;
        // Chosen before the coffee is set to zero, or the pieces would never show any.
        Picture.Sprite = Coffee > 0.5f ? brokenWithCoffee : broken;
        Coffee = 0;
        // Held until BecomeWhole releases it.
        shards.Take(Thing.Physics.DraggableCollider);
        fading.Start(FadeAway());
    }

    Steps FadeAway()
    {
        yield return LiesFor;
        for (var left = FadeTime; left > 0; left -= Clock.FrameTime)
        {
            // Whole for the 4 seconds it lies there, then evenly thinner: half seen through with
            // 1.5 of the 3 seconds left.
            Picture.Color = Picture.Color.Faded(left / FadeTime);
            yield return Wait.Frame;
        }
        Thing.DestroyMe();
    }

    void ClearAway()
    {
        // Pieces do not wait for the end of their fade here; they go at once.
        if (isBroken) Thing.DestroyMe();
    }

    void BecomeWhole(object sender)
    {
        // Its way back is no fall.
        currentY = 0;
        Empty();
        // Stopped before the colour is restored, or the fade would thin the new cup in its next
        // frame.
        fading.Stop();
        shards.Release();
        isBroken = false;
        Picture.Sprite = whole;
        Picture.Color = Picture.Color.Faded(1);
    }
}
