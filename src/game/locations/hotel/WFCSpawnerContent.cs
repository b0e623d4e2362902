namespace Wrenfold.Custom.Hotel;

/// <summary>Shows how much there still is: one sign for each thing in the place that a spawner fills, or a full and an empty look.</summary>
public sealed class WFCSpawnerContent : WFBehaviour
{
    /// <summary>How large things are to a finger while they lie close together.</summary>
    static readonly Vector2 Close = new(0.37f, 0.25f);

    /// <summary>The signs in their order, or the full look.</summary>
    public RObject states = new();
    public RObject empty = new();

    WFConstantSpawner? spawner;
    WFClickSpawner? spawner2;
    WFSocket? socket;

    public int spawnerCount => In(spawner);
    public int spawner2Count => In(spawner2);

    static int In(WFSpawnerBase? source) => source.Live() is not { } known ? -1 : known.poolTransform.Live()?.Object.AllBelow<WFDraggableObject>(inactiveToo: true).Count ?? 0;

    protected override void Started()
    {
        if (Fill(out spawner))
        {
            HandOut.Of(this, spawner)!.OnOut(_ => Refresh()).OnBack(_ => Refresh());
            if (spawner.spawnTargets.FirstOrDefault().Live()?.Object.First<WFSocket>() is { } place) Follow(place);
        }
        if (!Fill(out spawner2)) return;
        HandOut.Of(this, spawner2)!.OnOut(_ => Refresh2(spawner2Count > 0)).OnBack(_ => Refresh2(spawner2Count > 0));
        Refresh2(spawner2Count > 0);
    }

    void Follow(WFSocket place)
    {
        socket = place;
        Sockets.Hear(this, place, HandleRefresh1, HandleRefresh2);
        foreach (var held in place.DraggablesList) HandleRefresh1(place, held);
        Refresh();
    }

    void HandleRefresh1(object sender, WFDraggableObject thing)
    {
        if (thing.Physics.DraggableCollider is BoxCollider box) box.Size = Close;
        Refresh();
    }

    void HandleRefresh2(object sender, WFDraggableObject thing)
    {
        thing.Physics.UpdateDragCollider(true, true);
        Refresh();
    }

    void Refresh()
    {
        if (socket.Live() is not { } place || states.Target is not { } signs) return;
        for (var i = 0; i < signs.Transform.Children.Count; i++) signs.Transform.Children[i].Object.Active = i < place.Count;
    }

    void Refresh2(bool hasItem) => OneShown.Either(hasItem, states.Target, empty.Target);
}
