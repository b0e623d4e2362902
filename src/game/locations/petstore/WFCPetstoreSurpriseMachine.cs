namespace Wrenfold.Custom.Petstore;

/// <summary>
/// Each press brings out a ball with a toy that no other ball has. It takes the colour of one that is gone from the glass.
/// </summary>
public sealed class WFCPetstoreSurpriseMachine : WFBehaviour
{
    const int Shell = 0, Toy = 1;
    const int OrderOutside = 15;
    const float Push = 200, Lift = 150;
    static readonly Vector2 start = new(0.03f, 0.5f);

    /// <summary>Where balls lie until somebody takes them, or the next one knocks them off.</summary>
    public Transform? spwnPlace;

    /// <summary>What is in no ball that is out.</summary>
    public List<Sprite> availableToySprites = [];
    public SoundClip? onSpawnSound;

    /// <summary>Where balls appear; above their place, if nothing is said.</summary>
    public Transform? target;

    /// <summary>How high a ball comes to lie, and the seconds until then.</summary>
    public float distance = -0.45f, time = 1;
    public int sortOrderInHole = 11;
    public List<Sprite> usedToySprites = [];

    readonly WorkLock work;
    OwnedSound? rattle;
    WFClickSpawner? spawner;

    public WFCPetstoreSurpriseMachine() => work = new(this);

    protected override void Started()
    {
        rattle = new(this, onSpawnSound);
        if (!Fill(out spawner)) return;
        HandOut.Of(this, spawner)!.OnOut(HandleDraggableSpawned).OnBack(HandleDraggableAdded);
        SaveCare.Of(this).Settle(() => Glide.Finish(this)).Refresh(_ => SetupLists());
    }

    static SpriteDisplay? Part(WFBehaviour ball, int index) =>
        ball.Object.FirstBelow<WFSprites>(inactiveToo: true)?.Transform.Children is { } parts && parts.Count > index ? parts[index].Object.First<SpriteDisplay>() : null;

    /// <summary>What balls from earlier days hold is taken.</summary>
    void SetupLists()
    {
        availableToySprites.AddRange(usedToySprites);
        usedToySprites.Clear();
        foreach (var ball in WFPoolManager.Instance!.InPlay(spawner!.templatesToSpawn))
            if (Part(ball, Toy)?.Sprite is { } toy && availableToySprites.Remove(toy)) usedToySprites.Add(toy);
    }

    void HandleDraggableAdded(WFBehaviour ball)
    {
        if (Part(ball, Toy)?.Sprite is { } toy && usedToySprites.Remove(toy)) availableToySprites.Add(toy);
    }

    void HandleDraggableSpawned(WFDraggableObject ball)
    {
        ball.Object.First<WFEBallWithToy>()?.SetToBall();
        rattle!.Play();
        SetToySprite(ball);
        CleanOutput(ball);
        work.Take(Object.First<BoxCollider>(), ball.Physics.DraggableCollider);
        if (target.Live() is { } output) ball.WorldPosition = output.Position.Flat();
        else ball.LocalPosition = start;
        Glide.LocalPlace(this, ball.Object, ball.LocalPosition with { Y = distance }, time, Ease.Linear, then: () => reenableBoxcollider(ball));
    }

    void reenableBoxcollider(WFDraggableObject ball)
    {
        work.Release();
        ball.UpdateSorting(sortOrderInHole, SpriteLayer.S_INTERACTIVE);
    }

    void SetToySprite(WFDraggableObject ball)
    {
        if (Part(ball, Shell) is { } shell && Object.First<WFESpawnerContentDisplay>()?.stateObjectsParent.Live() is { } states && spawner!.AvailItemsCount < states.Children.Count)
            ball.Sprites?.Paint(shell, states.Children[spawner.AvailItemsCount].Object.First<SpriteDisplay>()!.Color);
        // Without any it keeps what it had.
        if (availableToySprites.Count == 0 || Part(ball, Toy) is not { } toy) return;
        toy.Sprite = Chance.Pick(availableToySprites);
        availableToySprites.Remove(toy.Sprite!);
        usedToySprites.Add(toy.Sprite!);
    }

    /// <summary>Whatever still lies there makes room.</summary>
    void CleanOutput(WFDraggableObject next)
    {
        if (spwnPlace.Live() is not { } place) return;
        foreach (var last in place.Object.AllBelow<WFDraggableObject>())
        {
            if (last == next) continue;
            last.UpdateSorting(OrderOutside, SpriteLayer.S_INTERACTIVE);
            last.BeginDrop();
            last.Physics.AddForce(new(Chance.Float(-Push, Push), Lift), ForceMode.Push);
        }
    }
}
