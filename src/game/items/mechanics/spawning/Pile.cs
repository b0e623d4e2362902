namespace Wrenfold.Extensions;

/// <summary>
/// What waits in the click spawner beside it lies in sight, each thing as a picture of the same name. The one under the
/// finger comes out, and its picture is gone until the thing is back. What lay on top sinks into the gap. Copies without a
/// picture of their own lie below that of the first, which is gone only when all of them are.
/// </summary>
[Requires(typeof(WFClickSpawner))]
public sealed class Pile : WFBehaviour
{
    public Transform? pictures;

    /// <summary>As apples do: none of them sinks.</summary>
    public bool hangs;

    readonly List<SceneObject> waiting = [];

    /// <summary>Where each picture lies in a full pile.</summary>
    readonly List<Vector3> places = [];
    WFClickSpawner? spawner;

    protected override void Started()
    {
        if (!Fill(out spawner)) return;
        spawner.Choice = Nearest;
        spawner.OnDraggableSpawned += Show;
        spawner.OnDraggableAdded += Show;
        foreach (var picture in pictures!.Children) places.Add(picture.LocalPosition);
        SaveCare.Of(this).Settle(Heap).Resume(() => Show(false)).Refresh(Show);
    }

    protected override void Removed()
    {
        if (spawner.Live() == null) return;
        spawner!.Choice = null;
        spawner.OnDraggableSpawned -= Show;
        spawner.OnDraggableAdded -= Show;
    }

    void Show(object sender, WFBehaviour thing) => Show(false);

    void Show(bool isNew)
    {
        spawner!.GetAvailItems(waiting);
        foreach (var picture in pictures!.Children) picture.Object.Active = Waits(waiting, picture) != null;
        Heap();
        while (!hangs && Sink()) { }
    }

    void Heap()
    {
        for (var i = 0; i < places.Count; i++) pictures!.Children[i].LocalPosition = places[i];
    }

    /// <summary>The topmost one falls into the lowest gap, if that lies clearly below it.</summary>
    bool Sink()
    {
        const float clearly = 0.15f;
        Transform? top = null;
        foreach (var picture in pictures!.Children)
            if (picture.Object.Active && (top == null || picture.LocalPosition.Y > top.LocalPosition.Y)) top = picture;
        if (top == null) return false;

        Vector3? gap = null;
        foreach (var place in places)
            if (place.Y < (gap?.Y ?? top.LocalPosition.Y - clearly) && !IsTaken(place)) gap = place;
        if (gap is not { } free) return false;
        top.LocalPosition = free;
        return true;
    }

    bool IsTaken(Vector3 place)
    {
        foreach (var picture in pictures!.Children)
            if (picture.Object.Active && picture.LocalPosition == place) return true;
        return false;
    }

    SceneObject? Waits(List<SceneObject> things, Transform picture)
    {
        foreach (var thing in things)
            if (thing.Name == picture.Name || IsCopyOf(picture.Name, thing.Name)) return thing;
        return null;
    }

    bool IsCopyOf(string first, string name) => name.Length > first.Length && name[first.Length] == ' ' && name.StartsWith(first, StringComparison.Ordinal) && pictures!.Child(name) == null;

    SceneObject? Nearest(List<SceneObject> things, Vector2 finger)
    {
        SceneObject? nearest = null;
        var least = float.MaxValue;
        foreach (var picture in pictures!.Children)
        {
            var distance = Vector2.Distance(picture.Position.Flat(), finger);
            if (distance >= least || Waits(things, picture) is not { } thing) continue;
            (nearest, least) = (thing, distance);
        }
        return nearest;
    }
}
