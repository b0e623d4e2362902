namespace Wrenfold.Extensions;

public abstract partial class Creature
{
    const float clickInterval = 0.3f, holdNotMoveTime = 0.75f;

    /// <summary>No place that anybody is ever held at.</summary>
    static readonly Vector2 nowhere = new(-9999);

    public event Delegate? OnPointerDownEvent, OnPointerUpEvent;

    /// <summary>It was let go twice within a moment.</summary>
    public event Delegate? OnDoubleClickEvent;

    /// <summary>It was held without being moved.</summary>
    public event Delegate? OnHoldNotMovedEvent;

    float lastClick, holdNotMoved;
    Vector2 startPosition;

    /// <summary>Takes what was let go on its body, at a place, if it has a hand for it.</summary>
    internal virtual bool TakeInHand(WFDraggableObject thing, Vector2 place) => false;

    /// <summary>On the way into a seat they sit already, as they did when they were held over it.</summary>
    internal abstract void ComeTo(WFSocket seat);

    /// <summary>Nobody glides into a bed: on the way they would stand in it, and tip over.</summary>
    internal abstract bool LiesIn(WFSocket place);

    /// <summary>Fingers touch the outline of the body instead of a box around it.</summary>
    private protected void TakeShapeOfBody()
    {
        if (Physics.DraggableCollider is not BoxCollider box) return;
        box.RemoveNow();
        var outline = Object.Add<PolygonCollider>();
        outline.IsTrigger = true;
        Physics.DraggableCollider = outline;
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        FitVisibility();
        if (BottomMenu.Instance?.RemoveIfInMenu(GetGroupString(), Object) == true)
        {
            DraggableObject.IgnoreSamePositionCheck();
            if (DraggableObject.Sprites is { } pictures) pictures.Scale = Vector2.One;
            RestoreState(false);
        }
        ChangeState(CharState.Standing, false);
        Physics.UpdateDragCollider(false, true);
        CheckMenu();
        OnPointerDownEvent?.Invoke(this);
        holdNotMoved = 0;
        startPosition = WorldPosition;
    }

    protected override void OnPointerDrag(object sender, Vector2 position) => CheckMenu();

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (Vector2.Distance(WorldPosition, startPosition) <= WFDraggableObject.Roll) holdNotMoved += Clock.FrameTime;
        if (holdNotMoved <= holdNotMoveTime) return;
        OnHoldNotMovedEvent?.Invoke(this);
        holdNotMoved = 0;
        startPosition = nowhere;
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        var isFree = DraggableObject.DoNotHaveASocketParent();
        if (isFree) ChangeState(CharState.Standing, false);
        TakeBackPlaceholder(GetGroupString());
        if (isFree && FeetsBelowGround() && BottomMenu.Instance is { IsVisible: true })
        {
            ForceAddToMenu(true, false, true);
            onManualAddToMenu?.Invoke(this);
            lastClick = Clock.Now;
        }
        else CountClick();
        OnPointerUpEvent?.Invoke(this);
    }

    void CountClick()
    {
        if (Clock.Now - lastClick >= clickInterval)
        {
            lastClick = Clock.Now;
            return;
        }
        if (OnDoubleClickEvent == null) return;
        // A third release in a row begins anew.
        lastClick = Clock.Now - 9999;
        OnDoubleClickEvent(this);
    }

    /// <summary>Those on a wide seat, or on a stage, move apart. Whoever comes counts by the outline, which may be off by then.</summary>
    private protected void SpreadOver(WFSocket seat)
    {
        var touched = Physics.DraggableCollider!;
        var wasOn = touched.Enabled;
        touched.Enabled = true;
        seat.SortCharacters();
        touched.Enabled = wasOn;
    }
}
