namespace Wrenfold.Core;

/// <summary>
/// Brings a saved world into rooms that content has changed since. Pieces that are as they were stay with all that was done to
/// them, the others are new. People and loose things stay what and where they were. Everything still sleeps meanwhile, so the
/// rooms wake as if they had been saved like this.
/// </summary>
sealed class Renewal
{
    /// <summary>The loose things of the saved world by their identities.</summary>
    readonly Dictionary<int, SceneObject> kept = [];

    /// <summary>Those that content has no more, or has elsewhere by now.</summary>
    readonly Dictionary<string, Queue<SceneObject>> unknown = [];

    /// <summary>What the rooms of today begin with.</summary>
    readonly HashSet<int> known = [];

    /// <summary>Where content has what is kept.</summary>
    readonly Dictionary<SceneObject, (SceneObject Holder, Vector3 At)> vacant = [];

    /// <summary>What may have nothing below it any more.</summary>
    readonly List<WFDraggableObject> loose = [];

    /// <summary>Cars and the like that were left elsewhere than content has them.</summary>
    readonly Dictionary<int, SceneObject> driven = [];

    public List<(WFRoom Room, SceneObject Hierarchy)> Rooms { get; } = [];

    /// <summary>People and things that the saved rooms do not know. They may still come with those who were in no room.</summary>
    readonly HashSet<SceneObject> newcomers = [];

    public IEnumerable<int> Kept => kept.Keys;

    readonly Succession succession;

    /// <param name="gone">What was saved of rooms that content has no more.</param>
    /// <param name="gaps">What was missing in all that was saved.</param>
    /// <param name="asSaved">Gives a room of the scene as a save would.</param>
    public Renewal(List<SavedRoom> rooms, List<SceneObject> gone, SaveGaps gaps, Func<SceneObject, SceneObject> asSaved)
    {
        succession = new(gaps);
        foreach (var one in rooms)
        {
            if (one.Saved.Live() is { } saved) Note(saved);
            if (one.Room.SaveHierarchy.Live() is { } begins) AddIdentities(begins, known);
        }
        foreach (var tree in gone) Note(tree);
        FindDriven(rooms);
        foreach (var (identity, thing) in kept)
            if (!known.Contains(identity) && IsFirst(thing, identity)) (unknown.TryGetValue(thing.Name, out var same) ? same : unknown[thing.Name] = new()).Enqueue(thing);

        foreach (var one in rooms)
            if (one.IsCurrent) Rooms.Add((one.Room, one.Saved!));
            else if (one.Room.SaveHierarchy.Live() is { } begins) Rooms.Add((one.Room, Renew(asSaved(begins), one.Saved)));
        var first = Rooms.Find(static one => !WFGeneralGameManager.Instance!.IsStartRoom(one.Room.RoomTag)).Hierarchy;
        foreach (var tree in gone) MoveOut(tree, first, isGone: true);
        foreach (var (_, hierarchy) in Rooms) succession.Complete(hierarchy);

        foreach (var one in rooms)
            if (!one.IsCurrent) one.Saved.Live()?.RemoveNow();
        foreach (var tree in gone) tree.RemoveNow();
    }

    void FindDriven(List<SavedRoom> rooms)
    {
        var missing = new Dictionary<int, string>();
        foreach (var one in rooms)
        {
            if (one.Room.SaveHierarchy.Live() is not { } begins || one.Saved.Live() is not { } saved) continue;
            var present = saved.AllBelow<WFIdentifier>(inactiveToo: true);
            var identities = present.Select(static identity => identity.ID).ToHashSet();
            // A piece can also stand in another one, such as a cart in a lift.
            var pieces = present.Where(identity => identity.Object.Parent == saved).Select(static identity => identity.ID).ToHashSet();
            foreach (var identity in begins.AllBelow<WFIdentifier>(inactiveToo: true))
                if (!(identity.Object.Parent == begins ? pieces : identities).Contains(identity.ID)) missing.TryAdd(identity.ID, identity.Name);
        }
        foreach (var one in rooms)
            if (one.Saved.Live() is { } saved) FindDriven(saved, missing);
    }

    void FindDriven(SceneObject above, Dictionary<int, string> missing)
    {
        foreach (var part in Succession.PartsOf(above))
            if (part.First<WFIdentifier>() is { } identity && missing.TryGetValue(identity.ID, out var name) && name == part.Name) driven.TryAdd(identity.ID, part);
            else FindDriven(part, missing);
    }

    static void AddIdentities(SceneObject above, HashSet<int> found)
    {
        foreach (var thing in above.AllBelow<WFDraggableObject>(inactiveToo: true))
            if (thing.Object.First<WFIdentifier>() is { ID: not 0 } identity) found.Add(identity.ID);
    }

    void Note(SceneObject above)
    {
        foreach (var thing in above.AllBelow<WFDraggableObject>(inactiveToo: true))
            if (thing.Object.First<WFIdentifier>() is { ID: not 0 } identity) kept.TryAdd(identity.ID, thing.Object);
    }

    /// <summary>Copies that were made in play have numbers of their own.</summary>
    static bool IsFirst(SceneObject thing, int identity) =>
        thing.First<WFShareItem>()?.shareInformations is { } infos && infos.IsFromThisGame() && (thing.Has<Creature>() || infos.objectID == identity);

    SceneObject Renew(SceneObject now, SceneObject? before)
    {
        foreach (var thing in WFShareItem.NearestBelow(now)) GiveWay(thing.Object);
        foreach (var twin in now.AllBelow<WFIdentifier>(inactiveToo: true))
        {
            if (twin.Live() == null || !driven.TryGetValue(twin.ID, out var car)) continue;
            succession.Add(twin.Object, car);
            twin.Object.RemoveNow();
        }
        if (before == null) return now;

        now.Transform.LocalPosition = before.Transform.LocalPosition = default;
        succession.Add(before, now, below: false);
        var (looks, oldLooks, old) = (LooksOf(now), LooksOf(before), PiecesOf(before));
        foreach (var (key, piece) in PiecesOf(now))
        {
            if (!old.TryGetValue(key, out var former)) continue;
            if (looks.TryGetValue(key, out var look) && oldLooks.TryGetValue(key, out var oldLook) && look == oldLook)
            {
                var place = piece.Transform.SiblingIndex;
                succession.Add(piece, former);
                KeepNewcomers(piece);
                piece.RemoveNow();
                former.Transform.Put(now.Transform, Keep.Local);
                former.Transform.SiblingIndex = place;
            }
            else
            {
                succession.Add(former, piece);
                succession.Inherit(former);
            }
        }
        foreach (var car in driven.Values)
            if (car.Transform.IsWithin(before.Transform)) car.Transform.Put((succession.Of(car.Parent) ?? now).Transform, Keep.Local);
        MoveOut(before, now, isGone: false);
        return now;
    }

    /// <summary>What is new lies on furniture and floors that are as they were, too.</summary>
    void KeepNewcomers(SceneObject piece)
    {
        foreach (var thing in WFShareItem.NearestBelow(piece))
            if (succession.Of(thing.Object.Parent) is { } place && HasRoom(place, thing)) thing.Transform.Put(place.Transform, Keep.Local);
    }

    static Dictionary<string, int> LooksOf(SceneObject hierarchy) =>
        Succession.Keyed(hierarchy.First<RoomEdition>()?.pieces ?? [], static piece => piece.name).ToDictionary(static one => one.Key, static one => one.Value.look);

    Dictionary<string, SceneObject> PiecesOf(SceneObject hierarchy) =>
        Succession.Keyed(Succession.PartsOf(hierarchy).FindAll(piece => !driven.ContainsValue(piece)), static piece => piece.Name);

    /// <summary>Takes out of a new room what the saved world has already, and leaves what is new in it.</summary>
    void GiveWay(SceneObject thing)
    {
        foreach (var inner in WFShareItem.NearestBelow(thing)) GiveWay(inner.Object);
        if (thing.First<WFIdentifier>() is not { ID: not 0 and var identity } || Find(thing, identity) is not { } same)
        {
            newcomers.Add(thing);
            return;
        }
        succession.Add(thing, same);
        succession.Complete(same, thing);
        if (thing.Parent is { } holder) vacant[same] = (holder, thing.Transform.LocalPosition);
        if (!same.Has<Creature>())
            foreach (var inner in WFShareItem.NearestBelow(thing))
                if (succession.Of(inner.Object.Parent) is { } place && HasRoom(place, inner)) inner.Transform.Put(place.Transform, Keep.Local);
        thing.RemoveNow();
    }

    SceneObject? Find(SceneObject thing, int identity)
    {
        if (kept.TryGetValue(identity, out var same)) return same;
        if (!unknown.TryGetValue(thing.Name, out var elsewhere) || !elsewhere.TryDequeue(out same)) return null;
        same.First<WFIdentifier>()!.ID = identity;
        return kept[identity] = same;
    }

    /// <summary>
    /// Loose things stay where they were in the new furniture. Those whose hook or room has gone hang or stand where content has
    /// them now; all others fall.
    /// </summary>
    void MoveOut(SceneObject before, SceneObject now, bool isGone)
    {
        foreach (var thing in WFShareItem.NearestBelow(before))
        {
            var holder = thing.Object.Parent;
            if (succession.Of(holder) is { } place && HasRoom(place, thing))
            {
                thing.Transform.Put(place.Transform, Keep.Local);
                if (!place.Has<WFPlacementCollider>()) continue;
            }
            else if ((isGone || !thing.IsCreature && SocketOf(holder) != null) && vacant.TryGetValue(thing.Object, out var free) && HasRoom(succession.Of(free.Holder) ?? free.Holder, thing))
            {
                thing.Transform.Put((succession.Of(free.Holder) ?? free.Holder).Transform, Keep.Local);
                thing.Transform.LocalPosition = free.At;
                continue;
            }
            else thing.Transform.Put(now.Transform);
            loose.Add(thing);
        }
    }

    static bool HasRoom(SceneObject holder, WFDraggableObject thing)
    {
        if (holder.IsRemoved) return false;
        if (SocketOf(holder) is not { } socket) return true;
        // Content may have put there what no hand could.
        if (thing.ContainsSocketTag(socket.socketTag) == null && SocketOf(thing.Object.Parent)?.HasTag(socket.socketTag) != true) return false;
        var held = CountLoose(socket.Object);
        foreach (var target in socket.Object.AllBelow<WFSensitiveTargetBase>(inactiveToo: true))
            if (target.Object.FirstAbove<WFSocket>() == socket) held += CountLoose(target.Object);
        return socket.AcceptMultipleObjects || held < socket.maxAcceptedItems;
    }

    /// <summary>The one that holds what lies right below an object.</summary>
    static WFSocket? SocketOf(SceneObject? holder) => holder?.First<WFSocket>() ?? (holder?.Has<WFSensitiveTargetBase>() == true ? holder.FirstAbove<WFSocket>() : null);

    static int CountLoose(SceneObject holder)
    {
        var count = 0;
        foreach (var child in holder.Transform.Children)
            if (child.Object.Has<WFDraggableObject>()) count++;
        return count;
    }

    public bool IsNew(SceneObject thing) => newcomers.Contains(thing);

    /// <summary>
    /// Somebody comes in who was in no room, with all that belongs to them: that is not new in the rooms then. Who or what left
    /// this game before content gave it another place goes by an older number.
    /// </summary>
    public void Welcome(SceneObject person, bool isReturning)
    {
        var brought = new HashSet<int>();
        AddIdentities(person, brought);
        var moved = person.AllBelow<WFDraggableObject>(inactiveToo: true)
            .FindAll(thing => !thing.IsCreature && thing.Object.First<WFIdentifier>() is { ID: not 0 and var identity } && !known.Contains(identity) && IsFirst(thing.Object, identity))
            .ConvertAll(static thing => thing.Name);
        newcomers.RemoveWhere(thing =>
        {
            if (thing.Live() == null) return true;
            if (!brought.Contains(thing.First<WFIdentifier>()?.ID ?? 0) && !(isReturning && thing.Has<Creature>() && thing.Name == person.Name) && (thing.FirstAbove<Creature>() != null || !moved.Remove(thing.Name))) return false;
            thing.RemoveNow();
            return true;
        });
    }

    /// <summary>Once the rooms are awake: what no furniture holds any more comes to rest where it can be seen.</summary>
    public void SetDown()
    {
        foreach (var thing in loose)
            if (thing.Live() is { Object.IsShown: true, IsHeldUp: false }) WFSharing.Guard(thing.DropSilently, thing);
    }
}
