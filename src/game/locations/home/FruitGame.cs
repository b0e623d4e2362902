namespace Wrenfold.Custom;

/// <summary>
/// Sweets and coal fall, and a boot that follows the finger catches them. A sweet counts, coal takes one away. Each time its
/// room comes into view a new round begins.
/// </summary>
public sealed class FruitGame : Behaviour
{
    static FruitGame? instance;

    public bool isPlaying = true;
    public int candiesToCollect, candiesCollected;

    /// <summary>In percent.</summary>
    public int chanceToSpawnCoal;

    /// <summary>How far from the middle of the world things fall.</summary>
    public float xSpawnLimit;

    /// <summary>Seconds from one thing to the next.</summary>
    public float candySpawnRate;
    public float candySpawnHeight;
    public Sprite[] candySprites = [];
    public Transform? boot;
    public SceneObject? candy, coal;

    /// <summary>Of these one shows for each sweet.</summary>
    public SceneObject[] counted = [];

    readonly OneRun spawner, bootRoutine;
    InRoom? room;
    Vector3 bootPlace;

    public FruitGame() => (spawner, bootRoutine) = (new(this), new(this));

    public static FruitGame? Instance => instance.Live();

    protected override void Created() => instance = this;

    protected override void Started()
    {
        if (boot.Live() != null) bootPlace = boot!.Position;
        if (Object.FirstAbove<WFRoom>() is { } around) room = new(this, name => name == around.RoomTag.RoomName, BeginOrEnd);
        else Play();
    }

    protected override void Removed()
    {
        if (instance == this) instance = null;
        SetListeners(false);
    }

    void BeginOrEnd(bool isInView)
    {
        Stop();
        if (!isInView) return;
        isPlaying = true;
        // The finger on the way back took the boot along.
        if (boot.Live() != null) boot!.Position = bootPlace;
        Count(-candiesCollected);
        Play();
    }

    void Play()
    {
        SetListeners(true);
        spawner.Start(YCandySpawner());
    }

    void Stop()
    {
        SetListeners(false);
        spawner.Stop();
        bootRoutine.Stop();
        isPlaying = false;
    }

    void SetListeners(bool value)
    {
        if (WFCameraManager.Instance is not { } cameras) return;
        cameras.onPointerDown -= HandleMouseDown;
        cameras.onPointerUp -= HandleMouseUp;
        if (!value) return;
        cameras.onPointerDown += HandleMouseDown;
        cameras.onPointerUp += HandleMouseUp;
    }

    void HandleMouseDown(Vector2 screenPos) => bootRoutine.Start(YFollowMouse());

    /// <summary>Another finger may still lead the boot.</summary>
    void HandleMouseUp(Vector2 screenPos)
    {
        if (Finger == null) bootRoutine.Stop();
    }

    /// <summary>The one that came down last.</summary>
    static Pointer? Finger
    {
        get
        {
            var fingers = Input.Pointers;
            for (var i = fingers.Length - 1; i >= 0; i--)
                if (!fingers[i].HasEnded) return fingers[i];
            return null;
        }
    }

    Steps YFollowMouse()
    {
        while (true)
        {
            if (boot.Live() != null && Finger is { } finger && Cameras.Main is { } camera) boot!.Position = new(camera.ScreenToWorld(finger.Place).X, boot.Position.Y, 0);
            yield return Wait.Frame;
        }
    }

    Steps YCandySpawner()
    {
        for (var timer = candySpawnRate; isPlaying;)
        {
            timer += Clock.FrameTime;
            if (timer >= candySpawnRate)
            {
                timer = 0;
                var isCoal = Chance.Int(0, 100) < chanceToSpawnCoal;
                SpawnItem(isCoal ? coal : candy, isCoal);
            }
            yield return Wait.Frame;
        }
    }

    void SpawnItem(SceneObject? item, bool spawnCoal)
    {
        if (item.Live() is not { } template) return;
        var place = new Vector3(Chance.Float(-xSpawnLimit, xSpawnLimit), candySpawnHeight, 0);
        var falling = template.Copy(place, template.Transform.Angles, Object);
        if (!spawnCoal && candySprites.Length > 0 && falling.FirstBelow<SpriteDisplay>() is { } picture) picture.Sprite = candySprites[Chance.Int(0, candySprites.Length)];
    }

    internal void Catch(FruitGameFruit fruit)
    {
        Count(fruit.type == FruitGameFruit.Type.Candy ? 1 : -1);
        BootBloopEffect();
        fruit.Object.Remove();
        if (candiesCollected == candiesToCollect) HandleGameOver();
    }

    void Count(int more)
    {
        candiesCollected += more;
        for (var i = 0; i < counted.Length; i++) counted[i].Active = i < candiesCollected;
    }

    void BootBloopEffect()
    {
        if (boot.Live() != null) Tweens.PunchScale(boot!.Object, new() { To = new(0.1f), Time = 0.6f });
    }

    void HandleGameOver()
    {
        Stop();
        WFCDebugLogDisplayer.OwnPrinter("GAME 6 OVER", this);
        CallLater(nameof(NextRound), 5);
    }

    void NextRound()
    {
        if (!isPlaying && room is { Shows: true }) BeginOrEnd(true);
    }
}
