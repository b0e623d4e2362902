using Wrenfold.Custom.FarmHouse;

namespace Wrenfold.Custom.Grandparents;

/// <summary>Bakes as soon as its door is shut. Who opens it too early has to begin anew.</summary>
public sealed class WFCGrandparentsOven : WFBehaviour
{
    const float DoorTime = 0.2f;

    /// <summary>The door. Its first child is seen while it is shut, the second one while it is open.</summary>
    public RObject RDoor = new();
    public SoundClip? loopSound, doneSound;
    public SpriteDisplay? indicator;

    /// <summary>They glow while it bakes.</summary>
    public SceneObject? heatPipes;
    public Sprite? onSprite, offSprite;
    public WFSocket? socket;

    /// <summary>Seconds until it is done.</summary>
    public float cookingSpeed = 6;
    public bool open;

    OwnedSound? ac;
    WorkRun? baking;

    protected override void Started()
    {
        ac = new(this, loopSound, loop: true);
        baking = new(this, cookingSpeed, ShowHeat, CookFood);
        ShowHeat(false);
        RefWait.When(this, JoinDoor, RDoor);
    }

    void JoinDoor()
    {
        if (RDoor.Target is not { } door) return;
        var leaves = door.Transform.Children;
        var turning = new TwoPlaces(this, open, DoorTime, turned: Turned).Scale(leaves[0], Vector2.One, Vector2.UnitX).Scale(leaves[1], Vector2.UnitX, Vector2.One);
        Taps.Hear(this, door.First<WFClickableObject>(), turning.Toggle, TapMoment.Release);
    }

    void Turned(bool isOpen)
    {
        open = isOpen;
        if (open) baking!.Cancel();
        else if (Raw().Any() || Mold is { IsBaked: false }) baking!.Start();
    }

    BiscuitMold? Mold => socket.Live()?.Object.FirstBelow<BiscuitMold>();

    IEnumerable<WFEFoodItem> Raw() => socket.Live()?.Object.AllBelow<WFEFoodItem>().Where(food => !food.isCooked) ?? [];

    void ShowHeat(bool on)
    {
        ac!.Set(on);
        if (heatPipes.Live() is { } pipes) pipes.Active = on;
        if (indicator.Live() is { } lamp) lamp.Sprite = on ? onSprite : offSprite;
    }

    void CookFood()
    {
        foreach (var food in Raw().ToList()) food.CookFood(withParticle: false);
        Mold?.Bake();
        WFSoundManager.Instance?.Play(doneSound, is3D: true, target: Transform);
    }
}
