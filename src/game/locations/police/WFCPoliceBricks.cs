namespace Wrenfold.Custom.Police;

/// <summary>
/// The way out of the cell. Nine bricks close it, from the bottom up, or a poster hides it. A press on the wall brings it down again, and
/// so does a walk up from the cellar.
/// </summary>
public sealed class WFCPoliceBricks : WFBehaviour
{
    const float PerBrick = 0.25f;

    /// <summary>The places of the bricks, in their order.</summary>
    public SceneObject[] bricksList = [];
    public WFClickableObject? clickable;

    /// <summary>The way through, as long as it is free.</summary>
    public RObject goTo = new();
    public WFSocket? socketPoster;

    /// <summary>What the bricks fall onto.</summary>
    public EdgeCollider? coll;
    public RComponent cellDoorR = new();
    public bool isFalling, isEmpty = true;
    public event Action? OnEscapeRouteRevealed;

    readonly OneRun fall;
    readonly WorkLock work;
    readonly List<WFSocket> places = [];
    string? prevName;

    public WFCPoliceBricks() => (fall, work) = (new(this), new(this));

    bool IsCovered => socketPoster.Live() is { Count: > 0 };

    protected override void Started()
    {
        foreach (var place in bricksList)
            if (place.Live()?.First<WFSocket>() is { } socket) places.Add(socket);
        foreach (var socket in (WFSocket?[])[.. places, socketPoster]) Sockets.Hear(this, socket, Changed, Changed);
        Taps.Hear(this, clickable, () => fall.Start(BricksFall(), WhileRunning.Ignore));
        RoomChange.Hear(this, OnRoomChange);
        RefWait.When(this, Show, goTo);
        SaveCare.Of(this).Refresh(_ => AfterLoad());
    }

    void AfterLoad()
    {
        if (isFalling) DiscardAll();
        Show();
    }

    void Changed(object sender, WFDraggableObject thing) => Show();

    /// <summary>One place after the other can be filled, and a wall holds its bricks until it falls.</summary>
    void Show()
    {
        work.Release();
        var filled = places.FindIndex(static place => place.Count == 0);
        if (filled < 0) filled = places.Count;
        for (var i = 0; i < places.Count; i++)
        {
            if (i != filled || IsCovered || isFalling) work.Take(places[i].Collider);
            if (!isFalling) work.Take(places[i].FirstChild?.Physics.DraggableCollider);
        }
        isEmpty = places.TrueForAll(static place => place.Count == 0);
        if (isEmpty || IsCovered || isFalling) work.Take(clickable.Live()?.EventCollider);
        goTo.Target?.Active = isEmpty && !IsCovered;
    }

    void OnRoomChange(WFGeneralGameManager.RoomInformations row)
    {
        if (prevName == "BasementRoom" && row.RoomName == "GroundFloorRoom")
        {
            socketPoster.Live()?.DiscardAll();
            if (!isEmpty) fall.Start(BricksFall(), WhileRunning.Ignore);
        }
        prevName = row.RoomName;
    }

    Steps BricksFall()
    {
        isFalling = true;
        if (coll.Live() is { } floor) floor.IsTrigger = false;
        Show();
        for (var i = places.Count - 1; i >= 0; i--)
        {
            if (places[i].Live() is not { Count: > 0 } place) continue;
            yield return PerBrick;
            place.DiscardAll();
        }
        SocketsDefault();
        OnEscapeRouteRevealed?.Invoke();
    }

    /// <summary>The rest of a wall that was falling when the game was closed.</summary>
    void DiscardAll()
    {
        fall.Stop();
        for (var i = places.Count - 1; i >= 0; i--) places[i].Live()?.DiscardAll();
        SocketsDefault();
    }

    void SocketsDefault()
    {
        isFalling = false;
        Show();
        if (cellDoorR.GetTarget<WFCPoliceCellDoor>() is { isOpened: false } door) door.DisableColl();
    }
}
