namespace Wrenfold.Custom.Grandparents;

/// <summary>One flame of the old stove, and its knob. It cooks what stands on it, also in a pan, and a teapot whistles.</summary>
public sealed class WFCGrandparentsStove : WFBehaviour
{
    const float GrownSize = 0.99f;

    static readonly NameWords teapot = new(["teapot"], ignoreCase: true);

    /// <summary>Seconds in the heat until food is cooked.</summary>
    public float cookDelay = 2;
    public WFSocket? stoveSocket;
    public SoundClip? turnOnStoveSound, teapotWhistle;

    /// <summary>The flame.</summary>
    public SceneObject? onSprite;
    public bool isOn;

    [Unsaved] public WFDraggableObject? draggableObject;

    readonly OneRun cooking;
    WFSocket? draggableSocket;
    OwnedSound? teapotAC;

    public WFCGrandparentsStove() => cooking = new(this);

    protected override void Started()
    {
        teapotAC = new(this, teapotWhistle, loop: true);
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, Show, _ => WFSoundManager.Instance?.Play(turnOnStoveSound, is3D: true, target: Transform));
        WhileHeld.In(this, stoveSocket, Take, Leave);
        AtEnd(LeavePan);
        // In the morning a pot comes to rest first.
        SaveCare.Of(this).Refresh(_ => BoilTea(isOn), delay: 0.2f);
    }

    void Show(bool on)
    {
        isOn = on;
        if (onSprite.Live() is { } flame) flame.Active = on;
        if (Object.FirstBelow<SpriteDisplay>() is { } knob) knob.MirrorX = on;
        StartCooking(on);
    }

    void Take(WFDraggableObject thing)
    {
        draggableObject = thing;
        draggableSocket = thing.Object.FirstBelow<WFSocket>();
        if (draggableSocket.Live() is { } pan) pan.OnReceivedObject += PutIntoPan;
        StartCooking(isOn);
    }

    void Leave(WFDraggableObject thing)
    {
        LeavePan();
        BoilTea(false);
        draggableObject = null;
        cooking.Stop();
    }

    void LeavePan()
    {
        if (draggableSocket.Live() is { } pan) pan.OnReceivedObject -= PutIntoPan;
        draggableSocket = null;
    }

    void PutIntoPan(object sender, WFDraggableObject food) => StartCooking(isOn);

    void StartCooking(bool state)
    {
        if (state) cooking.Start(YCook(), WhileRunning.Beside);
        else cooking.Stop();
        BoilTea(state);
    }

    void BoilTea(bool state)
    {
        if (draggableObject.Live() is not { } pot || !teapot.FindIn(pot.Name)) return;
        var steam = pot.Object.FirstBelow<ParticleEffect>();
        if (state) steam?.Play();
        else steam?.Stop();
        teapotAC?.Set(state);
    }

    /// <summary>One after the other, each as soon as it has grown. Whatever was taken away meanwhile stays raw.</summary>
    Steps YCook()
    {
        yield return cookDelay;
        // Not below the hob: who taps a pan just then has lifted it for a moment.
        if (draggableObject.Live() is not { } pan) yield break;
        foreach (var food in pan.Object.AllBelow<WFEFoodItem>())
        {
            while (IsIn(pan, food) && food.GetObject<WFDraggableObject>()?.Sprites is { } look && look.Scale.X < GrownSize) yield return Wait.Frame;
            if (IsIn(pan, food)) food.CookFood(withParticle: true);
        }
    }

    static bool IsIn(WFDraggableObject pan, WFEFoodItem food) => food.Live() != null && food.Transform.IsWithin(pan.Transform);
}
