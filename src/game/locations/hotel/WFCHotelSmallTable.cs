namespace Wrenfold.Custom.Hotel;

/// <summary>A small table for a breakfast in bed. Its cover hides whatever stands there until somebody lifts it.</summary>
public sealed class WFCHotelSmallTable : WFBehaviour
{
    /// <summary>The numbers of the cover, and of what stands left and right.</summary>
    public int rcapac, rleftSpawn, rrightSpawn;
    public float offsetX = 0.3f;

    readonly WorkLock covered;
    WFSocket? socket;
    WFDraggableObject? capac;

    public WFCHotelSmallTable() => covered = new(this);

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        Sockets.Hear(this, socket, HandleRecieve, HandleRemove);
        SocketFilter.Refuse(this, socket, TakesPlaceOfCover);
        foreach (var thing in socket.DraggablesList.ToArray()) HandleRecieve(socket, thing);
        CoverOthers();
    }

    static int? NumberOf(WFDraggableObject thing) => thing.Object.First<WFEDataHolder>()?.ints;

    /// <summary>From a full table the cover would fall, and nothing shows why.</summary>
    bool TakesPlaceOfCover(WFDraggableObject thing) => capac.Live() == null && NumberOf(thing) != rcapac && socket!.maxAcceptedItems - socket.Count == 1;

    void HandleRecieve(object sender, WFDraggableObject thing)
    {
        if (NumberOf(thing) is not { } number) return;
        if (number == rcapac) capac = thing;
        CoverOthers();
        if (number == rcapac) Put(0);
        else if (number == rleftSpawn) Put(offsetX);
        else if (number == rrightSpawn) Put(-offsetX);

        void Put(float x) => thing.LocalPosition = new(x, Footing.Of(thing));
    }

    void HandleRemove(object sender, WFDraggableObject thing)
    {
        if (thing == capac) capac = null;
        // A plate may go back to its pile from under the cover.
        else Show(thing, true);
        CoverOthers();
    }

    void CoverOthers()
    {
        covered.Release();
        var isCovered = capac.Live() != null;
        if (isCovered) covered.Take(socket!.Collider);
        foreach (var thing in socket!.DraggablesList)
        {
            if (thing.Live() == null || thing == capac) continue;
            Show(thing, !isCovered);
            if (isCovered) covered.Take(thing.Physics.DraggableCollider);
        }
    }

    static void Show(WFDraggableObject thing, bool shown)
    {
        if (thing.Sprites?.Object is not { } pictures || pictures.Active == shown) return;
        pictures.Active = shown;
        thing.Physics.Simulated = shown;
    }
}
