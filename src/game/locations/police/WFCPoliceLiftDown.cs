namespace Wrenfold.Custom.Police;

/// <summary>
/// A hand on the panel, and the aquarium sinks: behind it are the best places of the house. Another one, and it hides them
/// and all who are there. The coffee machine is put away meanwhile, and while it works the panel refuses.
/// </summary>
public sealed class WFCPoliceLiftDown : WFBehaviour
{
    const float Parked = 50, Speed = 2, ClickPause = 0.25f;

    public event Action? OnSecretRevealed;

    /// <summary>The panel, and frames that run with each move.</summary>
    public RComponent handClickR = new(), coffeeMachineR = new();

    /// <summary>The secret is hidden.</summary>
    public bool isUp = true;

    public Transform? aquariumTransform;
    public float aquariumUp = 4.43f, aquariumDown = 3.285f;

    /// <summary>The hidden places. They are far away as long as the aquarium is up.</summary>
    public Transform? socketsGo, socketUpTransform;

    /// <summary>How high they are when they can be seen.</summary>
    public float socketsPos, socketUpPos;
    public WFCPoliceCoffeeMachine? coffeMachine;

    /// <summary>Answer only while the aquarium is up.</summary>
    public BoxCollider? clickableBg, fishTank;
    public float pitch = 1;
    public SoundClip? goDownSound, goUpSound, accessDeniadSound;

    readonly WorkLock panel;
    readonly StateGate closed;
    WFPlacementCollider? machineTop;
    TwoPlaces? lift;
    OwnedSound? goDownAc, goUpAc, accessDeniedAc;

    public WFCPoliceLiftDown() => (panel, closed) = (new(this), new(this));

    protected override void Started()
    {
        (goDownAc, goUpAc, accessDeniedAc) = (new(this, goDownSound), new(this, goUpSound), new(this, accessDeniadSound));
        closed.WhenOpen(clickableBg, fishTank);
        machineTop = coffeMachine.Live()?.Object.FirstBelow<WFPlacementCollider>(inactiveToo: true);
        // Whoever was put away with the machine in an older world.
        isUp |= machineTop.Live()?.Lying.Count > 0;
        closed.Set(isUp);
        ShowMachine();
        Place(!isUp);
        if (aquariumTransform.Live() is not { } aquarium) return;
        // What has sunk is inside the cupboard, not below it.
        if (aquarium.Object.First<SortGroup>() is { } group) group.Window = ClipWindow.Above(Transform, 0.1f);
        lift = new TwoPlaces(this, !isUp, MathF.Abs(aquariumUp - aquariumDown) / Speed, Ease.InSine, reached: open =>
        {
            if (!open) DisableThings();
        }).Slide(aquarium, new Vector2(aquarium.LocalPosition.X, aquariumUp), new Vector2(aquarium.LocalPosition.X, aquariumDown));
        RefWait.When(this, () => Taps.Hear(this, handClickR.GetTarget<WFClickableObject>(), HandClick), handClickR);
        // Either of them may be new in an old world, and they would take turns the wrong way round for ever.
        RefWait.When(this, () => coffeeMachineR.GetTarget<WFEClickObjectAnimation>().Put(open: !isUp), coffeeMachineR);
    }

    void HandClick()
    {
        if (panel.Busy) return;
        if (coffeMachine.Live() is { isPouring: true })
        {
            if (accessDeniedAc!.Controller is { } refusal) refusal.Pitch = pitch;
            accessDeniedAc.Play();
            return;
        }
        coffeMachine.Live()?.socketMachine.Live()?.DiscardAll();
        panel.For(ClickPause, handClickR.GetTarget<WFClickableObject>());
        isUp = !isUp;
        closed.Set(isUp);
        ShowMachine();
        coffeeMachineR.GetTarget<WFEClickObjectAnimation>()?.PlayAnimation(true);
        if (isUp) GoUp();
        else GoDown();
    }

    /// <summary>What stands on it drops, and is not put away with it.</summary>
    void ShowMachine()
    {
        machineTop.Live()?.SetUsable(isUp);
        coffeMachine.Live()?.Active = isUp;
    }

    void GoDown()
    {
        goDownAc!.Play();
        lift?.Open();
        Place(true);
        OnSecretRevealed?.Invoke();
    }

    void GoUp()
    {
        goUpAc!.Play();
        lift?.Shut();
    }

    void DisableThings() => Place(false);

    void Place(bool shown)
    {
        PutAt(socketsGo, shown ? socketsPos : Parked);
        PutAt(socketUpTransform, shown ? socketUpPos : Parked);

        static void PutAt(Transform? places, float height)
        {
            if (places.Live() is { } known) known.LocalPosition = new(known.LocalPosition.X, height, 0);
        }
    }
}
