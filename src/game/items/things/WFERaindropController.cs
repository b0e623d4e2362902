namespace Wrenfold.Extensions;

/// <summary>Lets its drops fall from the ceiling, one after the other, and gathers them when all have fallen.</summary>
public sealed class WFERaindropController : WFBehaviour
{
    const int ShortestPause = 2, LongestPause = 4, Order = 500;

    public List<RObject> rainRCompList = [];

    readonly List<WFERainDrop> rainDrops = [];
    int current;

    protected override void Started()
    {
        SaveCare.Of(this).Settle(() => Gather(shown: true)).Resume(() => Gather(shown: false));
        Run(Begin());
    }

    Steps Begin()
    {
        while (!rainRCompList[0].IsAssigned()) yield return Wait.Frame;
        foreach (var one in rainRCompList)
            if (one.Target?.First<WFERainDrop>() is { } drop) rainDrops.Add(drop);
        Gather(shown: false);
        NextLater();
    }

    void NextLater() => CallLater(nameof(DropRain), Chance.Int(ShortestPause, LongestPause + 1));

    public void DropRain()
    {
        if (current < rainDrops.Count)
        {
            if (rainDrops[current].Live() is { } drop) drop.Fall();
            current++;
        }
        else
        {
            current = 0;
            Gather(shown: false);
        }
        NextLater();
    }

    void Gather(bool shown)
    {
        foreach (var drop in rainDrops)
        {
            if (drop.Live()?.GetObject<WFDraggableObject>() is not { } thing) continue;
            thing.Physics.Kinematic = true;
            thing.Transform.Put(Transform);
            thing.LocalPosition = Vector2.Zero;
            thing.Active = shown;
            thing.UpdateSorting(Order, SpriteLayer.S_INTERACTIVE);
            if (thing.Physics.DraggableCollider is { } touched) touched.Enabled = false;
        }
    }
}

/// <summary>Falls into the bowl below, if there is one, and fills it a little.</summary>
public sealed class WFERainDrop : WFInteractive
{
    const string Bowl = "OldBowlSocketParent_socket";
    const float Amount = 0.07f;

    static readonly List<Hit> hits = [];

    public SoundClip? dropletSound;

    Vector2 initPosition;

    internal void Fall()
    {
        Active = true;
        initPosition = WorldPosition;
        GetObject<WFDraggableObject>()!.BeginDrop();
    }

    protected override void OnAir(object sender)
    {
        base.OnAir(sender);
        Probe.Line(hits, initPosition, WorldPosition, PhysicsLayer.RegionMask);
        foreach (var hit in hits)
        {
            if (hit.Object!.Name != Bowl) continue;
            if (dropletSound.Live() != null) WFSoundManager.Instance?.Play(dropletSound, is3D: true, target: hit.Object.Transform);
            Fill(hit.Object.First<WFSocket>());
            Active = false;
            return;
        }
    }

    static void Fill(WFSocket? place)
    {
        if (place is not { Count: > 0 } || place.Object.FirstBelow<WFEBowlFromCave>()?.growThis is not { LocalScale.X: < 1 and var level } water) return;
        level = MathF.Min(1, level + Amount);
        water.LocalScale = new(level, level, 1);
    }
}
