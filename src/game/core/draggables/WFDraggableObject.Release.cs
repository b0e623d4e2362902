namespace Wrenfold.Core;

public partial class WFDraggableObject
{
    const float ThrowSpeed = 0.2f, MostForce = 500;

    /// <summary>The finger has gone: a tap, into a socket, thrown, onto a surface, or down.</summary>
    public virtual void PointerUp(Vector2 position)
    {
        if (IsCreature && IsInTray)
        {
            ForgetTouch();
            resetScaleAndRotateCorutine = Run(YResetScaleAndRotation());
            return;
        }
        if (!isMoving)
        {
            Tap(position);
            return;
        }
        if (!hasMovedOn)
        {
            // What was only tapped goes back to where it was, also when the finger rolled or was too quick to be followed.
            if (RestsWhereItPressed(position)) (position, viewAtPress) = (pointerDownPosition, WFCameraBounds.Instance!.WorldPositionY);
            PointerHold(position, 0);
            if (!isMoving) return;
            AimAt(liftedFrom);
        }
        BeginRelease(position);
        if (WFSharing.beforeSave) PutDownForSave(position);
        else LetGo(position);
    }

    void Tap(Vector2 position)
    {
        var isTap = Clock.Now - tapStart < tapDelay;
        ForgetTouch();
        if (!isTap) return;
        OnTapped?.Invoke(this, position);
        stateMachine.Live()?.Send("OnPointerTap");
    }

    /// <summary>The next touch would take over the start of this one, and the thing would jump.</summary>
    void ForgetTouch()
    {
        tapStart = 0;
        pointerOffset = Vector2.Zero;
    }

    /// <summary>What was only lifted finds its place again, though it may hang beside it, have folded under the finger, or be before the hand of somebody else.</summary>
    void AimAt(WFSocket? place)
    {
        var other = CurrentSocketParent;
        if (place.Live() is not { } known || known == other || !known.HasRoomFor(this)) return;
        (CurrentSocketParent, CurrentSocketTag) = (known, ContainsSocketTag(known.socketTag));
        if (other != null) OnOverSocketExit?.Invoke(this, other);
    }

    void BeginRelease(Vector2 position)
    {
        ForgetTouch();
        isMoving = false;
        Physics.Kinematic = false;
        Physics.Simulated = true;
        positionWhenPointerIsUp = WorldPosition;
        pointerUpPosition = position;
        if (Object.IsShown)
        {
            scaleAndRotateCorutine?.Stop();
            scaleAndRotateCorutine = null;
            if (resetScaleAndRotateCorutine is not { HasEnded: false }) resetScaleAndRotateCorutine = Run(YResetScaleAndRotation());
            SaveCare.Of(this).Settle(ComeToRest);
        }
        IgnoreTriggerWhenNotDroppedOnGround = false;
    }

    void LetGo(Vector2 position)
    {
        if (hasMovedOn && !IsCreature && CurrentSocketParent == null) LiftOntoBoard();
        var surface = hasMovedOn ? StandOnSurface() : SurfaceAtStart();
        surface?.UpdateOrdering();
        if (!Object.IsShown || GoIntoSocket(position)) return;

        LeaveSocket(position);
        if (!IsTaken && hasMovedOn) ThrowOrLower(surface, position);
        else if (!IsTaken) GoBack(surface);
        EndRelease(position);
    }

    /// <summary>What is let go with its foot a little below the edge of a table, or of a board behind an open door, was meant to stand on it.</summary>
    void LiftOntoBoard()
    {
        // Whatever rests has sunk in by a hair, and a board of some thickness holds it there.
        const float share = 0.45f, most = 0.4f, hair = 0.05f;
        var (seen, foot) = (Physics.SeenBounds, Physics.SupportBottom);
        var reach = MathF.Min(share * seen.Size.Y, most);
        var board = Physics.PlacementHit(reach, triggersToo: false);
        // Where the floor stops what falls lies above the board of a low cart.
        if (board?.Object.Layer == PhysicsLayer.L_FLOOR()) board = Physics.PlacementHit(reach, [board.Collider], triggersToo: false);
        if (board is not { onCollisionGo: null, Collider: EdgeCollider or BoxCollider } || board.Object.Layer != PhysicsLayer.L_SHELF()) return;
        var up = board.Top - foot;
        if (up > (board.Collider is BoxCollider ? hair : 0) && up <= reach) WorldPositionY += up + 0.01f;
    }

    /// <summary>Finds the surface below and lifts the thing out of it, or out of the floor.</summary>
    WFPlacementCollider? StandOnSurface()
    {
        var surface = Physics.PlacementHit(0);
        if (surface is { Collider.IsTrigger: false })
        {
            var bottom = Physics.SupportBottom + 0.1f;
            if (!StandsAtTray || bottom > 0)
            {
                var top = surface.Collider.Bounds.Top + WFPhysics.EdgeRadiusOf(surface.Collider);
                if (bottom < top) WorldPositionY += top - bottom;
            }
        }
        if (surface != null) return surface;
        if (StandsAtTray)
        {
            IgnoreTriggerWhenNotDroppedOnGround = true;
            return null;
        }
        StayInRoom();
        LiftOutOfFloor(withEdge: true);
        return Physics.PlacementHit(0);
    }

    void StayInRoom()
    {
        if (WFGeneralGameManager.Instance?.RoomNear(WorldPositionX) is not { } room || Physics.DraggableCollider is not { } touched) return;
        var width = touched.Bounds.Size.X;
        if (WorldPositionX - width < room.leftLimit) WorldPositionX = room.leftLimit + width;
        if (WorldPositionX + width > room.rightLimit) WorldPositionX = room.rightLimit - width;
    }

    /// <summary>Something dropped below the floor line stands on the floor above it.</summary>
    void LiftOutOfFloor(bool withEdge)
    {
        var support = Physics.SupportCollider!;
        var from = new Vector2(WorldPositionX, support.Bounds.Bottom);
        var hit = Probe.Ray(from, Vector2.UnitY, layers: PhysicsLayer.FloorMask, triggers: false);
        if (hit.Collider == null) return;
        var edge = withEdge ? 2 * WFPhysics.EdgeRadiusOf(hit.Collider) : 0;
        WorldPositionY = edge + (hit.Point.Y - support.Offset.Y) + (support.Bounds.Size.Y + 0.01f);
    }

    /// <summary>Whatever goes back stands on what it stood on, though the finger rolled past that.</summary>
    WFPlacementCollider? SurfaceAtStart()
    {
        var place = WorldPosition;
        WorldPosition = startPositionWhenPointerIsDown;
        var surface = StandOnSurface();
        WorldPosition = place;
        return surface;
    }

    bool GoIntoSocket(Vector2 position)
    {
        if (CurrentSocketParent is not { } socket || CurrentSocketTag is not { onlyDetectHover: false }) return false;
        OnOverSocketUp?.Invoke(this, socket);
        OnOverSocketExit?.Invoke(this, socket);
        // What lay before a hand and was only lifted lies there again.
        var isBack = hasLain && !hasMovedOn;
        if (!IsTaken && (isBack || !GoesInto(socket, position))) return false;

        FinishRelease(position);
        LeaveSensitive(position);
        // It may have returned from a mouth to the place out of which it was lifted.
        LeaveHover();
        return true;
    }

    /// <summary>Whoever stands before a place is given the thing if they can take it, unless it is let go above their head. Nothing goes into the bin behind them.</summary>
    bool GoesInto(WFSocket socket, Vector2 position)
    {
        if (PersonBefore(socket, position) is not { } person) return IsReceivedBy(socket);
        return IsTakenBy(person, position) || socket.socketTag.name != TrashCan && IsReceivedBy(socket);
    }

    WFDraggableObject? PersonBefore(WFSocket socket, Vector2 position) =>
        !IsCreature && hasMovedOn && ContainsTagType(@"Default\CharRightHand") != null && socket.Object.FirstAbove<Creature>() == null
        && ThingUnder(position) is { IsCreature: true } person && person.DoNotHaveASocketParent() && person.Physics.SeenBounds.Contains(Physics.SeenBounds.Centre.Flat()) && WFUtilities.IsAInFront(person.SortingGroup, socket.SortingGroup) ? person : null;

    bool IsReceivedBy(WFSocket socket)
    {
        socket.LeadToFreePlace(this);
        var target = socket.GetHoverData(this)?.activeTarget.Live() as WFTaggedSensitiveTarget;
        return socket.Receive(this, target == null ? CurrentSocketTag : ContainsSocketTag(target.tagName) ?? CurrentSocketTag);
    }

    /// <summary>Whoever hears of the release may put the thing somewhere else, where it then stays.</summary>
    bool IsTaken => isMoving || IsFalling || HaveASocketParent() || !Object.IsShown;

    void LeaveSocket(Vector2 position)
    {
        CurrentSocketParent = null;
        CurrentSocketTag = null;
        LeaveSensitive(position);
    }

    void ThrowOrLower(WFPlacementCollider? surface, Vector2 position)
    {
        var speed = mouseDelta.Length();
        if (speed <= ThrowSpeed || mouseDelta.Y <= 0)
        {
            Lower(surface, position);
            return;
        }
        mouseDelta /= speed;
        Physics.AddForce(Math.Clamp(250 * speed, 0, MostForce) * mouseDelta, ForceMode.Push);
        Fall();
    }

    /// <summary>Down onto a lower thing, onto the surface where it is, or into a fall.</summary>
    void Lower(WFPlacementCollider? surface, Vector2 position)
    {
        var over = ThingUnder(position);
        if (IsTakenBy(over, position)) return;
        var isOverObject = ComeBefore(over, ref surface);
        if (surface != null && !isOverObject && !StaysOn(surface)) return;
        if (!isOverObject && SitsDownOn(surface) || StepPastSitters()) return;
        if (Physics.Kinematic)
        {
            PutOn(surface);
            // Let go a little lower than another thing, it would hide that one.
            if (all.Find(other => MakesRoomFor(other) && other.LiesAsHighAs(this) && Hides(other.Physics.SeenBounds, 0)) is { } hidden) StepBeside(hidden);
            PlayDropSound();
            return;
        }
        IgnoreTriggerWhenNotDroppedOnGround = true;
        if (surface != null) StepOnto(surface);
        if (isOverObject && over?.Outermost is { IsLoose: true } lying) StepBeside(lying);
        if (isOverObject && (over is { IsCreature: true } ? over : HeldInSeatAt(position)) is { } person) FindGapAtFeet(person);
        Fall();
    }

    /// <summary>Whoever is let go high above a chair does not stand on it.</summary>
    bool SitsDownOn(WFPlacementCollider? cushion) => cushion != null && WFSocket.SeatOf(cushion, this) is { } seat && seat.Receive(this);

    WFDraggableObject? ThingUnder(Vector2 position)
    {
        foreach (var input in Physics.IsOverIInputs(position))
        {
            var thing = input as WFDraggableObject ?? input.Object.FirstAbove<WFDraggableObject>();
            if (thing == null || Physics.MeetsInSight(thing.Physics)) return thing;
        }
        return null;
    }

    /// <summary>Small children give a thing to somebody, not to a hand, and let food go as soon as it is at the mouth. A tool that works there is put down instead.</summary>
    bool IsTakenBy(WFDraggableObject? over, Vector2 position) => !IsCreature && (currentHoverObject.Live() is not { } region || Mouth.Is(region)) && (over?.Object.FirstAbove<Creature>() ?? SleeperUnder(position))?.TakeInHand(this, position) == true;

    /// <summary>A teddy lies in the arms of a sleeper, or the feet are under a cover: a nightcap or a cast is meant for them all the same.</summary>
    Creature? SleeperUnder(Vector2 position)
    {
        foreach (var input in Physics.IsOverIInputs(position))
            if (input.Object.First<Creature>() is { charState: CharState.Sleeping } cuddling) return cuddling;
        return Physics.GetSensitiveUnderMe(this, position, true, FingerRadius) is WFSocket { FirstChild: { } guest } && guest.Object.First<Creature>() is { charState: CharState.Sleeping } sleeper ? sleeper : null;
    }

    /// <summary>Past a towel on its line the way goes on, and others may stand below. People may be too tall for the shelf of what they are put before.</summary>
    bool ComeBefore(WFDraggableObject? over, ref WFPlacementCollider? surface)
    {
        var isLower = LowerOnto(over, ref surface);
        return isLower && over!.IsLoose && !IsCreature || ComeBeforeWhatHides(surface) || isLower;
    }

    bool LowerOnto(WFDraggableObject? over, ref WFPlacementCollider? surface)
    {
        if (over == null || over.IsInTray || over.IsSeated) return false;
        // Nothing but another picture lies before one that hangs on the wall.
        if (over.CurrentPlacementParent is { } under && !Physics.placementLayers.Contains(under.Object.Layer)) return false;
        var (bottom, lower) = (Physics.SupportBottom, over.FrontFoot);
        if (lower >= bottom) return false;
        Physics.PlacementHit(lower - bottom, out expectedHeight)?.UpdateOrdering();
        if (!IgnoreHeightInterval(bottom, lower, over)) return false;
        surface = Physics.PlacementHit(lower - bottom, collidersListOverDragables);
        return true;
    }

    /// <summary>
    /// Where others lie before it, and before the wagon in which it rides. A chest in its pit is drawn with that, which reaches a little lower,
    /// and a flower with its plant, which nobody can push aside.
    /// </summary>
    float FrontFoot
    {
        get
        {
            const float depth = 0.4f;
            if (Outermost is { IsCreature: false } carrier && carrier != this) return carrier.FrontFoot;
            var foot = Physics.SupportBottom;
            return HaveASocketParent() && Object.FirstAbove<WFStandsAtHeight>() is { Foot: var pit } && (IsFruit || foot - pit is >= 0 and < depth) ? pit - BeforeFurniture : foot;
        }
    }

    /// <summary>The cake of which this is a tier, the tray on which it stands.</summary>
    WFDraggableObject Outermost => Object.Parent?.FirstAbove<WFDraggableObject>()?.Outermost ?? this;

    /// <summary>Whoever hears of it may put the thing into its own place: a fish jumps back into the tank.</summary>
    bool StaysOn(WFPlacementCollider surface)
    {
        Physics.Kinematic = surface.IsRayOriginPointOverlapedCollHit;
        OnGroundPlaced?.Invoke(this, surface.Collider);
        return !HaveASocketParent();
    }

    void PutOn(WFPlacementCollider? surface)
    {
        if (surface == null)
        {
            JoinRoom();
            return;
        }
        WFUtilities.SetParent(Object, surface.Object);
        surface.UpdateOrdering();
    }

    /// <summary>Over the balloons, on which nothing stays, or in the air, it would be in no room, and lost the next day.</summary>
    internal void JoinRoom()
    {
        if (Object.Parent == null && !StandsAtTray && WFGeneralGameManager.Instance?.RoomNear(WorldPositionX)?.room.Live()?.SaveHierarchy.Live() is { } things) WFUtilities.SetParent(Object, things);
    }

    /// <summary>What was only lifted goes back to where it was.</summary>
    void GoBack(WFPlacementCollider? surface)
    {
        if (surface != null && !StaysOn(surface)) return;
        easingBack = Run(YResetOffsetPosition());
        if (!Physics.Kinematic)
        {
            IgnoreTriggerWhenNotDroppedOnGround = true;
            Fall();
            return;
        }
        PutOn(surface);
        if (isFresh) StepPastSource();
        PlayDropSound();
    }

    /// <summary>Let go where it was taken, it goes back to where it stood.</summary>
    Steps YResetOffsetPosition()
    {
        for (var counter = 0f; counter < 1;)
        {
            counter = MathF.Min(1, counter + Haste * Clock.FrameTime);
            WorldPosition = Vector2.Lerp(positionWhenPointerIsUp, startPositionWhenPointerIsDown, counter);
            yield return Wait.Frame;
        }
        BeBack();
    }

    /// <summary>At the finger it may have hung higher, and would now lie behind what it lay before.</summary>
    void BeBack()
    {
        WorldPosition = startPositionWhenPointerIsDown;
        Object.Parent?.First<WFPlacementCollider>()?.UpdateOrdering();
    }

    void EndRelease(Vector2 position)
    {
        FinishRelease(position);
        if (currentHoverObject.Live() is not { } hover) return;
        LeaveHover();
        OnOverHoverUp?.Invoke(this, hover);
    }

    void FinishRelease(Vector2 position)
    {
        Play(pointerUp);
        SimulateOnPointerUp(this, this, position);
    }

    void LeaveSensitive(Vector2 position)
    {
        if (currentSensitive.Live() is not { } region) return;
        region.LeaveRegion(this, this, position);
        region.DropOverRegion(this, this, position);
        currentSensitive = null;
    }

    Steps YResetScaleAndRotation()
    {
        if (Sprites is not { } sprites) yield break;
        var (scale, turn) = (sprites.Scale, sprites.LocalRotation);
        if (DoNotHaveASocketParent())
            for (var counter = 0f; counter < 1 && (DoNotHaveASocketParent() || HaveASocketParent());)
            {
                counter = MathF.Min(1, counter + Haste * Clock.FrameTime);
                sprites.Scale = Vector2.Lerp(scale, RestScale, counter);
                sprites.LocalRotation = Maths.BlendAngle(turn, defaultRotation, counter);
                yield return Wait.Frame;
            }
        EndReset();
    }

    void EndReset()
    {
        RestSprites();
        RefitCollider();
        resetScaleAndRotateCorutine = null;
        OnEndResetRotation?.Invoke(this);
    }

    /// <summary>Ends at once what follows a release.</summary>
    void ComeToRest()
    {
        if (IsFalling && Object.Parent == null) PutOn(null);
        if (easingBack is { HasEnded: false })
        {
            easingBack.Stop();
            BeBack();
        }
        EndResetNow();
    }

    void EndResetNow()
    {
        if (resetScaleAndRotateCorutine is not { HasEnded: false } reset) return;
        reset.Stop();
        EndReset();
    }
}
