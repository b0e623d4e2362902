namespace Wrenfold.Custom;

/// <summary>
/// Water to play in. What falls onto it dives, comes up again and floats, with a wave around it. A fish swims away, and now
/// and then a heart rises where it was. This file lets things float; the other one lets them surf.
/// </summary>
public sealed partial class WFCWater : WFBehaviour
{
    const float Dive = 0.1f, Rise = 2, HeartRise = 1.3f, Shore = 1.5f, UnderWater = 0.25f;

    public SoundClip? surfboardMovingSound;

    /// <summary>The ripples around one thing. Each of their frames is as wide as the thing.</summary>
    public SceneObject? wave;

    public RObject waterEffectsContainer = new();
    public WFEObjectAnimation? water_splash;

    /// <summary>How far a board keeps away from the ends of the water line.</summary>
    public float leftLimit, rightLimit;

    public float width, height;

    /// <summary>What a fish may leave behind, as long as there are gifts to win.</summary>
    public SceneObject? heartTemplate;

    /// <summary>Under the water. Tall people stand there; everything else comes up again.</summary>
    public WFPlacementCollider? bed;

    readonly List<(WFDraggableObject Thing, SceneObject Ripples)> waves = [];
    EdgeCollider? coll;
    WFPlacementCollider? placementCollider;
    SpriteDisplay? waterSpriteRenderer;

    EdgeCollider Line => coll.Live() ?? (coll = Object.First<EdgeCollider>()!);
    WFPlacementCollider Surface => placementCollider.Live() ?? (placementCollider = Object.First<WFPlacementCollider>()!);
    int Order => Surface.SortingGroup?.SortingOrder ?? 0;

    protected override void Started()
    {
        if (Fill(out waterSpriteRenderer)) waterSpriteRenderer.Size = new(width, height);
        Surface.OnCollision += HandleCollision;
        if (bed.Live() is { } ground) ground.OnCollision += HandleBed;
        // Things that stand in the water from the outset find their own place first.
        SaveCare.Of(this).Settle(HandleOnBeforeSave).Resume(HandleOnAfterLoad).Refresh(_ => HandleOnAfterLoad(), Dive);
    }

    protected override void Removed()
    {
        if (placementCollider.Live() is { } surface) surface.OnCollision -= HandleCollision;
        if (bed.Live() is { } ground) ground.OnCollision -= HandleBed;
    }

    /// <summary>Whoever drinks a potion in the water is gone at once, and so is the frog that they were when that ends.</summary>
    protected override void Frame()
    {
        for (var i = waves.Count - 1; i >= 0; i--)
            if (waves[i].Thing.Live() is not { Active: true }) RemoveWave(i);
    }

    void HandleCollision(object sender, Contact collision)
    {
        if (collision.Object.First<WFDraggableObject>() is not { } thing) return;
        WFCDebugLogDisplayer.OwnPrinter("1: Collision: " + thing.Name, this);
        LayOnWater(thing);
        if (IsAwaited(thing)) return;

        var half = WidthOf(thing) / 2;
        var x = MathF.Max(Line.Points[0].X + half, MathF.Min(thing.LocalPositionX, Line.Points[1].X - half - Shore));
        if (x != thing.LocalPositionX) thing.Transform.LocalPosition = new(x, thing.LocalPositionY, 0);
        Splash(thing);
        GoingDown(thing);
    }

    void LayOnWater(WFDraggableObject thing)
    {
        thing.RestOn(Surface);
        thing.WorldPositionY += WorldPositionY - thing.Physics.SupportBottom;
    }

    /// <summary>What comes back to its place here is seen by nobody at first, and then grows. It floats when it is as high and as wide as it will be.</summary>
    bool IsAwaited(WFDraggableObject thing)
    {
        if (WFPoolManager.Instance?.IsAway(thing) != true) return false;
        Run(FloatWhenBack(thing));
        return true;
    }

    Steps FloatWhenBack(WFDraggableObject thing)
    {
        while (WFPoolManager.Instance?.IsAway(thing) == true) yield return Wait.Frame;
        if (thing.Live() is { IsMoving: false, IsFalling: false } && thing.Object.Parent == Object) Float(thing);
    }

    /// <summary>Let go below the water line, it sank.</summary>
    void HandleBed(object sender, Contact collision)
    {
        if (collision.Object.First<WFDraggableObject>() is not { } thing || IsTallEnough(thing)) return;
        if (IsFish(thing)) GoingDown(thing);
        else if (IsAwaited(thing)) LayOnWater(thing);
        else Float(thing);
    }

    /// <summary>Nobody stands with their face under water.</summary>
    bool IsTallEnough(WFDraggableObject thing) => thing.Object.First<Creature>() is { } swimmer && (swimmer.Head.Live() is not { } head || head.Bounds.Bottom > WorldPositionY);

    void Float(WFDraggableObject thing)
    {
        thing.RestOn(Surface);
        AddWaterEffect(thing);
        GoingUp(thing);
    }

    void Splash(WFDraggableObject thing)
    {
        if (water_splash.Live() is not { } template) return;
        var splash = template.Object.Copy(new(thing.WorldPositionX, WorldPositionY, thing.WorldPositionZ), default, waterEffectsContainer.Target);
        splash.NeverSaved = true;
        if (splash.First<SortGroup>() is { } group) group.SortingOrder = Order + 2;
        var drops = splash.First<WFEObjectAnimation>()!;
        drops.onEndAnimReached += Remove_splash;
        drops.PlayTheAnimation();
    }

    static void Remove_splash(object sender) => ((WFEObjectAnimation)sender).Object.Remove();

    void GoingDown(WFDraggableObject thing)
    {
        if (IsFish(thing)) MoveBy(thing, -1, new() { Name = "fishGoingDown", Time = Dive, Ease = Ease.Linear, Then = () => DestroyFish(thing) });
        else MoveBy(thing, -3 * (HeightOf(thing) / 4), new() { Name = "goingDown", Time = Dive, Ease = Ease.Linear, Then = () => GoingUp(thing) });
        AddWaterEffect(thing);
    }

    void GoingUp(WFDraggableObject thing)
    {
        var rise = RiseOf(thing);
        RememberHeight(thing, rise);
        MoveBy(thing, rise, new() { Name = "goingUp", Time = Rise, Ease = Ease.OutElastic });
    }

    static void MoveBy(WFDraggableObject thing, float distance, TweenPlan plan) => Tweens.MoveTo(thing.Object, plan with { Y = thing.LocalPositionY + distance, Local = true });

    /// <summary>How far below its place in the water it is.</summary>
    float RiseOf(WFDraggableObject thing)
    {
        if (thing.Object.First<WFECharacterController>() is { } person)
            return WorldPositionY - thing.Physics.SupportBottom - HeightOf(thing) / 2 + BuoyancyOf(person);
        if (thing.Sprites?.MainSprite is not { } picture) return 0;
        var seen = picture.Bounds;
        return WorldPositionY - seen.Bottom - UnderWater * seen.Size.Y;
    }

    static float BuoyancyOf(WFECharacterController person) => person.bodyType switch
    {
        CharacterBodyType.Child or CharacterBodyType.Baby => 0,
        _ when person.socketData.accesory.Live()?.FirstChild is { Object.Tag: "floater" } => -0.15f,
        _ => -0.3f,
    };

    static float WidthOf(WFDraggableObject thing) => WFUtilities.CalculateBoundsFromRenderers(thing.Object).width;

    static float HeightOf(WFDraggableObject thing) =>
        WFUtilities.CalculateBoundsFromRenderers(thing.Object, thing.Object.First<WFECharacterController>()?.visualData.bodyRenderer).height;

    static bool IsFish(WFDraggableObject thing) => thing.Object.Tag == "fish" && !thing.Object.Has<WFECharacterController>();

    void AddWaterEffect(WFDraggableObject thing)
    {
        thing.OnPointerDown -= RemoveWaterEffect;
        thing.OnPointerDown += RemoveWaterEffect;
        thing.OnDestroyEvent -= Vanish;
        thing.OnDestroyEvent += Vanish;
        if (!HasObject(thing)) return;
        if (IsBoard(thing)) PrepareToSurf(thing);
        if (waves.Exists(one => one.Thing == thing) || wave.Live() is not { } template) return;

        WFCDebugLogDisplayer.OwnPrinter($"addwave={Surface.Name} {thing.Name}", this);
        var made = template.Copy(new(thing.WorldPositionX, WorldPositionY, 0), default, waterEffectsContainer.Target);
        made.Name = $"{(int)thing}_wave";
        made.NeverSaved = true;
        if (made.First<WFEObjectAnimation>() is { } ripples)
        {
            var wide = WidthOf(thing) + 0.2f;
            foreach (var frame in ripples.objects)
                if (frame.First<SpriteDisplay>() is { } picture) picture.Size = picture.Size with { X = wide };
        }
        if (made.First<SortGroup>() is { } group) group.SortingOrder = Order + 1;
        if (waterSpriteRenderer.Live() is { } water) water.SortingOrder = Order + 1;
        waves.Add((thing, made));
    }

    /// <summary>A finger takes it.</summary>
    void RemoveWaterEffect(object sender, Vector2 position)
    {
        var thing = (WFDraggableObject)sender;
        Leave(thing);
        thing.OnPointerUp -= HandleLetGo;
        thing.OnPointerUp += HandleLetGo;
        if (IsBoard(thing) && HasRider(thing)) thing.Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
    }

    /// <summary>It leaves play, perhaps because its supply has run out and takes it back.</summary>
    void Vanish(object sender) => Leave((WFDraggableObject)sender);

    void Leave(WFDraggableObject thing)
    {
        Tweens.Stop(thing.Object);
        thing.OnPointerDown -= RemoveWaterEffect;
        thing.OnDestroyEvent -= Vanish;
        RemoveWave(thing);
    }

    /// <summary>What was only touched floats on.</summary>
    void HandleLetGo(object sender, Vector2 position)
    {
        var thing = (WFDraggableObject)sender;
        thing.OnPointerUp -= HandleLetGo;
        if (!thing.HasMovedOn && !thing.HaveASocketParent()) Float(thing);
    }

    void RemoveWave(WFDraggableObject thing)
    {
        if (waves.FindIndex(one => one.Thing == thing) is >= 0 and var at) RemoveWave(at);
    }

    void RemoveWave(int at)
    {
        waves[at].Ripples.Live()?.RemoveNow();
        waves.RemoveAt(at);
    }

    void DestroyFish(WFDraggableObject fish)
    {
        InstantiateHeart(fish);
        if (fish.Physics.DraggableCollider is { } touched) touched.Enabled = true;
        fish.DestroyMe();
    }

    void InstantiateHeart(WFDraggableObject fish)
    {
        if (heartTemplate.Live() is not { } template || WFGiftsManager.Instance?.GetRandomGift() == null || Chance.Value <= 0.5f) return;
        var heart = template.Copy(fish.WorldPosition3, default, Object);
        heart.NeverSaved = true;
        if (heart.First<SortGroup>() is { } group) group.SortingOrder = fish.SortingOrder;
        Tweens.MoveTo(heart, new()
        {
            Y = heart.Transform.LocalPosition.Y + HeartRise, Local = true, Ease = Ease.OutElastic, Then = () => heart.First<WFCHeart>()?.EnableMe(),
        });
    }

    /// <summary>Everything is where it will float, and no save keeps a wave.</summary>
    void HandleOnBeforeSave()
    {
        foreach (var thing in GetDraggablesFromWater())
        {
            Tweens.Stop(thing.Object);
            StopSurfing(thing);
            RemoveWave(thing);
            if (!thing.Physics.Kinematic) continue;
            if (IsFish(thing)) DestroyFish(thing);
            else PutAfloat(thing);
        }
    }

    void HandleOnAfterLoad()
    {
        foreach (var thing in GetDraggablesFromWater())
        {
            // One that still falls lands in its own time.
            if (!thing.Physics.Kinematic || thing.IsMoving) continue;
            PutAfloat(thing);
            AddWaterEffect(thing);
        }
    }

    void PutAfloat(WFDraggableObject thing)
    {
        var rise = RiseOf(thing);
        RememberHeight(thing, rise);
        thing.WorldPositionY += rise;
    }

    bool HasObject(WFDraggableObject thing) => WFUtilities.IsChildOf(thing.Object, Surface.Object) && thing.Object.IsShown;

    List<WFDraggableObject> GetDraggablesFromWater()
    {
        var things = new List<WFDraggableObject>();
        foreach (var child in Transform.Children)
            if (child.Object.First<WFDraggableObject>() is { } thing) things.Add(thing);
        return things;
    }
}
