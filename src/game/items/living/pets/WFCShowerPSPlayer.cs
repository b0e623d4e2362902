namespace Wrenfold.Custom;

/// <summary>The head of a shower for pets. Water runs as long as it is held, and whoever sits below gets foam, and then clean.</summary>
public sealed class WFCShowerPSPlayer : WFInteractive
{
    /// <summary>So high above the seat of the pet the drops are in the tub.</summary>
    const float WaterLine = 0.4f;

    /// <summary>The water.</summary>
    public WFEInstantiateParticleSystem? psInst;
    public SoundClip? waterSoundLoop;

    /// <summary>The bubbles come up where the pet sits.</summary>
    public RObject psInstBubbles = new();
    public RComponent rPetSocket = new();

    /// <summary>How long it takes until a pet is clean.</summary>
    public float cleanUpDelay = 2;
    public WFEHose? hose;
    public int orderOnHold;

    OwnedSound? _audioController;

    WFDraggableObject? Bather => rPetSocket.GetTarget<WFSocket>()?.FirstChild;

    protected override void Started()
    {
        _audioController = new(this, waterSoundLoop, loop: true);
        RefWait.When(this, FallIntoTub, rPetSocket);
    }

    void FallIntoTub()
    {
        foreach (var water in Object.AllBelow<ParticleEffect>(inactiveToo: true))
            if (water.Object.First<SortGroup>() is { } drops) drops.Window = ClipWindow.Above(rPetSocket.GetTarget<WFSocket>()!.Transform, WaterLine);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        Run(true);
        if (psInstBubbles.Target?.First<WFEInstantiateParticleSystem>() is { } bubbles && Bather is { } pet)
        {
            bubbles.WorldPosition = pet.WorldPosition;
            bubbles.Play();
        }
        CallLater(nameof(ResetPet), cleanUpDelay);
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        base.OnPointerHold(sender, position);
        GetObject<WFDraggableObject>()!.UpdateSorting(orderOnHold, SpriteLayer.S_INTERACTIVE);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        Run(false);
        CancelCalls();
        if (hose.Live() is { } line) line.layerName = SpriteLayer.S_INTERACTIVE;
    }

    void Run(bool on)
    {
        // Otherwise the hose would hold the water back.
        if (hose.Live() is { } line) line.isFlowing = on;
        psInst.Live()?.Set(on);
        _audioController?.Set(on);
    }

    /// <summary>Whoever is washed wears nothing, and shines.</summary>
    public void ResetPet()
    {
        if (Bather?.Object.First<WFEPetController>() is not { } pet) return;
        pet.Undress();
        pet.removeShampooPS();
        pet.ResetDirtPatterns();
        pet.Object.First<WFEPolygonPet>()?.ShowCleanParticle();
    }
}
