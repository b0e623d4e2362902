namespace Wrenfold.Extensions;

/// <summary>A bottle of sauce. Held over food it tips to that side and squirts; nobody pours it over a drink.</summary>
public sealed class WFEKetchup : WFInteractive
{
    public delegate void SauceEvent(SceneObject food);

    /// <summary>Each frame while it squirts over food; and when it holds still again.</summary>
    public event SauceEvent? OnStartSaucing, OnStopSaucing;

    public WFEInstantiateParticleSystem? particle;

    /// <summary>Where it looks for food, seen from itself.</summary>
    public Vector3 raycastOffset;

    /// <summary>Where its pictures are while it pours, and how they are turned: with food to its right, and to its left.</summary>
    public Vector2 offsetLeft, offsetRight;
    public float rotLeft = 225, rotRight = 135;
    public SoundClip? sound;
    public bool is3D = true;

    readonly Leaning leaning;
    WFSprites? mySprites;
    OwnedSound? ac;
    WFEFoodItem? myFoodItem;
    bool isCalled;

    public WFEKetchup() => leaning = new(this, () => mySprites.Live()?.Transform);

    protected override void Started()
    {
        FillFromCildren(out mySprites);
        ac = new(this, sound, loop: true, positional: is3D);
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void SwitchedOff() => Rest();

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (FoodBelow() is not { } food)
        {
            DefaultState();
            return;
        }
        myFoodItem = food;
        if (food.WorldPositionX < WorldPositionX) NewState(offsetRight, rotRight);
        else NewState(offsetLeft, rotLeft);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => DefaultState();

    WFEFoodItem? FoodBelow() => UnderTool.Find(Object, WorldPosition + raycastOffset.Flat(), static touched =>
        touched.First<WFEFoodItem>() is { generalConsumeSound: not WFSoundManager.GeneralConsumingSound.Drink } food ? food : null);

    /// <summary>Its outline reaches higher than what is drawn of it at its sides.</summary>
    static float Middle(WFEFoodItem food) => food.GetObject<WFDraggableObject>()?.Physics.DraggableCollider?.Bounds.Centre.Y ?? food.WorldPositionY;

    void NewState(Vector2 offset, float rotation)
    {
        leaning.Over(WorldPosition + offset, MathF.IEEERemainder(rotation, 360));
        if (!isCalled) particle.Live()?.Play();
        isCalled = true;
        Jet.EndAt(particle.Live()?.particleSys, MathF.Min(WorldPositionY + raycastOffset.Y, Middle(myFoodItem!)));
        ac?.Set(true);
        OnStartSaucing?.Invoke(myFoodItem!.Object);
    }

    void DefaultState()
    {
        if (!isCalled) return;
        isCalled = false;
        leaning.Back();
        particle.Live()?.Stop();
        ac?.Stop();
        if (myFoodItem.Live() is { } food) OnStopSaucing?.Invoke(food.Object);
    }

    void Rest()
    {
        DefaultState();
        leaning.Rest();
    }
}
