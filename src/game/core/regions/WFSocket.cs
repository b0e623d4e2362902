namespace Wrenfold.Core;

/// <summary>What a response may stand beside.</summary>
public interface IResponse;

/// <summary>
/// A region that takes things in and holds them: a seat, a hand, a shelf slot, the input of a machine.
/// The other file of this class moves what it takes in into its place.
/// </summary>
public partial class WFSocket : ISensitive, IResponse
{
    public delegate Vector2 GetPosition(Vector2 position);

    public event DelegateDraggable? OnBeforeReceivedObject;
    public event DelegateDraggable? OnReceivedObject;
    public event DelegateDraggable? OnRemovedObject;
    public event DelegateDraggable? OnDiscardObject;
    public event DelegateDraggable? OnBeforeDiscardObject;
    public event DelegatePositionedDraggable? OnDraggableEnterOverMe;
    public event DelegatePositionedDraggable? OnDraggableHoldOverMe;
    public event DelegatePositionedDraggable? OnDraggableDragOverMe;
    public event DelegatePositionedDraggable? OnDraggableExitOverMe;
    public event DelegatePositionedDraggable? OnDraggableDropOverMe;

    /// <summary>May change the place of what is being taken in.</summary>
    public GetPosition? OvverideDraggableLocalPosition;

    public static readonly HashSet<WFSocket> sockets = [];

    public WFTagsDefinitions.SensitiveType socketTag = new();

    /// <summary>How many it holds: negative for any number, 0 for none.</summary>
    public int maxAcceptedItems = 1;

    /// <summary>A new thing pushes out the last one, if there is room at all.</summary>
    public bool DiscardLastItem;
    public bool MoveAnimation;
    public bool GoToAnchorX, GoToAnchorY;

    /// <summary>The lowest point of the thing rests on the anchor, not its pivot.</summary>
    public bool CalcFromBase;
    public float AnimSpeed = 1;
    public bool RemoveIfDraggableIsBigger;
    public bool MakeShureIsInsideCollider;
    public bool RecieveIfMiddleInside;
    public bool ignoreWhenFull;
    public bool UpAnimation;
    public bool animateScale;
    public float UpDistance = 2;

    /// <summary>How many places lie side by side across its width.</summary>
    public int objectsSplits = 1;
    public SoundClip? recieveClip;
    public float recieveVolume = 1;

    readonly List<WFDraggableObject> socketDraggablesList = [];
    bool started;

    public bool IsPlayingSoundThisReceive { get; private set; }
    public WFAudioController? AudioController { get; set; }
    public int Count => socketDraggablesList.Count;
    public WFDraggableObject? FirstChild => Count > 0 ? socketDraggablesList[0] : null;

    /// <summary>The first one, without those who wait in the tray.</summary>
    internal WFDraggableObject? FirstPresent => socketDraggablesList.Find(static held => held.Live() != null && !IsAway(held));

    public List<WFDraggableObject> DraggablesList => socketDraggablesList;
    public bool AcceptMultipleObjects => maxAcceptedItems < 0;
    public WFDraggableObject? DraggableParent => Object.FirstAbove<WFDraggableObject>();
    public Collider? Collider => eventCollider.Live() ?? (eventCollider = Object.First<Collider>());

    internal bool IsFull => maxAcceptedItems >= 0 && Count >= maxAcceptedItems;
    internal bool IsSeat => socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSitArea);
    bool IsSeatForSeveral => objectsSplits > 1 && IsSeat;

    /// <summary>Before all others that look into sockets at their start.</summary>
    protected override int Rank => 2;

    public WFDraggableObject GetDraggableAtIndex(int index) => socketDraggablesList[index];
    public bool HasTag(WFTagsDefinitions.SensitiveType tag) => tag.name == socketTag.name;
    public void RemoveNulls() => socketDraggablesList.RemoveAll(static held => held.IsLeaving);
    public void RemoveOnBeforeRecieveObject(WFDraggableObject draggable) => socketDraggablesList.Remove(draggable);

    protected override bool IsCarriedBy(WFDraggableObject draggable) => draggable.ContainsSocketTag(socketTag) != null;

    /// <summary>Of the same kind, and on the same person or on none.</summary>
    internal bool IsLike(WFSocket other) => HasTag(other.socketTag) && DraggableParent == other.DraggableParent;

    /// <summary>How far a thing is from the place that it would take here.</summary>
    internal float DistanceTo(WFDraggableObject draggable) =>
        Vector2.Distance(Transform.ToWorld((draggable.ContainsSocketTag(socketTag)?.offset ?? default).At(0)).Flat(), draggable.WorldPosition);

    protected override void Created()
    {
        base.Created();
        sockets.Add(this);
    }

    protected override void Removed()
    {
        sockets.Remove(this);
        base.Removed();
    }

    protected override void Started() => TakeInContents();

    /// <summary>What lies under it from the beginning is held, silently and where it is, also while it is hidden.</summary>
    void TakeInContents()
    {
        if (started) return;
        started = true;
        SetOpen(true);
        foreach (var target in Object.AllBelow<WFSensitiveTargetBase>())
            if (target.Object.FirstAbove<WFSocket>() == this) TakeInChildren(target.Object, target);
        TakeInChildren(Object, null);
    }

    void TakeInChildren(SceneObject holder, WFSensitiveTargetBase? target)
    {
        // A list of its own, since taking one in may move others.
        var lying = new List<WFDraggableObject>();
        foreach (var child in holder.Transform.Children) child.Object.All(lying);
        foreach (var draggable in lying)
            if (!socketDraggablesList.Contains(draggable))
                Receive(draggable, draggable.ContainsSocketTag(socketTag) ?? new(socketTag, Vector2.Zero, 0, false), false, target, true);
    }

    void SetOpen(bool open)
    {
        if (ignoreWhenFull && maxAcceptedItems >= 0 && Collider is { } collider) collider.Enabled = open;
    }

    public bool CanRecieve(WFDraggableObject draggable)
    {
        RemoveNulls();
        return IsFitting(draggable.Physics) && !IsFull;
    }

    /// <summary>Who is put onto a taken place needs only a free one beside it.</summary>
    internal bool HasRoomFor(WFDraggableObject draggable) => CanRecieve(draggable) || draggable.IsCreature && IsSeatForSeveral && !IsFull && Count < objectsSplits;

    /// <summary>Beside somebody on a sofa a pet sits down, unless it is held right before their hand.</summary>
    internal bool IsMeantBeside(WFSocket hand, WFDraggableObject guest) =>
        IsSeat && !hand.IsSeat && guest.IsCreature && HasRoomFor(guest)
        && hand.DraggableParent?.CurrentSocketParent is { } taken && taken.Transform.Parent == Transform.Parent
        && guest.Physics.DraggableCollider is { Bounds: var body } && MathF.Abs(body.Centre.X - hand.WorldPositionX) > body.Size.X / 4;

    /// <summary>This seat, or the nearest free one of the same furniture when it is taken.</summary>
    internal WFSocket FindSeat(WFDraggableObject guest)
    {
        if (!guest.IsCreature || !IsSeat || Transform.Parent is not { } furniture || HasRoomFor(guest)) return this;
        var (nearest, least) = (this, float.MaxValue);
        foreach (var part in furniture.Children)
        {
            if (part.Object.First<WFSocket>() is not { Object.IsShown: true } seat || !seat.IsSeatFor(guest)) continue;
            var distance = seat.DistanceTo(guest);
            if (distance < least) (nearest, least) = (seat, distance);
        }
        return nearest;
    }

    /// <summary>The free seat to which a cushion belongs, where somebody is about to come down on it.</summary>
    internal static WFSocket? SeatOf(WFPlacementCollider cushion, WFDraggableObject guest)
    {
        const float near = 0.1f;
        if (!guest.IsCreature || ((WFBehaviour?)cushion.Object.FirstAbove<WFDraggableObject>() ?? cushion.Object.FirstAbove<WFStandsAtHeight>()) is not { } furniture) return null;
        foreach (var seat in furniture.Object.AllBelow<WFSocket>())
            if (MathF.Abs(cushion.Top - seat.WorldPositionY) < near && seat.IsCarriedBy(guest) && seat.IsSeatFor(guest)
                && seat.Collider!.Bounds is var reach && guest.WorldPositionX > reach.Left && guest.WorldPositionX < reach.Right) return seat;
        return null;
    }

    bool IsSeatFor(WFDraggableObject guest) => IsSeat && Works && Collider is { Works: true } && HasRoomFor(guest) && !IsRefused(guest);

    /// <summary>Whether the place or the thing minds.</summary>
    internal bool IsRefused(WFDraggableObject thing) => thing.socketIgnoreInterogations.Invoke(this) || draggableIgnoreInterogations.Invoke(thing, thing.WorldPosition);

    /// <summary>Moves who would sit on somebody's lap over to the nearest free place.</summary>
    internal void LeadToFreePlace(WFDraggableObject guest)
    {
        if (IsFitting(guest.Physics) || !HasRoomFor(guest)) return;
        var free = Places();
        free.RemoveAll(place => socketDraggablesList.Exists(held => PlaceAt(SeatOf(held), Collider!.Bounds) == PlaceAt(place, Collider.Bounds)));
        if (free.Count > 0) guest.WorldPositionX = free[GetClosest(free, guest.WorldPositionX)];
    }

    public bool IsFitting(WFPhysics physics) => physics.DraggableCollider is { } touched && IsFitting(touched.Bounds);

    public bool IsFitting(Box bounds) => IsFitting(bounds, BoundsAtFullSize());

    public bool IsFitting(Box bounds, Box myBounds)
    {
        if (IsSeatForSeveral && Count > 0)
        {
            if (Count >= objectsSplits) return false;
            var wanted = PlaceAt(bounds.Centre.X, myBounds);
            foreach (var held in socketDraggablesList)
                if (PlaceAt(SeatOf(held), myBounds) == wanted) return false;
        }
        if (!RemoveIfDraggableIsBigger) return true;
        if (RecieveIfMiddleInside && (bounds.Centre.X < myBounds.Left || bounds.Centre.X > myBounds.Right)) return false;
        return bounds.Size.X < myBounds.Size.X && bounds.Size.Y < myBounds.Size.Y;
    }

    /// <summary>The number of the place of a wide seat that is nearest.</summary>
    int PlaceAt(float x, Box bounds) => Math.Clamp((int)((x - bounds.Left) / bounds.Size.X * objectsSplits), 0, objectsSplits - 1);

    /// <summary>Whoever is out of view waits in the tray, and keeps the place.</summary>
    static float SeatOf(WFDraggableObject held) => held.Object.First<Creature>() is { IsAway: true, PlaceInWorld: { } place } ? place.X : held.WorldPositionX;

    /// <summary>Its bounds as if neither it nor anything above it were scaled.</summary>
    Box BoundsAtFullSize()
    {
        var bounds = Collider!.Bounds;
        var scale = Vector2.Abs(Transform.WorldScale.Flat());
        if (scale == Vector2.One || scale.X == 0 || scale.Y == 0) return bounds;
        var place = WorldPosition3;
        var depth = new Vector3(scale, 1);
        return new((bounds.Min - place) / depth + place, (bounds.Max - place) / depth + place);
    }

    public bool Receive(WFDraggableObject draggable) => Receive(draggable, draggable.Live()?.ContainsSocketTag(socketTag));

    public bool Receive(WFDraggableObject draggable, WFSocketTag? tagData) => Receive(draggable, tagData, true, null, false);

    /// <summary>Takes a thing in, if it fits and nobody minds.</summary>
    public bool Receive(WFDraggableObject? passed, WFSocketTag? tagData, bool playSound, WFSensitiveTargetBase? sensitiveTarget, bool disableAnimation)
    {
        if (passed.Live() is not { } draggable)
        {
            WFCDebugLogDisplayer.OwnPrinter(" passed draggable is null!", this);
            return false;
        }
        if (tagData == null)
        {
            WFCDebugLogDisplayer.OwnPrinter(draggable.Name + " tagData is null!", this);
            return false;
        }
        TakeInContents();
        RemoveNulls();
        if (IsFull || socketDraggablesList.Contains(draggable) || BoundsTurned(draggable, tagData) is not { } bounds || !IsFitting(bounds)) return false;
        if (DiscardLastItem && Count > 0 && draggable.PassesThrough?.Invoke(this) != true)
        {
            var old = socketDraggablesList[^1];
            Discard(old);
            if (Object.FirstAbove<Creature>() != null) old.FallAside();
            else old.RollAside(draggable);
        }
        if (IsFull) return false;
        if (draggable.IsMoving && IsLetGoHere(draggable)) return true;

        IsPlayingSoundThisReceive = playSound;
        sensitiveTarget ??= GetTarget(draggable);
        socketDraggablesList.Add(draggable);
        OnBeforeReceivedObject?.Invoke(this, draggable);
        if (!socketDraggablesList.Contains(draggable)) return false;

        draggable.Physics.Kinematic = true;
        var turn = draggable.LocalRotation;
        draggable.LocalRotation = tagData.rotate;
        draggable.PreReceivedBySocket(this, tagData);
        draggable.LocalRotation = turn;
        var holds = (sensitiveTarget ?? (WFBehaviour)this).Object;
        var layHere = draggable.Object.Parent == holds;
        WFUtilities.SetParent(draggable.Object, holds);
        if (!layHere)
        {
            // A plate in a hand is drawn larger for a while, and what is put onto it then must not stay smaller.
            if (DraggableParent?.Sprites is { } holder && draggable.Transform.IsWithin(holder.Transform)) draggable.Scale *= holder.Scale;
            draggable.FitInto(this);
        }
        draggable.Sprites?.SetMirror(tagData.flipping);
        var place = PlaceFor(draggable, tagData);

        StopArrival(draggable);
        // What comes from elsewhere would fly through the room. What was only tapped is ready for the next tap.
        var way = Vector2.Distance(draggable.LocalPosition, place);
        var glides = way < LongestGlide && (UpAnimation || way > WFDraggableObject.Roll) && draggable.Object.First<Creature>()?.LiesIn(this) != true;
        var isAnimated = sensitiveTarget?.animate ?? (MoveAnimation || UpAnimation);
        if (isAnimated && glides && Object.IsShown && !disableAnimation) Arrive(draggable, place, tagData, playSound);
        else SitDown(draggable, place, tagData, playSound);
        SetOpen(!IsFull);
        return true;
    }

    /// <summary>A finger that still holds it would carry it on, and this place would be taken for ever.</summary>
    bool IsLetGoHere(WFDraggableObject draggable)
    {
        WFCameraManager.Instance?.DropDraggable(draggable);
        if (socketDraggablesList.Contains(draggable)) return true;
        if (draggable.HaveASocketParent()) draggable.CurrentSocketParent!.Remove(draggable);
        draggable.StopMoving();
        return false;
    }

    /// <summary>Where a finger finds it, turned as it will be.</summary>
    static Box? BoundsTurned(WFDraggableObject draggable, WFSocketTag tagData)
    {
        var turn = draggable.LocalRotation;
        draggable.LocalRotation = tagData.rotate;
        var bounds = draggable.Physics.DraggableCollider?.Bounds;
        draggable.LocalRotation = turn;
        return bounds;
    }

    /// <summary>Where it comes to lie, in the measures of what it hangs under by now.</summary>
    public Vector2 PlaceFor(WFDraggableObject draggable, WFSocketTag tagData)
    {
        var anchor = tagData.offset;
        if (CalcFromBase) anchor.Y += BaseDistance(draggable, tagData);
        var place = new Vector2(GoToAnchorX ? anchor.X : draggable.LocalPositionX, GoToAnchorY ? anchor.Y : draggable.LocalPositionY);
        if (OvverideDraggableLocalPosition != null) place = OvverideDraggableLocalPosition(place);
        if (MakeShureIsInsideCollider && !GoToAnchorX) place.X = KeepInside(draggable, tagData, place.X, anchor.X);
        return place;
    }

    /// <summary>How far its pivot lies above its lowest point, turned as it will be and at its own size.</summary>
    static float BaseDistance(WFDraggableObject draggable, WFSocketTag tagData)
    {
        var physics = draggable.Physics;
        var parent = draggable.Transform.Parent;
        var (index, scale, turn) = (draggable.Transform.SiblingIndex, draggable.Transform.LocalScale, draggable.LocalRotation);
        WFUtilities.FreeTransform(draggable.Object);
        draggable.Scale = Vector2.One;
        draggable.WorldRotation = tagData.rotate;

        var pivot = draggable.WorldPositionY;
        var distance = pivot - MathF.Min(physics.DraggableCollider == null ? pivot : physics.SeenBounds.Bottom, physics.SupportCollider?.Bounds.Bottom ?? pivot);

        draggable.Transform.Put(parent);
        draggable.Transform.SiblingIndex = index;
        draggable.Transform.LocalScale = scale;
        draggable.LocalRotation = turn;
        return distance;
    }

    float KeepInside(WFDraggableObject draggable, WFSocketTag tagData, float x, float anchorX)
    {
        if (Collider is not { Bounds: var socket } || BoundsTurned(draggable, tagData) is not { } thing) return x;
        if (socket.Size.X < thing.Size.X) return anchorX;
        var sign = Transform.WorldScale.X < 0 ? -1 : 1;
        if (socket.Left > thing.Left) return x + (socket.Left - thing.Left) * sign;
        return socket.Right < thing.Right ? x + (socket.Right - thing.Right) * sign : x;
    }

    void SitDown(WFDraggableObject draggable, Vector2 place, WFSocketTag tagData, bool playSound)
    {
        draggable.LocalPosition = place;
        draggable.LocalRotation = tagData.rotate;
        draggable.ReceivedBySocket(this, tagData, playSound);
        OnReceivedObject?.Invoke(this, draggable);
        UpdateSorting();
        if (playSound) PlayReceiveSound(draggable, tagData);
    }

    /// <summary>Lets a thing go. False when it was not here.</summary>
    public bool Remove(WFDraggableObject? draggable)
    {
        if (!Release(draggable)) return false;
        draggable!.LocalRotation = 0;
        draggable.ResetTransScaleAndRotationToDefault();
        UpdateSorting();
        try
        {
            OnRemovedObject?.Invoke(this, draggable);
        }
        catch (Exception error)
        {
            // The thing is out already: whoever cannot bear that must not keep it half inside.
            WFCDebugLogDisplayer.OwnPrinterError(error.ToString(), this);
        }
        SetOpen(true);
        return true;
    }

    /// <summary>Lets it go as it is, and tells nobody.</summary>
    public bool ForceRemove(WFDraggableObject? draggable)
    {
        if (!Release(draggable)) return false;
        UpdateSorting();
        SetOpen(true);
        return true;
    }

    bool Release(WFDraggableObject? draggable)
    {
        if (draggable is null) return false;
        TakeInContents();
        if (!socketDraggablesList.Remove(draggable)) return false;
        draggable.TriggerRemovedFromSocket(this, this);
        WFUtilities.FreeTransform(draggable.Object);
        draggable.CurrentSocketParent = null;
        draggable.Sprites?.SetMirror(WFSocketTag.FlipDirection.None);
        StopArrival(draggable);
        return true;
    }

    /// <summary>What it held exists no more.</summary>
    internal void Forget(WFDraggableObject draggable)
    {
        socketDraggablesList.Remove(draggable);
        StopArrival(draggable);
        SetOpen(!IsFull);
    }

    public void RemoveAll()
    {
        RemoveNulls();
        while (Count > 0) Remove(socketDraggablesList[0]);
    }

    /// <summary>Lets it fall onto what lies below. Whoever waits in the tray comes here first, and does not fall out of that.</summary>
    public void Discard(WFDraggableObject draggable)
    {
        if (IsAway(draggable)) draggable.Object.First<Creature>()!.PullOutFromMenu();
        OnBeforeDiscardObject?.Invoke(this, draggable);
        Remove(draggable);
        draggable.BeginDrop();
        OnDiscardObject?.Invoke(this, draggable);
    }

    /// <summary>What is here already goes where a finger took up the next one, rather than lie right before that.</summary>
    internal void MakeRoomFor(WFDraggableObject next)
    {
        if (socketDraggablesList.Find(held => held != next) is not { } last) return;
        Discard(last);
        last.ChangePlacesWith(next);
    }

    public void DiscardAll()
    {
        TakeInContents();
        RemoveNulls();
        while (Count > 0) Discard(socketDraggablesList[0]);
    }

    /// <summary>What is here goes out of play, and makes room for the next.</summary>
    public void DestroyAll()
    {
        TakeInContents();
        RemoveNulls();
        foreach (var thing in socketDraggablesList.ToArray()) thing.DestroyMe();
    }

    /// <summary>As the button of a machine does: nothing comes to lie right before what came out earlier.</summary>
    public void GiveBack()
    {
        TakeInContents();
        WFDraggableObject[] things = [.. socketDraggablesList];
        DiscardAll();
        foreach (var thing in things) thing.Live()?.RollAside();
    }

    public override void EnterRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        base.EnterRegion(sender, draggable, position);
        OnDraggableEnterOverMe?.Invoke(this, draggable, position);
    }

    public override void HoldOverRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        base.HoldOverRegion(sender, draggable, position);
        OnDraggableHoldOverMe?.Invoke(this, draggable, position);
        if (!IsCarriedBy(draggable) && GetHoverData(draggable) is { } data) data.hoverTime = 0;
    }

    public override void DragOverRegion(object sender, WFDraggableObject draggable, Vector2 position) => OnDraggableDragOverMe?.Invoke(this, draggable, position);

    public override void DropOverRegion(object sender, WFDraggableObject draggable, Vector2 position) => OnDraggableDropOverMe?.Invoke(this, draggable, position);

    public override void LeaveRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        base.LeaveRegion(sender, draggable, position);
        OnDraggableExitOverMe?.Invoke(this, draggable, position);
    }
}
