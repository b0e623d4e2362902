namespace Wrenfold.Custom.Hospital;

/// <summary>
/// Shows the bones of whoever lies on it, with the one that is broken, always the same one for the same person. A light on one
/// of two boxes tells whether a hand or a leg needs help.
/// </summary>
public sealed class WFCHospitalXrayBed : WFBehaviour
{
    static readonly Color shining = new(0.336f, 0.713f, 0.494f);

    /// <summary>Its children are the pictures of a man, a woman, a teenager and a child. The first four children of each are its broken bones.</summary>
    public RObject image = new();

    /// <summary>What shows with any picture.</summary>
    public RObject gui = new();
    public RComponent background = new();
    public RComponent rspawner_hand = new(), rspawner_leg = new();
    public RObject displayHand = new(), displayLeg = new();

    /// <summary>Above the two that work only while somebody lies there.</summary>
    public RObject buttons = new();
    public SceneObject? blanket;

    readonly StateGate gate;
    WFClickSpawner? spawnerHand, spawnerLeg;
    bool noHandHelp = true, noLegHelp = true;

    public WFCHospitalXrayBed() => gate = new(this);

    /// <summary>0 and 1 are in the arms, 2 and 3 in the legs; below 0 nothing is broken.</summary>
    public int breakPoint { get; set; }

    public int handCount => spawnerHand.Live()?.AvailItemsCount ?? 0;

    public int legCount => spawnerLeg.Live()?.AvailItemsCount ?? 0;

    protected override void Started()
    {
        (spawnerHand, spawnerLeg) = (rspawner_hand.GetTarget<WFClickSpawner>(), rspawner_leg.GetTarget<WFClickSpawner>());
        if (buttons.Target?.AllBelow<WFClickableObject>(inactiveToo: true) is [var one, var other]) gate.WhenOpen(one, other);
        RemoveCharacter();
        WhileHeld.In(this, Object.FirstOwn<WFSocket>(), patient => HandleRecieve(patient.Object.First<WFECharacterController>()!), _ => RemoveCharacter(),
            static thing => thing.Object.Has<WFECharacterController>());
        HandOut.Of(this, spawnerHand)?.WhenEmpty(empty =>
        {
            noHandHelp = empty;
            SetBreakPoint();
        });
        HandOut.Of(this, spawnerLeg)?.WhenEmpty(empty =>
        {
            noLegHelp = empty;
            SetBreakPoint();
        });
    }

    void HandleRecieve(WFECharacterController patient)
    {
        patient.removeShampooPS();
        breakPoint = (int)patient % 10 % 4;
        SetImage(KindOf(patient), breakPoint);
        SetBreakPoint();
        SetPatient(true);
    }

    void RemoveCharacter()
    {
        SetImage(-1, -1);
        SetPatient(false);
    }

    void SetPatient(bool isThere)
    {
        if (blanket.Live() is { } cover) cover.Active = isThere;
        if (background.GetTarget<SpriteDisplay>() is { } backdrop) backdrop.Color = (isThere ? shining : Color.White) with { A = backdrop.Color.A };
        gate.Set(isThere);
    }

    void SetImage(int kind, int mark)
    {
        if (gui.Target is { } overlay) overlay.Active = kind >= 0;
        if (image.Target?.Transform.Children is not { } pictures) return;
        for (var i = 0; i < pictures.Count; i++)
        {
            pictures[i].Object.Active = i == kind;
            for (var k = 0; k < 4 && k < pictures[i].Children.Count; k++) pictures[i].Children[k].Object.Active = i == kind && k == mark;
        }
    }

    /// <summary>An empty box helps nobody: then the other one shines.</summary>
    void SetBreakPoint()
    {
        var isHand = breakPoint <= 1 && !noHandHelp || noLegHelp;
        OneShown.Either(isHand, displayHand.Target, displayLeg.Target);
    }

    static int KindOf(WFECharacterController patient) => patient.bodyType switch
    {
        CharacterBodyType.Adult => patient.gender == CharacterGender.Male ? 0 : 1,
        CharacterBodyType.Teenager => 2,
        _ => 3,
    };
}
