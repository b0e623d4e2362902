namespace Wrenfold.Custom;

/// <summary>Fish for show, which swim from wall to wall. A tap on the glass, and they dart about for a moment.</summary>
public sealed class WFCHomeAquarium : WFInteractive
{
    /// <summary>How far fish keep from the walls, and how much of their haste is left a frame after it.</summary>
    const float Gap = 0.15f, Calming = 0.99f;
    const int FirstOrder = 11;

    /// <summary>The picture of the tank: where they swim.</summary>
    public SpriteDisplay? aquarium;
    public SpriteDisplay[] fishes = [];

    /// <summary>From how many to how many of them show.</summary>
    public Vector2 activeFishCount;

    /// <summary>Shares of a way from wall to wall, in each frame.</summary>
    public float speedMin = 0.001f, speedMax = 0.01f;

    public bool boostEnabled;
    public float boostMin = 0.01f, boostMax = 0.02f;
    public float boostDuration = 1;

    readonly List<Leg> legs = [];
    bool boost;
    float boostPower;

    /// <summary>A way of one fish to a wall, seen from the tank, which may move.</summary>
    sealed class Leg
    {
        public required SpriteDisplay Fish;
        public bool ToRight;
        public float Speed, Share;
        public Vector3 From, To;
    }

    protected override void Started()
    {
        if (aquarium.Live() == null) return;
        var randomizeFishes = fishes.Where(static fish => fish.Live() != null).ToList();
        while (randomizeFishes.Count > 0 && Chance.Float(activeFishCount.X, activeFishCount.Y) > legs.Count)
        {
            var fish = randomizeFishes[Chance.Int(0, randomizeFishes.Count)];
            randomizeFishes.Remove(fish);
            Show(fish);
        }
        foreach (var fish in randomizeFishes)
        {
            fish.Object.First<WFESpriteAnimation>()?.StopAnimation();
            fish.Object.Active = false;
        }
        SaveCare.Of(this).Settle(Gather);
    }

    /// <summary>No save tells where they swim: each morning they begin anew.</summary>
    void Gather()
    {
        foreach (var leg in legs)
        {
            if (leg.Fish.Live() is not { } fish) continue;
            fish.MirrorX = false;
            fish.Transform.Position = aquarium!.Bounds.Centre;
            fish.Object.First<WFESpriteAnimation>()?.ResetAnimation();
        }
    }

    void Show(SpriteDisplay fish)
    {
        fish.Object.Active = true;
        fish.Object.First<WFESpriteAnimation>()?.PlayAnimation();
        fish.SortingOrder = legs.Count + FirstOrder;
        var (tank, room) = (aquarium!.Bounds.Centre, RoomFor(fish));
        fish.Transform.Position = new(tank.X + Chance.Float(-room.X, room.X), tank.Y + Chance.Float(-room.Y, room.Y), 0);
        var leg = new Leg { Fish = fish, ToRight = fish.MirrorX, Speed = Chance.Float(speedMin, speedMax) };
        Launch(leg);
        legs.Add(leg);
    }

    /// <summary>How far from the middle of the tank it gets, to each side.</summary>
    Vector2 RoomFor(SpriteDisplay fish) => Vector2.Max(Vector2.Zero, (aquarium!.Bounds.Size - fish.Bounds.Size).Flat() / 2 - new Vector2(Gap));

    /// <summary>It turns, and sets off for the other wall.</summary>
    void Launch(Leg leg)
    {
        leg.ToRight = !leg.ToRight;
        leg.Share = 0;
        var tank = aquarium!.Transform.Position;
        leg.From = leg.Fish.Transform.Position - tank;
        leg.To = leg.From with { X = aquarium.Bounds.Centre.X - tank.X + (leg.ToRight ? 1 : -1) * RoomFor(leg.Fish).X };
    }

    protected override void Frame()
    {
        foreach (var leg in legs)
        {
            if (leg.Fish.Live() == null) continue;
            if (leg.Share >= 1) Launch(leg);
            leg.Fish.MirrorX = leg.ToRight;
            leg.Fish.Transform.Position = aquarium!.Transform.Position + Vector3.Lerp(leg.From, leg.To, MathF.Min(1, leg.Share));
            leg.Share += leg.Speed + Haste();
        }
    }

    float Haste()
    {
        if (boost) return Chance.Float(boostMin, boostMax);
        return boostPower > 0.01f ? boostPower *= Calming : 0;
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!boostEnabled) return;
        boost = true;
        CallLater(nameof(StopBoost), boostDuration);
    }

    void StopBoost()
    {
        boostPower = Chance.Float(boostMin, boostMax);
        boost = false;
    }
}
