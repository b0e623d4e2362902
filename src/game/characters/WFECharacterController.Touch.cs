namespace Wrenfold.Extensions;

public sealed partial class WFECharacterController
{
    const float clickInterval = 0.3f, holdNotMoveTime = 0.75f;

    /// <summary>No place that anybody is ever held at.</summary>
    static readonly Vector2 nowhere = new(-9999);

    float lastClick, holdNotMoved;
    Vector2 startPosition;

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

    static bool IsSeat(WFSocket socket) => socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSitArea);

    static bool IsBed(WFSocket socket) =>
        socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSleepAreaLeft) || socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSleepAreaRight);

    /// <summary>Over a bed it sits as well, and lies down only when it is let go.</summary>
    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if ((IsSeat(socket) || IsBed(socket)) && socket.CanRecieve(DraggableObject)) ChangeState(CharState.Sitting, false);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (IsBed(socket)) ChangeState(CharState.Sleeping, false);
        if (!IsSeat(socket)) return;
        StandOnFeet();
        ChangeState(CharState.Sitting, false);
        var touched = Physics.DraggableCollider!;
        var wasOn = touched.Enabled;
        touched.Enabled = true;
        socket.SortCharacters();
        touched.Enabled = wasOn;
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        foreach (var hand in socketData.Hands) hand.Active = true;
        if (DraggableObject.DoNotHaveASocketParent() || DraggableObject.CurrentSocketParent == socket) ChangeState(CharState.Standing, false);
    }

    /// <summary>Whoever is pushed off a seat stands up.</summary>
    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => ChangeState(CharState.Standing, false);
}
