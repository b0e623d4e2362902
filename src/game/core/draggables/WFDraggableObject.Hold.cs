namespace Wrenfold.Core;

public partial class WFDraggableObject
{
    const float ProbeRadius = 0.15f, FingerRadius = 0.02f, TrayGrowth = 0.06f;

    /// <summary>The tip of a small finger rolls this far while it rests.</summary>
    internal const float Roll = 0.15f;

    /// <summary>What of the things under a held one counts: a region, or another input object that lies in front.</summary>
    readonly record struct Under(ISensitive? Region, IRequireOrderAndLayerUpdate? Input);

    /// <summary>Follows the finger and finds out what lies underneath. The release acts on what is noted here.</summary>
    public virtual bool PointerHold(Vector2 position, int index)
    {
        if (position.Y < 0 && IsInTray)
        {
            GrowInTray();
            return false;
        }
        if (!isMoving)
        {
            if (tapDelay > 0 && Clock.Now - tapStart < tapDelay) return true;
            // A press in the tray has opened no tap window, and now it is too late for one.
            if (tapStart == 0) IgnoreThisTap();
            PointerDown(position);
            // Whoever hears of it may have put something else into the hand.
            if (!isMoving) return true;
        }
        Follow(position);
        UpdateSorting(index + bonusOrderWhenHeld, SpriteLayer.S_DRAGGABLE);

        var previousSocket = CurrentSocketParent;
        var under = FindUnder(position);
        var socket = under.Region as WFSocket;
        ReportRegion(under.Region, position);
        if (isMoving) DwellOnNavigator(position);
        if (isMoving) ReportSocket(socket, previousSocket);
        if (!isMoving) return true;
        currentInput = (IInput?)under.Input;
        OnPointerHold?.Invoke(this, position);
        return true;
    }

    void GrowInTray()
    {
        if (tapTimerInMenu <= 0 || tapTimerInMenu >= Clock.Now || Sprites is not { } sprites) return;
        var elapsed = Clock.Now - tapTimerInMenu;
        sprites.Scale = Vector2.One * (1 + TrayGrowth * MathF.Min(1, Haste * elapsed));
        if (elapsed > 0.1f) tapTimerInMenu = 0;
    }

    /// <summary>While the tray closes, the room moves below a finger that does not.</summary>
    bool RestsWhereItPressed(Vector2 position) => RestsAt(pointerDownPosition, position);

    bool RestsAt(Vector2 press, Vector2 position) =>
        Vector2.Distance(position - new Vector2(0, WFCameraBounds.Instance!.WorldPositionY - viewAtPress), press) <= Roll;

    void Follow(Vector2 position)
    {
        hasMovedOn |= !RestsWhereItPressed(position);
        // So is a slice whose release counts as one elsewhere.
        isFresh &= RestsAt(pressPosition, position);
        var factor = 2 / (Screen.Height / Screen.DotsPerInch);
        var target = position + pointerOffset + factor * offsetAnimationProgress * draggableOffset;
        offsetAnimationProgress = MathF.Min(1, offsetAnimationProgress + Haste * Clock.FrameTime);
        if (lockPosition)
        {
            // What pours at its place is not thrown by the way it came.
            (mouseDelta, lastWorldPosition) = (Vector2.Zero, WorldPosition);
            return;
        }

        var view = WFCameraBounds.Instance!.Rect;
        var bounds = WFUtilities.CalculateBoundsFromRenderers(Object, Physics.customBounds);
        // Something without a picture measures nothing, and lies nowhere.
        if (bounds is { width: 0, height: 0 }) bounds = new(WorldPositionX, WorldPositionY, 0, 0);
        var (least, most) = (view.xMin + (WorldPositionX - bounds.xMin), view.xMax - (bounds.xMax - WorldPositionX));
        WorldPosition = new(MathF.Min(MathF.Max(target.X, least), most), target.Y);
        mouseDelta += (WorldPosition - lastWorldPosition - mouseDelta) * Math.Clamp(30 * Clock.FrameTime, 0, 1);
        lastWorldPosition = WorldPosition;
    }

    Under FindUnder(Vector2 position)
    {
        var region = Physics.GetSensitiveUnderMe(this, position, false, ProbeRadius);
        // A finger may hit a place that the legs of its person miss. Whoever stands on the floor before a seat keeps standing.
        if ((region == null || !Counts(region)) && Physics.GetSensitiveUnderMe(this, position, true, FingerRadius) is { } aimedAt && (IsFreeBed(aimedAt) || !IsOverFloor)) region = aimedAt;
        var inputs = Physics.IsOverIInputs(position);
        if (region != null)
            for (var i = inputs.Count - 1; i >= 0; i--)
                if (!WFUtilities.IsAInFront(inputs[i].SortingGroup, region.SortingGroup)) inputs.RemoveAt(i);

        var under = new Under(region, inputs.Count > 0 ? inputs[0] : null);
        if (region != null && inputs.Count > 0) under = Choose(region, inputs);
        return under.Region is { } chosen && (!Counts(chosen) || IsShutIn(chosen)) ? under with { Region = null } : under;
    }

    bool IsOverFloor => Probe.Point(new(WorldPositionX, Physics.SupportBottom), PhysicsLayer.FloorMask).IsHit;

    /// <summary>Nobody is put there by their feet, least of all by a small child.</summary>
    bool IsFreeBed(ISensitive region) => IsCreature && region is WFSocket bed && ContainsSocketTag(bed.socketTag) is { rotate: not 0 } && bed.HasRoomFor(this);

    /// <summary>Between a region and things that lie before it. A region on, or behind, a thing that holds it belongs to that thing.</summary>
    static Under Choose(ISensitive region, List<IRequireOrderAndLayerUpdate> inputs)
    {
        IRequireOrderAndLayerUpdate? around = null;
        foreach (var one in inputs)
        {
            if (!Shape2DExtensions.IsInsideObject(region.Object, one.Object)) continue;
            around = one;
            break;
        }
        if (around == null) return new(region, WFUtilities.IsAInFront(region.SortingGroup, inputs[0].SortingGroup) ? null : inputs[0]);
        if (WFUtilities.IsChildOf(around.Object, region.Object) || around is WFDraggableObject held && held.HaveASocketParent()) return new(region, null);
        var isNeighbour = region.Object.Parent is { } parent && around.Object != parent && WFUtilities.IsChildOf(around.Object, parent);
        return new(isNeighbour ? region : null, around);
    }

    /// <summary>A socket or hover region counts only for what carries its tag. A socket without one keeps nothing, and notices all.</summary>
    bool Counts(ISensitive region) => region switch
    {
        WFSocket socket => socket.socketTag.name == "" || ContainsSocketTag(socket.socketTag) != null && !FrontPanel.Hides(socket),
        WFHovering hover => ContainsHoverTag(hover.hoverTag) != null,
        _ => true,
    };

    /// <summary>A door switches the board behind it off. A bag on that takes nothing through the door.</summary>
    static bool IsShutIn(ISensitive region) => region.Object.FirstAbove<WFPlacementCollider>() is { Collider.Enabled: false };

    /// <summary>Whoever hears of it may take the thing out of the finger, and then there is nothing more to tell.</summary>
    void ReportRegion(ISensitive? region, Vector2 position)
    {
        var hover = region as WFHovering;
        if (region == currentSensitive.Live())
        {
            region?.HoldOverRegion(this, this, position);
            if (isMoving && hover != null) OnOverHoverHold?.Invoke(this, hover);
            return;
        }
        currentSensitive.Live()?.LeaveRegion(this, this, position);
        LeaveHover();
        if (!isMoving) return;
        currentSensitive = region;
        region?.EnterRegion(this, this, position);
        if (!isMoving || hover == null) return;
        currentHoverObject = hover;
        OnOverHoverEnter?.Invoke(this, hover);
    }

    void LeaveHover()
    {
        var left = currentHoverObject.Live();
        currentHoverObject = null;
        if (left != null) OnOverHoverExit?.Invoke(this, left);
    }

    /// <summary>
    /// Over a place that would take it, the door behind that place is not meant. Neither is a door of the next room
    /// that happens to be where the finger came through the last one. In the bar beside a narrow room a finger is at
    /// the edge of the room, where what it holds is seen. Who is only carried past a door does not rest there.
    /// </summary>
    void DwellOnNavigator(Vector2 position)
    {
        var view = WFCameraBounds.Instance!.Rect;
        position.X = Math.Clamp(position.X, view.xMin, view.xMax);
        var navigator = CurrentSocketParent?.HasRoomFor(this) == true ? null : Physics.IsOverIInput(position, WFPhysics.SweepType.RaycastFromMouse) as WFRoomNavigator;
        if (navigator != lastNavigator.Live())
        {
            timeOverNavigator = 0;
            lastNavigator = navigator;
            return;
        }
        if (navigator == null) comesThroughDoor = false;
        if (navigator == null || comesThroughDoor) return;
        if (Vector2.Distance(position, restsAt) > WaverOfHand) (restsAt, timeOverNavigator) = (position, 0);
        timeOverNavigator += Clock.FrameTime;
        if (timeOverNavigator <= ChangeRoomTime) return;
        timeOverNavigator = 0;
        if (navigator.ignoreAutomaticRoomChange || navigator.goToRoom is { } room && roomIgnoreInterogations.Invoke(room)) return;
        comesThroughDoor = true;
        navigator.ChangeRoom(false, true);
    }

    /// <summary>With the view, without being any faster for it.</summary>
    internal void ComeAlong(float distance)
    {
        if (!isMoving || lockPosition) return;
        WorldPositionX += distance;
        lastWorldPosition.X += distance;
    }

    void ReportSocket(WFSocket? candidate, WFSocket? previous)
    {
        if (candidate != null)
        {
            candidate.RemoveNulls();
            candidate = candidate.FindSeat(this);
            if (socketIgnoreInterogations.Invoke(candidate) || !candidate.IsFitting(Physics) && !candidate.HasRoomFor(this)) candidate = null;
        }
        if (candidate != null && candidate == previous) OnOverSocketHold?.Invoke(this, candidate);
        else
        {
            if (previous != null) OnOverSocketExit?.Invoke(this, previous);
            if (candidate != null) OnOverSocketEnter?.Invoke(this, candidate);
            // Taken from the finger by that, it was never noted here, and no release tells that it has left.
            if (candidate != null && !isMoving) OnOverSocketExit?.Invoke(this, candidate);
        }

        if (!isMoving) return;
        CurrentSocketTag = candidate == null ? null : ContainsSocketTag(candidate.socketTag);
        if (CurrentSocketParent == previous) CurrentSocketParent = CurrentSocketTag == null ? null : candidate;
    }

    public virtual void PointerDrag(Vector2 position, Vector2 delta)
    {
        if (position.Y < 0 && IsInTray) return;
        OnPointerDrag?.Invoke(this, position);
        currentSensitive.Live()?.DragOverRegion(this, this, position);
        if (CurrentSocketParent is { } socket) OnOverSocketDrag?.Invoke(this, socket);
        if (currentHoverObject.Live() is { } hover) OnOverHoverDrag?.Invoke(this, hover);
        if (!isMoving && Vector2.Distance(position, pressPosition) > Roll) tapStart = 0.1f;
    }
}
