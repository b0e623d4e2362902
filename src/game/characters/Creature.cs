namespace Wrenfold.Extensions;

/// <summary>
/// A person or a pet. This file holds what both do in every posture, and how they blink; the others of this class hold how
/// fingers carry them, and their way into the tray and back.
/// </summary>
public abstract partial class Creature : WFInteractive, BottomMenu.IMenuLayoutElement
{
    public delegate void State(CharState state);

    const int ShortestLook = 5, LongestLook = 9;
    const float Blink = 0.2f;

    /// <summary>All people and pets who are here, also those who wait in the tray.</summary>
    internal static readonly List<Creature> everybody = [];

    public event State? OnStateChanged;
    public event Delegate? OnSleep, OnSit, OnStand;

    bool lockEyesState;
    WFDraggableObject? draggableObject;

    /// <summary>The sound of its foam.</summary>
    [Unsaved] private protected OwnedSound? shampooSound;

    public CharState charState { get; private protected set; }

    public WFDraggableObject DraggableObject { get => draggableObject.Live() ?? (draggableObject = GetObject<WFDraggableObject>()!); set => draggableObject = value; }

    private protected WFPhysics Physics => DraggableObject.Physics;

    /// <summary>The picture that its feet are part of.</summary>
    private protected abstract SpriteDisplay? Torso { get; }

    internal abstract SpriteDisplay? Head { get; }

    internal abstract bool AreEyesOpen { get; }

    /// <summary>It is covered in foam.</summary>
    public abstract bool hasShampooPS { get; }

    /// <summary>Rinses the foam off.</summary>
    public abstract void removeShampooPS();

    /// <summary>The tray keeps each kind by itself.</summary>
    public abstract string GetGroupString();

    /// <summary>Takes on a posture: body, places and all that is worn follow.</summary>
    public abstract void ChangeState(CharState new_state, bool force);

    private protected abstract void ShowEyes(bool open);

    public void ChangeToStanding() => ChangeState(CharState.Standing, true);

    public void ChangeToSit() => ChangeState(CharState.Sitting, true);

    public virtual void ChangedToStand() => OnStand?.Invoke(this);

    public virtual void ChangedToSit() => OnSit?.Invoke(this);

    public virtual void ChangedToSleep() => OnSleep?.Invoke(this);

    private protected void TellPosture() => OnStateChanged?.Invoke(charState);

    /// <summary>Takes it out of sight, wherever it is. Until it is shown again no change of the view brings it back.</summary>
    public void HideCharacter()
    {
        forcedHidden = true;
        Active = false;
    }

    public void ShowCharacter()
    {
        Active = true;
        forcedHidden = false;
    }

    /// <summary>One step of the blinking, which goes on by itself.</summary>
    public void OpenEyes()
    {
        if (charState != CharState.Sleeping && !lockEyesState) ShowEyes(true);
        BlinkNext(nameof(CloseEyes), Chance.Int(ShortestLook, LongestLook + 1));
    }

    public void CloseEyes()
    {
        if (!lockEyesState) ShowEyes(false);
        BlinkNext(nameof(OpenEyes), Blink);
    }

    /// <summary>Only one step is ever pending, however often somebody is hidden and shown.</summary>
    void BlinkNext(string step, float seconds)
    {
        CancelCalls(nameof(OpenEyes));
        CancelCalls(nameof(CloseEyes));
        CallLater(step, seconds);
    }

    /// <param name="lockEyesState">Whether blinking leaves the eyes as they are from now on.</param>
    public void OpenCharacterEyes(bool lockEyesState)
    {
        OpenEyes();
        this.lockEyesState = lockEyesState;
    }

    /// <param name="lockEyesState">Whether blinking leaves the eyes as they are from now on.</param>
    public void CloseCharacterEyes(bool lockEyesState)
    {
        CloseEyes();
        this.lockEyesState = lockEyesState;
    }

    protected override void Created()
    {
        base.Created();
        everybody.Add(this);
    }

    protected override void Removed()
    {
        base.Removed();
        everybody.Remove(this);
        // Either may lie elsewhere: in its place in the world, or in the tray.
        if (visibility.Live() is { IsLeaving: false } mark) mark.Object.Remove();
        if (empty.Live() is { IsLeaving: false } gap) gap.Remove();
    }
}
