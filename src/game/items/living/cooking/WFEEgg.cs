namespace Wrenfold.Extensions;

/// <summary>
/// An egg breaks when it falls from high up. In a pan it is fried, and left over the flame it burns until nothing is left.
/// From a plate it is eaten with a fork.
/// </summary>
public sealed class WFEEgg : WFInteractive, ICooked
{
    const float FryTime = 3, BurnDelay = 4, SmokeTime = 3, HighEnough = 3, RawAlpha = 0.6f, FryingAlpha = 0.7f;

    /// <summary>So slowly that flames still tell why nobody can take the pan.</summary>
    const float DieSpeed = 0.01f;

    public SoundClip? burningEggSound;
    public Sprite? broken, done;

    /// <summary>Burns it.</summary>
    public WFEFire? fire;

    /// <summary>On a plate, bite by bite, the last one first.</summary>
    public Sprite[] eatingState = [];

    /// <summary>The number of the picture that the next bite leaves.</summary>
    public int currState;
    public bool isCooked;

    /// <summary>The place in a pan.</summary>
    public WFSocketTag sock = new();

    [Stored] Sprite? whole;

    /// <summary>Out of its shell it moves only with what it lies in.</summary>
    readonly Hold untouchable = new();
    readonly WorkLock panLock;
    readonly OneRun cooking;
    OwnedSound? burningEggSoundAc;

    /// <summary>Where it was let go, if it was.</summary>
    float onUpY;
    bool isBurnt;

    public WFEEgg()
    {
        panLock = new(this);
        cooking = new(this);
    }

    WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    SpriteDisplay Picture => Draggable.Sprites!.MainSprite!;

    bool IsWhole => whole == Picture.Sprite;

    protected override void Created()
    {
        base.Created();
        whole = whole.Live() ?? Picture.Sprite;
        Things.Hear(this, Draggable, gone: LayAnew);
    }

    protected override void Started()
    {
        burningEggSoundAc = new(this, burningEggSound, loop: true);
        SaveCare.Of(this).Settle(StopAllCooking);
    }

    protected override void Removed()
    {
        base.Removed();
        untouchable.Release();
    }

    /// <summary>Out of play, it is another one.</summary>
    void LayAnew(object sender)
    {
        cooking.Stop();
        PutOut();
        untouchable.Release();
        (isCooked, isBurnt, currState) = (false, false, eatingState.Length - 1);
        // Nobody has let this one fall yet.
        onUpY = 0;
        Picture.Enabled = true;
        Show(whole, 1);
    }

    void Show(Sprite? look, float alpha)
    {
        Picture.Sprite = look;
        Picture.Color = Picture.Color with { A = alpha };
    }

    protected override void OnPointerDown(object sender, Vector2 position) => onUpY = 0;

    protected override void OnPointerUp(object sender, Vector2 position) => onUpY = WorldPositionY;

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.socketTag == sock.socketTag && IsWhole) Show(done, RawAlpha);
        if (IsWhole) return;
        if (!untouchable.IsOn && Draggable.Physics.DraggableCollider is { } touched) untouchable.Take(touched);
        if (Flame.IsUnder(socket)) StartCooking(true);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        StopAllCooking();
        untouchable.Release();
    }

    protected override void OnGroundDroped(object sender, Contact collision) => Land();

    protected override void OnGroundPlaced(object sender, Collider collider) => Land();

    void Land()
    {
        if (!IsWhole || onUpY - WorldPositionY <= HighEnough) return;
        Show(broken, 1);
        if (Draggable.Physics.DraggableCollider is { } touched) untouchable.Take(touched);
        cooking.Start(FadeInFadeOut(false));
    }

    public void Heat(bool on)
    {
        if (on) StartCooking(true);
        else StopAllCooking();
    }

    public void StartCooking(bool isFadingIn)
    {
        if (IsWhole || currState < eatingState.Length - 1) return;
        cooking.Start(FadeInFadeOut(isFadingIn));
        burningEggSoundAc?.Set(true);
    }

    /// <summary>What is burnt is gone at once, and everything else stays as it is.</summary>
    public void StopAllCooking()
    {
        cooking.Stop();
        burningEggSoundAc?.Stop();
        panLock.Release();
        PutOut();
        if (!isBurnt && Picture.Sprite != broken) return;
        isBurnt = false;
        Draggable.DestroyMe();
    }

    void PutOut()
    {
        if (fire.Live() is { fireHealth: > 0 } flame) flame.StopFire(1);
    }

    /// <summary>It fries until it is done, or fades away on the floor.</summary>
    Steps FadeInFadeOut(bool isFadingIn)
    {
        for (var time = 0f; time < FryTime; time += Clock.FrameTime)
        {
            var alpha = isFadingIn ? Maths.Blend(FryingAlpha, 1, time / FryTime) : MathF.Min(1, FryTime - time);
            Picture.Color = Picture.Color with { A = alpha };
            yield return Wait.Frame;
        }
        if (!isFadingIn)
        {
            Draggable.DestroyMe();
            yield break;
        }
        Picture.Color = Picture.Color with { A = 1 };
        isCooked = true;
        yield return Wait.Inner(Burning(BurnDelay));
    }

    Steps Burning(float delay)
    {
        fire.Live()?.FireUp();
        yield return delay;
        isBurnt = true;
        panLock.For(SmokeTime, Object.FirstAbove<WFEFryingPan>()?.Object.First<WFPhysics>()?.DraggableCollider);
        Picture.Enabled = false;
        burningEggSoundAc?.Stop();
        fire.Live()?.StopFire(DieSpeed);
        yield return SmokeTime;
        isBurnt = false;
        Draggable.DestroyMe();
    }

    /// <summary>One bite with the fork.</summary>
    public void ChangeState()
    {
        if (currState < 0) Draggable.DestroyMe();
        else Show(eatingState[currState--], 1);
    }
}
