/*
 * Runs the balloon game from spawning to reward. BalloonSpawner copies random templates under one
 * root and sends them upwards; a press on a balloon plays its pop, then pushes its neighbours or,
 * for a bomb, pops them too. Each popped balloon that is no bomb reports to BalloonCounter, which
 * pays through the current minigame once enough of the wanted type are gone. Spawner and counter
 * are reached through static instances, which the first live one of each takes.
 */
namespace Wrenfold.Core;

public enum BalloonType { RedHeart, PurpleHeart, YellowHeart, YellowBubble, GreenBuuble, Fox, Bear, Bomb }

/// <summary>Balloons rise without end, and some of one kind bring hearts.</summary>
public sealed class MinigameController_Balloon : MinigameController
{
    public SceneObject? startScreen;
    [Unsaved] public bool isSpeedUp, isZoomOut;

    public override void StartGame()
    {
        if (startScreen.Live() is { } screen) ShowScreen(screen);
    }

    /// <summary>
    /// The two factors multiply: an amount of 3 becomes 15 when sped up, 6 when zoomed out and 30
    /// with both.
    /// </summary>
    public override void AddReward(int amount, CurrencyType currency) => base.AddReward(amount * (isSpeedUp ? 5 : 1) * (isZoomOut ? 2 : 1), currency);
}

public sealed class BalloonSpawner : Behaviour
{
    public static BalloonSpawner? Instacnce { get; private set; }

    public List<SceneObject> balloonTemplates = [];
    public float secondsBetweenSpawns = 1;
    public int balloonMinVelocity = 1, balloonMaxVelocity = 3;
    public Transform[] spawnPoints = [];
    public Transform? balloonsRoot;
    /// <summary>
    /// Two below the first index, so the first round can take index 0 as well: 0 is 2 away from -2,
    /// and more than 1 is asked for.
    /// </summary>
    int prevIndex = -2;

    /// <summary>One that lies beside a room begins anew with each visit.</summary>
    protected override void SwitchedOn()
    {
        if (Instacnce.Live() == null) Instacnce = this;
        Run(Spawner());
    }

    protected override void SwitchedOff()
    {
        // Only the holder gives the place up, so another spawner that goes off does not take it
        // from the active one.
        if (Instacnce == this) Instacnce = null;
        // They would hang in the air when it is shown again.
        if (balloonsRoot.Live() is not { } left) return;
        foreach (var balloon in left.Children) balloon.Object.Remove();
    }

    public Steps Spawner()
    {
        yield return Wait.Frame;
        while (true)
        {
            prevIndex = NextIndex();
            var place = spawnPoints[prevIndex].Position;
            var balloon = Chance.Pick(balloonTemplates).Copy(place with { Z = 0 }, parent: balloonsRoot!.Object);
            // The upper bound is exclusive, so 1 and 3 give a speed of 1 or 2. Equal bounds would
            // leave nothing to draw from and are used as they are.
            balloon.First<PhysicsBody>()!.Velocity = new(0, balloonMinVelocity == balloonMaxVelocity ? balloonMinVelocity : Chance.Int(balloonMinVelocity, balloonMaxVelocity));
            // Read again in each round, so a changed pause counts without a restart.
            yield return secondsBetweenSpawns;
        }
    }

    /// <summary>Not where the last one rose, nor beside it, as long as there is another place.</summary>
    int NextIndex()
    {
        // The tries are limited because with few places none may be far enough from the last one.
        // After 50 misses any place will do, even the same again.
        for (var tries = 0; tries < 50; tries++)
            if (Chance.Int(0, spawnPoints.Length - 1) is var index && Math.Abs(index - prevIndex) > 1) return index;
        return Chance.Int(0, spawnPoints.Length);
    }

    public void ZoomOut() => Zoom(0.5f);

    public void ZoomIn() => Zoom(1);

    /// <summary>
    /// The root is scaled and not each balloon, so those already in the air change size together.
    /// </summary>
    void Zoom(float scale) => Tweens.ScaleTo(balloonsRoot!.Object, new() { X = scale, Y = scale, Time = 1, Ease = Ease.Linear });
}

/// <summary>Pops under a finger and pushes those around it away.</summary>
public sealed class BalloonBehaviour : Behaviour
{
    const float Push = 1.5f, Blast = 2;

    /// <summary>
    /// One list for all balloons, filled anew by each probe, so its content is only good until the
    /// next pop.
    /// </summary>
    static readonly List<Hit> found = [];

    public float knockbackForce = 40;
    public WFClickableObject? clickable;
    public WFEObjectAnimation? animation;
    public Collider? collider, triger;
    [Stored] LayerBits _layerMask = LayerBits.All;
    public BalloonType balloonType;
    public SoundClip? popSound;
    OwnedSound? pop;

    protected override void Started()
    {
        pop = new(this, popSound, positional: false);
        clickable!.OnPointerDown += Clickable_OnPointerDown;
    }

    protected override void Removed()
    {
        if (clickable.Live() is { } pressed) pressed.OnPointerDown -= Clickable_OnPointerDown;
    }

    /// <summary>The finger is free for the next one at once.</summary>
    void Clickable_OnPointerDown(object sender, Vector2 position)
    {
        WFCameraManager.Instance!.SetDraggable<WFClickableObject>(clickable, null, position);
        PopTheBalloon();
    }

    public void PopTheBalloon() => Run(DestroyBalloon());

    public Steps DestroyBalloon()
    {
        pop?.Play();
        animation!.PlayTheAnimation();
        // The balloon stays until its animation has ended. Its colliders go off first, so that it
        // is not touched again meanwhile.
        collider!.Enabled = triger!.Enabled = false;
        var place = Transform.Position.Flat();
        Probe.Circle(found, place, balloonType == BalloonType.Bomb ? Blast : Push, layers: _layerMask);
        // A copy is walked because a bomb pops others inside the loop, and their probes write into
        // the same list.
        foreach (var hit in found.ToArray())
        {
            if (hit.Collider is not { } other || other.Object == Object) continue;
            // Bombs pop each balloon in reach, and another bomb among them carries the chain on.
            // Other types push bodies straight away from their own middle; a body at the very same
            // place is left alone, since a zero vector has no direction to normalize.
            if (balloonType == BalloonType.Bomb) other.Object.First<BalloonBehaviour>()?.PopTheBalloon();
            else if (other.Object.First<PhysicsBody>() is { } body && other.Transform.Position.Flat() - place is var way && way != default) body.Push(Vector2.Normalize(way) * knockbackForce);
        }
        // A bomb does not count itself, but the balloons it takes do, as each runs through this
        // method.
        if (balloonType != BalloonType.Bomb) BalloonCounter.Instance.Live()?.BalloonPop(this);
        // Waits for the whole animation: 6 pictures at 0.1 seconds each make 0.6 seconds.
        yield return animation.frameSpeed * animation.objects.Length;
        Object.Remove();
    }

    protected override void TriggerBegan(Collider other)
    {
        // Goes without sound, push or count, unlike a popped one.
        if (other.Object.Tag == "Collider") Object.Remove();
    }
}

/// <summary>The icon of one kind.</summary>
public sealed class BalloonTypeHolder : Behaviour
{
    public BalloonType type;
}

/// <summary>Shows which kind brings hearts next, and how many of it.</summary>
public sealed class BalloonCounter : Behaviour
{
    public static BalloonCounter? Instance { get; private set; }

    public WorldText? balloonCounter;
    public BalloonTypeHolder[] icons = [];
    [Unsaved] public int activeIconIndex, balloonCount;

    protected override void Started()
    {
        if (Instance.Live() == null) Instance = this;
        Begin();
    }

    void Begin()
    {
        SelectBalloonType();
        // Gives 3, 4 or 5, as the upper bound is exclusive.
        balloonCount = Chance.Int(3, 6);
        Show();
    }

    void Show() => balloonCounter!.Text = $"{balloonCount}";

    public void SelectBalloonType()
    {
        activeIconIndex = Chance.Int(0, icons.Length);
        for (var i = 0; i < icons.Length; i++) icons[i].Object.Active = i == activeIconIndex;
    }

    public void BalloonPop(BalloonBehaviour balloon)
    {
        // Other types leave the count as it is.
        if (balloon.balloonType != icons[activeIconIndex].type) return;
        balloonCount--;
        Show();
        if (balloonCount > 0) return;
        MinigameController.Instance.Live()?.AddReward();
        Begin();
    }
}
