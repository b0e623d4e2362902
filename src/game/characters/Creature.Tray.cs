namespace Wrenfold.Extensions;

public abstract partial class Creature
{
    const string PlaceholderName = "menuEmpty";
    const int InTrayOrder = 32000, OverTrayOrder = 32767;

    /// <summary>It came back from the tray, or went there because it left the view.</summary>
    public event Delegate? OnBecameVisible, OnBecameInvisible;

    /// <summary>The child has dropped it into the tray.</summary>
    public event Delegate? onManualAddToMenu;

    /// <summary>It waits in the tray while its place is out of view.</summary>
    public bool addToMenu = true;

    /// <summary>Hidden by the game: changes of the view do not count.</summary>
    public bool forcedHidden;

    WFEVisibility? visibility;

    // Its place in the world while it waits in the tray.
    Transform? savedParent;
    Vector3 savedPos, savedScale, savedRotation;
    CharState savedState;
    bool savedKinematic;
    int lastOrder;

    /// <summary>Keeps a gap open in the tray while somebody is held over it.</summary>
    SceneObject? empty;
    float supportColliderOffset;

    /// <summary>An invisible mark: on somebody, or in their place in the world while they wait in the tray.</summary>
    public WFEVisibility Visibility { get => visibility.Live() ?? (visibility = MakeVisibility()); set => visibility = value; }

    /// <summary>Another game keeps it, and it only shows in the tray here.</summary>
    internal virtual bool IsVisitor => false;

    Transform HomeOfVisibility => DraggableObject.Sprites!.Transform;

    bool HoldsPlace => Visibility.Transform.Parent != HomeOfVisibility;

    /// <summary>Where it stands, or will stand again as soon as the view comes back to it; null for whoever has no place there.</summary>
    internal Vector2? PlaceInWorld => !HoldsPlace
        ? Object.IsShown ? WorldPosition : null
        : savedParent.Live() is { Object.IsShown: true } around ? around.ToWorld(savedPos).Flat() : null;

    internal CharState PostureInWorld => HoldsPlace ? savedState : charState;

    /// <summary>Tells the tray that there is somebody of its kind.</summary>
    private protected void MeetTray()
    {
        BottomMenu.Instance?.AddMenuGroup(GetGroupString());
        empty = Transform.Child(PlaceholderName)?.Object ?? new SceneObject(PlaceholderName, Object);
        empty.NeverSaved = true;
    }

    /// <summary>Whoever begins out of view waits in the tray from then on.</summary>
    private protected void CheckView()
    {
        if (Visibility.IsObjectVisible()) return;
        Visibility.ObjBecameInvisible();
        Visibility.isVisibleStatus = WFEVisibility.VisibleStatus.Unknown;
    }

    public bool IsInMenu() => BottomMenu.Instance?.ContainsObjectSlowCheck(Object) == true;

    /// <summary>It is held over the tray, and a gap is open for it.</summary>
    public bool IsReadyToGoInMenu() => empty.Live() is { } gap && BottomMenu.Instance?.ContainsObjectSlowCheck(gap) == true;

    /// <summary>It waits there only until the view comes back to its place in the world.</summary>
    internal bool IsAway => IsInMenu() && HoldsPlace;

    /// <summary>It has no place in the world: somebody put it into the tray.</summary>
    public bool OwnedByMenu() => !HoldsPlace && IsInMenu();

    public bool FeetsBelowGround() => Physics.SupportCollider is { Bounds.Bottom: < 0 };

    /// <summary>How far its pivot lies above the ground of the tray. Measured once, so that no posture moves it.</summary>
    public Vector2 GetOffsetInMenu()
    {
        if (supportColliderOffset == 0 && Torso.Live() is { Sprite: { } body } display)
            supportColliderOffset = -body.Local.Y * display.Transform.LocalScale.Y + 0.5f;
        return new(0, supportColliderOffset);
    }

    WFEVisibility MakeVisibility()
    {
        var probe = Object.FirstBelow<WFEVisibility>(inactiveToo: true) ?? new SceneObject("Visibility", Object).Add<WFEVisibility>();
        probe.Object.NeverSaved = true;
        visibility = probe;
        SetVisibilityParent();
        probe.width = Measure().width;
        probe.onVisibility = VisibilityStatusChanged;
        probe.onDestroy = DestroyVisibility;
        return probe;
    }

    Rectangle Measure() => WFUtilities.CalculateBoundsFromRenderers(DraggableObject, Physics.customBounds);

    /// <summary>Brings the mark back to whom it stands for.</summary>
    public void SetVisibilityParent()
    {
        Visibility.Transform.Put(HomeOfVisibility);
        Visibility.Transform.Position = Measure().center.At(WorldPositionZ);
    }

    /// <summary>What it holds and wears makes it wider, and so does lying down.</summary>
    private protected void FitVisibility()
    {
        var bounds = Measure();
        Visibility.Transform.Position = bounds.center.At(WorldPositionZ);
        Visibility.width = bounds.width;
    }

    public void SocketUpdated(object sender, WFDraggableObject draggable)
    {
        if (!IsInMenu()) FitVisibility();
    }

    /// <summary>Whoever waits in the tray goes with the place that waits for it.</summary>
    public void DestroyVisibility()
    {
        if (this.Live() == null) return;
        RemoveFromMenu();
        if (visibility.Live() is { } mark && mark.Transform.Parent != HomeOfVisibility) Object.Remove();
    }

    public void VisibilityStatusChanged(bool status) => VisibilityStatusChanged(status, false);

    /// <param name="pull">Whoever has no place in the world is given one out of sight, so that it is saved with a room.</param>
    public void VisibilityStatusChanged(bool status, bool pull)
    {
        if (this.Live() == null || forcedHidden || !addToMenu) return;
        if (!status)
        {
            if (!IsInMenu()) LeaveWorld();
            return;
        }
        // Whoever is pulled out goes back by itself, as from any other place out of view.
        if (pull) Visibility.isVisibleStatus = WFEVisibility.VisibleStatus.Visible;
        if (HoldsPlace)
        {
            if (BottomMenu.Instance?.RemoveIfInMenu(GetGroupString(), Object) == true) RestoreState(true);
        }
        else if (pull) Park();
        if (hasShampooPS) shampooSound?.Play();
    }

    /// <summary>Somebody who rides out of view comes back by themselves. When they are free again it counts at once whether anybody sees them.</summary>
    internal void KeepFromTray(bool kept)
    {
        if (addToMenu == !kept) return;
        addToMenu = !kept;
        if (!kept && visibility.Live() is { } mark) mark.isVisibleStatus = WFEVisibility.VisibleStatus.Visible;
    }

    public void PullOutFromMenu() => VisibilityStatusChanged(true, true);

    /// <summary>Whoever waits in the tray for a place on something is there again: it goes away, or drives off.</summary>
    internal static void CallBackTo(Transform thing)
    {
        foreach (var one in everybody.ToArray())
            if (one.IsAway && one.Visibility.Transform.IsWithin(thing)) one.PullOutFromMenu();
    }

    public void RemoveFromMenu() => BottomMenu.Instance?.RemoveIfInMenu(GetGroupString(), Object);

    void LeaveWorld()
    {
        if (BottomMenu.Instance is not { } tray) return;
        WFSocket.EndArrival(DraggableObject);
        SaveState();
        savedKinematic = Physics.Kinematic;
        Physics.Kinematic = true;
        ChangeState(CharState.Standing, false);

        var index = Transform.SiblingIndex;
        Visibility.Transform.Put(Transform.Parent);
        WFUtilities.FreeTransform(Object);
        Visibility.Transform.SiblingIndex = index;
        WorldRotation = 0;
        Transform.LocalScale = Vector3.One;
        DraggableObject.UpdateSorting(InTrayOrder, SpriteLayer.S_DRAGGABLE);
        tray.AddObjectToMenu(GetGroupString(), Object, false, true);
        OnBecameInvisible?.Invoke(this);
        if (hasShampooPS) shampooSound?.Stop();
    }

    void Park()
    {
        if (IsVisitor) return;
        if (!IsInMenu() && Transform.Parent != null) return;
        if (!WFRoom.TryGet(out var room, static one => one.SaveHierarchy.Live() != null && !one.RoomTag.RoomName.Contains("GPS"))) return;
        RemoveFromMenu();
        WFUtilities.SetParent(Object, room!.SaveHierarchy);
        Transform.LocalPosition = new(-999, -999, 0);
    }

    public void SaveState()
    {
        savedParent = Transform.Parent;
        (savedPos, savedScale, savedRotation) = (Transform.LocalPosition, Transform.LocalScale, Transform.LocalAngles);
        savedState = charState;
        lastOrder = DraggableObject.SortingOrder;
    }

    /// <param name="fullRestore">Back to its place in the world; else a finger has taken it out of the tray.</param>
    public void RestoreState(bool fullRestore)
    {
        var index = Visibility.Transform.SiblingIndex;
        SetVisibilityParent();
        if (fullRestore)
        {
            Transform.Put(savedParent.Live());
            Transform.SiblingIndex = index;
            (Transform.LocalPosition, Transform.LocalScale, Transform.LocalAngles) = (savedPos, savedScale, savedRotation);
            DraggableObject.UpdateSorting(lastOrder, SpriteLayer.S_INTERACTIVE);
            ChangeState(savedState, false);
            Physics.Kinematic = savedKinematic;
            // Whoever lies takes another stretch of the room than in the tray.
            FitVisibility();
        }
        OnBecameVisible?.Invoke(this);
    }

    /// <summary>Puts it into the tray, without a place in the world to come back to.</summary>
    /// <param name="putInAnyCategory">Into the group that shows, whoever belongs there.</param>
    public void ForceAddToMenu(bool toClosest, bool snap, bool putInAnyCategory)
    {
        PrepareForMenu();
        BottomMenu.Instance?.AddObjectToMenu(putInAnyCategory ? "" : GetGroupString(), Object, toClosest, snap);
    }

    /// <summary>The same, for somebody who may be there already.</summary>
    public void ForceAddToChar(bool toClosest, bool snap, bool putInAnyCategory)
    {
        if (!IsInMenu()) ForceAddToMenu(toClosest, snap, putInAnyCategory);
        else PrepareForMenu();
    }

    void PrepareForMenu()
    {
        DraggableObject.CurrentSocketParent?.Remove(DraggableObject);
        SetVisibilityParent();
        WFUtilities.FreeTransform(Object);
        ChangeState(CharState.Standing, true);
        Physics.Kinematic = true;
        DraggableObject.UpdateSorting(InTrayOrder, SpriteLayer.S_DRAGGABLE);
    }

    /// <summary>Held over the open tray, it finds a gap under the finger.</summary>
    public void CheckMenu()
    {
        if (BottomMenu.Instance is not { IsVisible: true } tray || empty.Live() is not { } gap) return;
        var group = tray.CurrentMenuGroup;
        if (!FeetsBelowGround()) TakeBackPlaceholder(group);
        else if (tray.ContainsObjectSlowCheck(gap)) tray.MoveGap(gap.Transform, WorldPositionX);
        else
        {
            gap.Transform.Put(Transform);
            gap.Transform.LocalPosition = Vector3.Zero;
            DraggableObject.UpdateSorting(OverTrayOrder, SpriteLayer.S_DRAGGABLE);
            tray.AddObjectToMenu(group, gap, true, false);
        }
    }

    void TakeBackPlaceholder(string group)
    {
        if (empty.Live() is not { } gap || BottomMenu.Instance?.RemoveIfInMenu(group, gap) != true) return;
        gap.Transform.Put(Transform);
        gap.Transform.LocalPosition = Vector3.Zero;
    }
}
