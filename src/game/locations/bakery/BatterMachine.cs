namespace Wrenfold.Custom;

/// <summary>
/// A machine that bakes. A bowl of batter that is held over its funnel tips and pours; then the child chooses what that
/// becomes, and the machine hands it out.
/// </summary>
public abstract class BatterMachine : WFBehaviour
{
    /// <summary>One kind of bread or cake, with all that it can become.</summary>
    [Record]
    public sealed class BreadTypes
    {
        public Sprite? breadType;
        public BreadResults[] breadSpawnerAndSprite = [];

        /// <summary>Each kind remembers what was chosen last.</summary>
        public int currentBreadResultIndex;
    }

    [Record]
    public sealed class BreadResults
    {
        public Sprite? breadResult;

        /// <summary>Has the spawner that hands it out.</summary>
        public RObject clickSpawner = new();
    }

    const float Tilt = 30, TiltTime = 1.2f, FlowsAfter = 1, PourTime = 2;

    /// <summary>How far from the funnel a finger may be that still pours.</summary>
    const float Reach = 1.2f;

    static readonly Vector2 beside = new(0.4f, 0);

    /// <summary>Two arrows around a picture each: of the kind, and of what it becomes.</summary>
    public WFClickableObject? changeBread, changeBreadResults;
    public SpriteDisplay? breadTypeSR, breadResultSR;

    /// <summary>What runs into the funnel, and what comes out with the cake.</summary>
    public WFEInstantiateParticleSystem? psInst, puffInst;

    /// <summary>The funnel, and where the cake comes out.</summary>
    public WFSocket? sock;
    public RComponent targetSock = new();

    /// <summary>A light for a machine at rest, and one for a machine that works.</summary>
    public Transform? readySwitch;
    public BreadTypes[] breads = [];
    public int currentBreadIndex;

    /// <summary>It holds batter.</summary>
    public bool hasAccepted;
    public float delay = 3;
    public SoundClip? pouringClip;

    readonly OneRun resetMold;
    readonly WorkLock growing;
    OwnedSound? ac;
    WorkRun? baking;
    WFDraggableObject? bowl;
    Color liquidColor = Color.White;

    protected BatterMachine() => (resetMold, growing) = (new(this), new(this));

    public bool isPreparingFood => baking?.IsRunning == true;

    protected BreadTypes Kind => breads[currentBreadIndex];

    protected BreadResults Result => Kind.breadSpawnerAndSprite[Kind.currentBreadResultIndex];

    protected override void Created()
    {
        if (sock.Live() is { } funnel) SocketFilter.Refuse(this, funnel, static thing => !thing.Object.Has<WFECrafting>());
    }

    protected override void Started()
    {
        currentBreadIndex = new Ring(breads.Length).Keep(currentBreadIndex);
        ac = new(this, pouringClip, loop: true);
        baking = MakeRun(new(this, delay, ShowWork, SpawnTarget));
        SaveCare.Of(this).Settle(Rest);
        Sockets.HearOver(this, sock, hold: HoldOver);
        AtEnd(StopPouring);
        ShowWork(false);
        ShowChoice();
    }

    /// <summary>What else happens while it bakes.</summary>
    protected virtual WorkRun MakeRun(WorkRun run) => run;

    /// <summary>Shows what there is to choose now.</summary>
    protected abstract void ShowChoice();

    protected virtual void ShowWork(bool on)
    {
        if (readySwitch.Live()?.Children is not [var ready, var busy, ..]) return;
        (ready.Object.Active, busy.Object.Active) = (!on, on);
    }

    /// <summary>Batter has come in, and the child may choose.</summary>
    protected virtual void Accept() => ShowChoice();

    void HoldOver(object sender, WFDraggableObject held, Vector2 finger)
    {
        if (held == bowl)
        {
            if (Vector2.Distance(finger, sock!.WorldPosition) > Reach) StopPouring();
            return;
        }
        if (hasAccepted || isPreparingFood || bowl.Live() != null || held.Object.First<WFECrafting>() is not { } craft || craft.GetLastRecipe() == null) return;
        bowl = held;
        bowl.OnPointerUp += LetGo;
        bowl.lockPosition = true;
        bowl.WorldPosition = sock!.WorldPosition + beside;
        Glide.Angle(this, bowl.Object, Tilt, TiltTime);
        liquidColor = craft.fillObject.Live()?.FirstBelow<SpriteDisplay>(inactiveToo: true)?.Color ?? Color.White;
        resetMold.Start(Pour(craft));
    }

    Steps Pour(WFECrafting craft)
    {
        yield return FlowsAfter;
        if (psInst.Live()?.particleSys.Live() is { } stream) stream.StartColor = liquidColor;
        psInst.Live()?.Play();
        ac!.Play();
        yield return PourTime - FlowsAfter;
        craft.ResetAll();
        craft.ResetLastRecipe();
        hasAccepted = true;
        StopPouring();
        Accept();
    }

    void LetGo(object sender, Vector2 position) => StopPouring();

    /// <summary>Too early, the batter stays in the bowl.</summary>
    void StopPouring()
    {
        resetMold.Stop();
        psInst.Live()?.Set(false);
        ac?.Stop();
        if (bowl.Live() is not { } held) return;
        bowl = null;
        held.OnPointerUp -= LetGo;
        held.lockPosition = false;
        if (this.Live() != null) Glide.Angle(this, held.Object, 0, TiltTime);
    }

    /// <summary>Nothing is found leaning or half grown tomorrow.</summary>
    void Rest()
    {
        StopPouring();
        Glide.Finish(this);
        foreach (var window in Windows) window.Transform.LocalScale = Vector3.One;
    }

    IEnumerable<SpriteDisplay> Windows
    {
        get
        {
            if (breadTypeSR.Live() is { } kind) yield return kind;
            if (breadResultSR.Live() is { } result) yield return result;
        }
    }

    protected void ChooseKind(bool next)
    {
        var ring = new Ring(breads.Length);
        currentBreadIndex = next ? ring.Next(currentBreadIndex) : ring.Previous(currentBreadIndex);
    }

    protected void ChooseResult(bool next)
    {
        var ring = new Ring(Kind.breadSpawnerAndSprite.Length);
        Kind.currentBreadResultIndex = next ? ring.Next(Kind.currentBreadResultIndex) : ring.Previous(Kind.currentBreadResultIndex);
    }

    /// <summary>Makes a window pop out of the machine. Nothing can be changed until it is there.</summary>
    protected void Grow(SpriteDisplay? window)
    {
        const float rises = 0.3f, settles = 0.1f;
        if (window.Live() is not { } picture) return;
        growing.For(rises + settles, changeBread, changeBreadResults);
        picture.Transform.LocalScale = new(0.2f, 0.2f, 1);
        Glide.Scale(this, picture.Object, new(1.1f), rises, Ease.Linear, () => Glide.Scale(this, picture.Object, Vector2.One, settles, Ease.Linear));
    }

    protected void Bake() => baking!.Start();

    /// <summary>What lay there before falls out.</summary>
    protected void DiscardSocket() => targetSock.GetTarget<WFSocket>()?.DiscardAll();

    protected virtual void SpawnTarget()
    {
        hasAccepted = false;
        DiscardSocket();
        Result.clickSpawner.Target?.First<WFClickSpawner>()?.GenerateNewItem();
        puffInst.Live()?.Play();
        ShowChoice();
    }
}
