namespace Wrenfold.Custom;

/// <summary>
/// A hood that a tap swings down over whoever sits below it. There it gives the hair the colour of its liquid, until the next
/// tap, or until nobody sits there any more.
/// </summary>
public sealed class WFCFashionShowHairConditionerMachine : WFBehaviour
{
    const float AngleUp = 44, SwingTime = 0.5f, DyeTime = 2.5f;

    /// <summary>With this angle its arm leads to where the hood hangs level.</summary>
    const float AngleLevel = -20;

    /// <summary>The arm, which turns. The first thing below it hangs level at its end, with an effect for while it works.</summary>
    public RObject top = new();

    /// <summary>Its colour is the one that the hair takes.</summary>
    public RObject liquid = new();
    public WFSocket? charSocket;

    /// <summary>What is worn there falls off before the hood comes down.</summary>
    public List<WFTagsDefinitions.SensitiveType> disableSockets = [];

    /// <summary>Where a finger finds the hood: up, over a head, over a baby's.</summary>
    public Transform? upBxcd, adultBxcd, babyBxcd;
    public SoundClip? goeson, goesoff, onloop;

    /// <summary>What there is of it only down there, and only up there.</summary>
    public RObject colliderDown = new(), colliderUp = new();

    /// <summary>The liquid, which moves while the machine works.</summary>
    public RObject liquidAnim = new();
    public RObject buttonOff = new(), buttonOn = new();

    readonly OneRun dyeing;
    readonly WorkLock swinging;
    readonly ClosedSlots headwear = new();
    WFClickableObject? clickable;
    WFEInstantiateParticleSystem? ps;
    OwnedSound? down, up, running;
    WhileHeld? seat;
    bool isUp = true;
    float angle;

    public WFCFashionShowHairConditionerMachine() => (dyeing, swinging) = (new(this), new(this));

    public event Action? OnConditionerStart;

    WFECharacterController? Sitter => CharacterOf(seat?.Thing);

    Color? Dye => liquid.Target?.First<SpriteDisplay>()?.Color;

    protected override void Started()
    {
        clickable = Object.First<WFClickableObject>();
        ps = top.Target?.FirstBelow<WFEInstantiateParticleSystem>();
        (down, up, running) = (new(this, goeson), new(this, goesoff), new(this, onloop, loop: true));
        Turn(AngleUp);
        Reach(upBxcd);
        ShowSwitch();
        ShowWork();
        Taps.Hear(this, clickable, () =>
        {
            if (Sitter != null) Swing();
        });
        seat = WhileHeld.In(this, charSocket, Sit, Leave, thing => CharacterOf(thing) != null);
        SaveCare.Of(this).Settle(() =>
        {
            Glide.Finish(this);
            if (!dyeing.IsRunning) return;
            dyeing.Stop();
            SetHairColor();
        });
        AtEnd(() =>
        {
            headwear.Open();
            if (Sitter is { } person) HearHands(person, false);
        });
    }

    static WFECharacterController? CharacterOf(WFDraggableObject? thing) => thing.Live()?.Object.First<WFECharacterController>();

    void Sit(WFDraggableObject thing)
    {
        var person = CharacterOf(thing)!;
        if (!isUp) CloseHeadwear(person);
        HearHands(person, true);
        foreach (var hand in person.socketData.Hands)
            if (hand.FirstChild is { IsCreature: true }) hand.DiscardAll();
    }

    void Leave(WFDraggableObject thing)
    {
        dyeing.Stop();
        if (CharacterOf(thing) is { } person) HearHands(person, false);
        headwear.Open();
        if (!isUp && !swinging.Busy) Swing();
    }

    void HearHands(WFECharacterController person, bool on)
    {
        foreach (var hand in person.socketData.Hands)
            if (on) hand.OnReceivedObject += HandReceived;
            else hand.OnReceivedObject -= HandReceived;
    }

    /// <summary>There is room for one below the hood.</summary>
    void HandReceived(object sender, WFDraggableObject held)
    {
        if (held.IsCreature) held.CurrentSocketParent?.DiscardAll();
    }

    void CloseHeadwear(WFECharacterController person)
    {
        foreach (var slot in person.Object.AllBelow<WFSocket>(inactiveToo: true))
            if (disableSockets.Exists(slot.HasTag)) headwear.Close(slot);
    }

    void Swing()
    {
        dyeing.Stop();
        swinging.Take(clickable);
        var sitter = Sitter;
        if (isUp)
        {
            if (sitter != null) CloseHeadwear(sitter);
            OnConditionerStart?.Invoke();
            down?.Play();
        }
        else
        {
            headwear.Open();
            running?.Stop();
            up?.Play();
        }
        isUp = !isUp;
        Reach(isUp ? upBxcd : sitter?.bodyType == CharacterBodyType.Baby ? babyBxcd : adultBxcd);
        ShowSwitch();
        Glide.Value(this, angle, isUp ? AngleUp : AngleOver(sitter), Turn, SwingTime, Ease.Linear, Arrive);
    }

    static float AngleOver(WFECharacterController? person) => person?.bodyType switch
    {
        CharacterBodyType.Teenager or CharacterBodyType.Child => -30,
        CharacterBodyType.Baby => -40,
        _ => AngleLevel,
    };

    void Turn(float to)
    {
        angle = to;
        if (top.Target is not { } arm) return;
        arm.Transform.LocalAngles = new(0, 0, angle);
        if (arm.Transform.Children is [var hood, ..]) hood.LocalAngles = new(0, 0, AngleLevel - angle);
    }

    void Arrive()
    {
        swinging.Release();
        ShowWork();
        if (isUp) return;
        running?.Play();
        // Whoever was taken out on its way down leaves it nothing to do.
        if (Sitter != null) InvSetHairColor();
        else Swing();
    }

    void Reach(Transform? shape)
    {
        foreach (var one in (ReadOnlySpan<Transform?>)[upBxcd, adultBxcd, babyBxcd])
            if (one.Live() is { } known) known.Object.Active = known == shape;
    }

    void ShowSwitch()
    {
        OneShown.Either(isUp, buttonOff.Target, buttonOn.Target);
    }

    void ShowWork()
    {
        OneShown.Either(isUp, colliderUp.Target, colliderDown.Target);
        if (ps.Live()?.particleSys.Live() is { } rain && Dye is { } dye) rain.StartColor = dye;
        ps.Live()?.Set(!isUp);
        if (liquidAnim.Target?.First<WFEClickObjectAnimation>() is not { } waves) return;
        if (!isUp) waves.PlayAnimation(true);
        else waves.StandStill();
    }

    /// <summary>The hair takes the colour that the liquid has a little later.</summary>
    public void InvSetHairColor() => dyeing.Start(DyeLater(), WhileRunning.Beside);

    Steps DyeLater()
    {
        yield return DyeTime;
        // Not in the tray, but as soon as they are back below it.
        while (Sitter is { IsAway: true }) yield return Wait.Frame;
        SetHairColor();
    }

    void SetHairColor()
    {
        if (isUp || Sitter is not { } person || Dye is not { } dye) return;
        person.visualData.isHairColorChanged = true;
        person.ChangeHairColor(dye);
    }
}
