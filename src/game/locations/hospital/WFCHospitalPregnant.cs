namespace Wrenfold.Custom.Hospital;

/// <summary>
/// Brings a baby to whoever lies in the bed and expects one. The baby comes from somewhere in the world; a birth that a save
/// cuts short is over at once.
/// </summary>
public sealed class WFCHospitalPregnant : WFBehaviour
{
    const float Opening = 3, Closing = 3;

    public RObject RbedSocket = new(), RbabySocket = new();

    /// <summary>A door that stays shut meanwhile.</summary>
    public RComponent nav = new();
    public RComponent rbutton = new();

    /// <summary>Is told when a birth begins, and when it ends.</summary>
    public RObject clockStateMachine = new();

    /// <summary>Plays when the baby is there.</summary>
    public SoundClip? sound;

    readonly WorkLock patientLies;
    OwnedSound? arrival;
    WFSocket? bedSocket, babySocket;
    AnimatorComponent? anim;
    WFCGetRandomCharacter? world;
    WorkRun? birth;

    /// <summary>The outfit of whoever gives birth.</summary>
    ContentMachine? outfit;

    public WFCHospitalPregnant() => patientLies = new(this);

    public bool isAnim => birth is { IsRunning: true };

    protected override void Started()
    {
        Fill(out anim);
        Fill(out world);
        arrival = new(this, sound);
        RefWait.When(this, Join, RbedSocket, RbabySocket, nav);
    }

    void Join()
    {
        bedSocket = RbedSocket.Target?.First<WFSocket>();
        babySocket = RbabySocket.Target?.First<WFSocket>();
        birth ??= new WorkRun(this, Opening + Closing, busy => SetButton(!busy), static () => { }).At(Opening / (Opening + Closing), Deliver);
        birth.Locks(nav.GetTarget<WFRoomNavigator>());
        SetButton(true);
        Open(false);
        Taps.Hear(this, Object.First<WFClickableObject>(), HandleClick, TapMoment.Release);
        Sockets.Hear(this, bedSocket, leave: HandleRemove);
    }

    void SetButton(bool usable)
    {
        if (rbutton.GetTarget<ButtonElement>() is { } button) button.Usable = usable;
    }

    public void PlaySound() => arrival?.Play();

    /// <summary>The outfit worn there, if its wearer expects a baby. On a child a wide dress is only wide.</summary>
    internal static ContentMachine? Expecting(WFSocket? clothes)
    {
        if (clothes?.FirstChild?.Object.First<ContentMachine>() is not { } worn) return null;
        if (clothes.Object.FirstAbove<WFECharacterController>() is { bodyType: CharacterBodyType.Child }) return null;
        return worn.Find<SwitchVariable>("preg") is { Value: true } ? worn : null;
    }

    void HandleClick()
    {
        if (bedSocket.Live() is not { } bed || babySocket.Live() is not { } cot)
        {
            WFCDebugLogDisplayer.OwnPrinter("sockets are null", this);
            return;
        }
        if (isAnim || bed.FirstChild is not { } lying) return;
        if (cot.Count > 0)
        {
            WFCDebugLogDisplayer.OwnPrinter("baby in bed", this);
            return;
        }
        if (Expecting(lying.Object.First<WFECharacterController>()?.socketData.outfit) is not { } worn) return;
        outfit = worn;
        TellClock("isTrue");
        patientLies.Take(lying);
        Open(true);
        birth?.Start();
    }

    void Deliver()
    {
        if (babySocket.Live() is { Count: 0 } cot && FindBaby() is { } baby)
        {
            baby.PullOutFromMenu();
            // A visitor stays there, and would be back in a moment.
            baby.RemoveFromMenu();
            baby.DraggableObject.CurrentSocketParent?.Remove(baby.DraggableObject);
            cot.Receive(baby.DraggableObject);
        }
        PlaySound();
        outfit.Live()?.GoTo("State 2");
        outfit = null;
        Open(false);
        TellClock("isFalse");
        patientLies.Release();
    }

    /// <summary>Not one that a finger holds, and rather one who is out of view: nobody shall vanish from their mother's arms. In another place they are missed only when there is nobody else.</summary>
    WFECharacterController? FindBaby()
    {
        var babies = Array.FindAll(world.Live()?.GetAllCharacters(CharacterBodyType.Baby, 0, false) ?? [], static baby => !baby.DraggableObject.IsMoving);
        if (Array.FindAll(babies, static baby => !baby.IsVisitor) is { Length: > 0 } own) babies = own;
        // A save takes everybody out of the tray first.
        if (Array.FindAll(babies, static baby => baby.IsInMenu() || !baby.Visibility.IsObjectVisible()) is { Length: > 0 } unseen) babies = unseen;
        return babies.Length > 0 ? Chance.Pick(babies) : null;
    }

    void HandleRemove(object sender, WFDraggableObject patient)
    {
        TellClock("isFalse");
        outfit = null;
    }

    void Open(bool on) => anim.Live()?.Set("open", on);

    void TellClock(string what) => clockStateMachine.Target?.First<ContentMachine>()?.Send(what);
}
