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
        foreach (var thing in socket.DraggablesList.ToArray()) HandleRecieve(socket, thing);
    }

    static int? NumberOf(WFDraggableObject thing) => thing.Object.First<WFEDataHolder>()?.ints;

    void HandleRecieve(object sender, WFDraggableObject thing)
    {
        if (NumberOf(thing) is not { } number) return;
        if (number == rcapac)
        {
            capac = thing;
            covered.Take(socket!.Collider);
        }
        if (capac.Live() != null) ShowOthers(false);
        if (number == rcapac) Put(0);
        else if (number == rleftSpawn) Put(offsetX);
        else if (number == rrightSpawn) Put(-offsetX);

        void Put(float x) => thing.LocalPosition = new(x, Footing.Of(thing));
    }

    void HandleRemove(object sender, WFDraggableObject thing)
    {
        if (thing != capac) return;
        capac = null;
        covered.Release();
        ShowOthers(true);
    }

    void ShowOthers(bool shown)
    {
        foreach (var thing in socket!.DraggablesList)
        {
            if (thing.Live() == null || thing == capac) continue;
            if (thing.Sprites?.Object is { } pictures) pictures.Active = shown;
            thing.Physics.Simulated = shown;
            if (!shown) covered.Take(thing.Physics.DraggableCollider);
        }
    }
}
