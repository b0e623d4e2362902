namespace Wrenfold.Extensions;

/// <summary>
/// What waits in the click spawner beside it lies in sight, each thing as a picture of the same name. The one under the
/// finger comes out, and its picture is gone until the thing is back.
/// </summary>
[Requires(typeof(WFClickSpawner))]
public sealed class Pile : WFBehaviour
{
    public Transform? pictures;

    readonly List<SceneObject> waiting = [];
    WFClickSpawner? spawner;

    protected override void Started()
    {
        if (!Fill(out spawner)) return;
        spawner.Choice = Nearest;
        spawner.OnDraggableSpawned += Show;
        spawner.OnDraggableAdded += Show;
        SaveCare.Of(this).Refresh(Show);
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
    }

    static SceneObject? Waits(List<SceneObject> things, Transform picture)
    {
        foreach (var thing in things)
            if (thing.Name == picture.Name) return thing;
        return null;
    }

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
