namespace Wrenfold.Extensions;

/// <summary>
/// The one way out of play. A spawner takes its own things back, what came from another place goes home, and anything else
/// begins anew where it stood at first. So that spawners find what waits, all identities of a scene are registered here.
/// </summary>
[CommonManager]
public sealed class WFPoolManager : ManagerSingleton<WFPoolManager>
{
    /// <summary>The crumbs of a bite, and the steam of what is cooked.</summary>
    public SceneObject? foodParticle, cookParticle;

    /// <summary>The breath of sleepers.</summary>
    public SoundClip? sleepAudioGeneral, sleepAudioGirl, sleepAudioBaby;

    readonly List<Predicate<WFBehaviour>?> onDestroyDraggable = [];
    readonly List<IdentifierHolder> objects = [];
    readonly List<ObjectIntroAnimation> objectAnimations = [];
    bool requireSort;

    /// <summary>The asset outlives its location: what it knew of the last one is forgotten.</summary>
    public override void HandleAwake()
    {
        base.HandleAwake();
        objects.Clear();
        onDestroyDraggable.Clear();
        objectAnimations.Clear();
        WFSharing.onBeforeSave -= BeforeSave;
        WFSharing.onBeforeLoad -= BeforeSave;
        WFSharing.onBeforeSave += BeforeSave;
        WFSharing.onBeforeLoad += BeforeSave;
    }

    public override void HandleUpdate()
    {
        for (var i = objectAnimations.Count - 1; i >= 0; i--)
            if (objectAnimations[i].UpdateAnimation()) objectAnimations.RemoveAt(i);
    }

    public void AddItem(WFIdentifier identifier)
    {
        objects.Add(new(identifier.ID, identifier));
        requireSort = true;
    }

    /// <summary>Leaves a gap, since a whole room may go at once.</summary>
    public void RemoveItem(WFIdentifier identifier)
    {
        for (var i = FirstOf(identifier.ID); i < objects.Count && objects[i].ID == identifier.ID; i++)
        {
            if (objects[i].Identifier != identifier) continue;
            objects[i] = new(identifier.ID, null);
            return;
        }
    }

    void CheckIfSorted()
    {
        if (!requireSort) return;
        requireSort = false;
        objects.RemoveAll(static holder => holder.Identifier == null);
        objects.Sort(IdentifierHolderComparer.Instance);
    }

    int FirstOf(int id)
    {
        CheckIfSorted();
        var (low, high) = (0, objects.Count);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (objects[middle].ID < id) low = middle + 1;
            else high = middle;
        }
        return low;
    }

    /// <summary>A thing with this number that is out of play and belongs here.</summary>
    public SceneObject? GetObject(int objID)
    {
        for (var i = FirstOf(objID); i < objects.Count && objects[i].ID == objID; i++)
            if (objects[i].Identifier.Live() is { Object: { Active: false, IsLeaving: false } thing } && thing.First<WFShareItem>()?.IsFromThisGame() != false
                && thing.First<WFDraggableObject>()?.HaveASocketParent() != true) return thing;
        return null;
    }

    /// <summary>The things with these numbers that are in play, wherever they are.</summary>
    internal IEnumerable<WFDraggableObject> InPlay(int[] objectsID)
    {
        foreach (var id in objectsID)
            for (var i = FirstOf(id); i < objects.Count && objects[i].ID == id; i++)
                if (objects[i].Identifier.Live() is { Object.Active: true } known && WFUtilities.Fill<WFDraggableObject>(known, out var thing)) yield return thing;
    }

    /// <summary>Of each number one thing that is out of play.</summary>
    /// <param name="maxCount">0 for any number.</param>
    public void GetObjectsFromList(List<SceneObject> found, int[] objectsID, int maxCount = 0, Predicate<SceneObject>? shouldAccept = null)
    {
        found.Clear();
        foreach (var id in objectsID)
        {
            if (maxCount != 0 && found.Count >= maxCount) return;
            if (GetObject(id) is { } thing && shouldAccept?.Invoke(thing) != false) found.Add(thing);
        }
    }

    /// <summary>The things with these numbers right below an object, in the order of the numbers, each once.</summary>
    /// <param name="maxCount">0 for any number.</param>
    public void GetObjectsFromChild(List<SceneObject> found, int[] objectsID, Transform transform, int maxCount = 0, Predicate<WFIdentifier>? shouldAccept = null)
    {
        found.Clear();
        foreach (var id in objectsID)
        {
            foreach (var child in transform.Children)
            {
                if (child.Object.First<WFIdentifier>() is not { } identifier || identifier.ID != id || found.Contains(child.Object)) continue;
                if (shouldAccept?.Invoke(identifier) != false) found.Add(child.Object);
                break;
            }
            if (maxCount != 0 && found.Count >= maxCount) return;
        }
    }

    public SceneObject? GetObjectFromChild(int objectID, Transform transform)
    {
        foreach (var child in transform.Children)
            if (child.Object.First<WFIdentifier>()?.ID == objectID) return child.Object;
        return null;
    }

    /// <param name="action">Answers false when it has taken the thing, and true when that is left to others.</param>
    public void StartListenToDestroy(Predicate<WFBehaviour> action) => onDestroyDraggable.Add(action);

    public void StopListenToDestroy(Predicate<WFBehaviour> action)
    {
        // Those who are being asked keep their places.
        var at = onDestroyDraggable.IndexOf(action);
        if (at >= 0) onDestroyDraggable[at] = null;
    }

    /// <summary>Only <see cref="WFBehaviour.DestroyMe"/> calls this.</summary>
    public void DestroyObject(WFBehaviour behaviour)
    {
        if (behaviour.Object.IsLeaving) return;
        var isFree = true;
        for (var i = 0; i < onDestroyDraggable.Count; i++)
        {
            if (onDestroyDraggable[i] is { } listener) isFree &= listener(behaviour);
            else onDestroyDraggable.RemoveAt(i--);
        }
        var draggable = behaviour.Object.First<WFDraggableObject>();
        if (isFree && WFGameManager.Instance is { enableSharing: true } && behaviour.Fill<WFShareItem>(out var item) && !item.IsFromThisGame())
        {
            EmptyOfOthers(item);
            if (WFSharing.Instance.SaveToRestoreFolder(item)) behaviour.Object.Remove();
            // Its own place is not here.
            else draggable?.BeginDrop();
            return;
        }
        if (draggable != null) AfterObjectDestroy(draggable);
        else behaviour.Active = false;
    }

    /// <summary>What it holds from other places than its own goes ways of its own.</summary>
    static void EmptyOfOthers(WFShareItem container)
    {
        while (FindForeign(container) is var (socket, held) && held != null)
        {
            socket!.Remove(held);
            held.DestroyMe();
        }
    }

    static (WFSocket? Socket, WFDraggableObject? Held) FindForeign(WFShareItem container)
    {
        foreach (var socket in container.Object.AllBelow<WFSocket>(inactiveToo: true))
            foreach (var held in socket.DraggablesList)
                if (held.Live()?.Object.First<WFShareItem>() is { } item && item.shareInformations.originGame != container.shareInformations.originGame) return (socket, held);
        return default;
    }

    /// <summary>Whether it has left play, and is not back at its full size yet.</summary>
    internal bool IsAway(WFDraggableObject thing)
    {
        foreach (var known in objectAnimations)
            if (known.Draggable == thing) return true;
        return false;
    }

    void AfterObjectDestroy(WFDraggableObject draggable)
    {
        if (!draggable.Object.IsShown) return;
        // What is put in order for a save is there at once. Anything else takes its place when it is seen again.
        draggable.ResetToInitialPosition(WFSharing.beforeSave);
        if (WFSharing.beforeSave) return;
        foreach (var known in objectAnimations)
        {
            if (known.Draggable != draggable) continue;
            known.Begin();
            return;
        }
        objectAnimations.Add(new(draggable));
    }

    /// <summary>No save keeps anything that is hidden or half grown.</summary>
    void BeforeSave()
    {
        foreach (var animation in objectAnimations) animation.Complete();
        objectAnimations.Clear();
    }
}
