namespace Wrenfold.Custom;

/// <summary>
/// A vegetable patch with a rabbit below it. It looks out wherever somebody taps the earth, and comes out to eat the carrots
/// and turnips that are put there.
/// </summary>
public sealed class WFCPreschoolSpawnRabbit : WFInteractive
{
    const string TurnipName = "food_001";
    const int Up = 2, Carrot = 3, CarrotEaten = 5, Turnip = 7;
    const float LookAround = 0.5f;

    /// <summary>Those of other places bear their own name.</summary>
    static readonly string[] carrotNames = ["food_002", "carrot"];

    /// <summary>The ground that can be tapped.</summary>
    public WFClickableObject? clickable;

    /// <summary>The first three bring it up, the next three eat a carrot, those from the eighth on a turnip, and the last one ends a meal.</summary>
    public Sprite[] frames = [];
    public Transform? rabbit;
    public SoundClip? rabbitAppearAndEatSound;
    public float animationSpeed = 0.15f;

    /// <summary>So far from the middle of the patch there is earth all around its hole; without it, it digs anywhere.</summary>
    public Vector2 reach;

    [Unsaved] public bool isCarrot, isTurnip, isAnimating;
    readonly OneRun visit;
    readonly WorkLock eating;
    WFSocket? socket;
    SpriteDisplay? sprRenderer;
    WFPlacementCollider? placement;
    OwnedSound? ac;

    public WFCPreschoolSpawnRabbit() => (visit, eating) = (new(this), new(this));

    protected override void Started()
    {
        if (rabbit.Live() is not { } guest || !Fill(out socket)) return;
        (sprRenderer, placement) = (guest.Object.First<SpriteDisplay>(), guest.Object.First<WFPlacementCollider>());
        guest.Object.Active = false;
        ac = new(this, rabbitAppearAndEatSound);
        Sockets.Hear(this, socket, HandleReceive);
        Touches.Hear(this, clickable, down: HandlePointerDown);
        SaveCare.Of(this).Settle(visit.Stop);
    }

    void HandlePointerDown(object sender, Vector2 position)
    {
        if (!isAnimating) visit.Start(PeekABoo(position));
    }

    void HandleReceive(object sender, WFDraggableObject draggable)
    {
        if (isAnimating || !draggable.Object.Has<WFEFoodItem>()) return;
        isTurnip = draggable.Name.Contains(TurnipName, StringComparison.OrdinalIgnoreCase);
        isCarrot = !isTurnip && Array.Exists(carrotNames, name => draggable.Name.Contains(name, StringComparison.OrdinalIgnoreCase));
        if (isTurnip || isCarrot) visit.Start(Eat(draggable));
    }

    Steps PeekABoo(Vector2 position)
    {
        try
        {
            Appear(position.At(0));
            yield return Wait.Inner(Show(0, Up));
            yield return LookAround;
            yield return Wait.Inner(Show(Up, 0));
        }
        finally
        {
            Disappear();
        }
        EatOn();
    }

    Steps Eat(WFDraggableObject food)
    {
        // Nobody takes it out of its mouth.
        eating.Take(food);
        try
        {
            food.Transform.LocalScale /= 2;
            food.WorldPosition = Diggable(food.WorldPosition);
            Appear(food.WorldPosition3 + new Vector3(0.1f, 0.1f, 0));
            ac!.Play();
            yield return Wait.Inner(Show(0, Up));
            Finish(food);
            yield return Wait.Inner(isCarrot ? Show(Carrot, CarrotEaten) : Show(Turnip, frames.Length - 2));
            yield return Wait.Inner(Show(frames.Length - 1, frames.Length - 1));
        }
        finally
        {
            Finish(food);
            Disappear();
        }
        EatOn();
    }

    Vector2 Diggable(Vector2 place) => reach == default ? place : DragLimits.Around(Transform, reach)(place);

    /// <summary>What has come meanwhile.</summary>
    void EatOn()
    {
        if (socket.Live()?.FirstChild is { } waiting) HandleReceive(this, waiting);
    }

    /// <summary>Once: it comes back whole, and may lie somewhere else by then.</summary>
    void Finish(WFDraggableObject food)
    {
        if (!eating.Busy) return;
        eating.Release();
        if (food.Live() != null) food.DestroyMe();
    }

    Steps Show(int first, int last) => SpriteFrames.Play(sprRenderer, frames, first, last, animationSpeed);

    void Appear(Vector3 place)
    {
        isAnimating = true;
        rabbit!.Position = Diggable(place.Flat()).At(place.Z);
        UpdateOrder();
        rabbit.Object.Active = true;
    }

    void Disappear()
    {
        isAnimating = false;
        if (rabbit.Live() is not { } guest) return;
        guest.Object.Active = false;
        sprRenderer!.Sprite = frames[0];
    }

    /// <summary>The lower it comes up, the further in front it is.</summary>
    public void UpdateOrder()
    {
        if (placement.Live() is { } ground) ground.Order = WFUtilities.GetOrderByY(ground.WorldPositionY);
    }
}
