namespace Wrenfold.Custom.Police;

/// <summary>
/// A sand pit with a hole below each of its spots. A tap fills an open one with sand, and buries what lies there. Whoever sits
/// down on the sand digs it up. Whenever a treasure has been taken, somebody buries the next one after a while.
/// </summary>
public sealed class WFCPoliceSand : WFBehaviour
{
    const int All = 7;

    /// <summary>What a spot is made of: its open and its covered look. The near edge of a hole is the first part of that.</summary>
    const int Open = 0, Covered = 1, Edge = 0;

    /// <summary>The spots, and the hole below each.</summary>
    public List<WFSocket> outsideSocket = [], insideSocket = [];

    /// <summary>The treasures that are still to come, each with its own spawner.</summary>
    public List<WFClickSpawner> spawners = [];

    /// <summary>Holds the treasure that is there from the beginning.</summary>
    public WFSocket? firstSocket;
    public WFEInstantiateParticleSystem? particle;
    public SoundClip? sandSound, clickSound;

    /// <summary>One of them is on its way.</summary>
    public bool isInRoutine;
    public int randomNumber;

    /// <summary>The one that came last.</summary>
    public WFDraggableObject? dobSpawner;

    readonly OneRun coming;
    readonly Hold unused = new();
    OwnedSound? digging, covering;

    public WFCPoliceSand() => coming = new(this);

    protected override void Started()
    {
        (digging, covering) = (new(this, sandSound), new(this, clickSound));
        AtEnd(unused.Release);
        for (var i = 0; i < Math.Min(outsideSocket.Count, insideSocket.Count); i++) Join(i);
        SaveCare.Of(this).Refresh(AfterLoad, 0.2f);
    }

    void Join(int spot)
    {
        var (place, hole) = (outsideSocket[spot], insideSocket[spot]);
        Sockets.Hear(this, place, (_, _) => Dig(spot));
        Sockets.Hear(this, hole, (_, _) => ShowAll());
        Sockets.HearGone(this, hole, thing => Take(hole, thing));
        Taps.Hear(this, place.Object.FirstBelow<WFClickableObject>(), () => Cover(spot));
    }

    static SpriteDisplay? Look(Component owner, int part) => owner.Transform.Children[part].Object.First<SpriteDisplay>();

    bool IsCovered(int spot) => Look(outsideSocket[spot], Covered) is { Enabled: true };

    void SetCovered(int spot, bool covered)
    {
        if (Look(outsideSocket[spot], Covered) is { } heap) heap.Enabled = covered;
        ShowAll();
    }

    void Cover(int spot)
    {
        if (outsideSocket[spot].Count > 0) return;
        Burst(spot, covering);
        SetCovered(spot, true);
    }

    void Dig(int spot)
    {
        if (!IsCovered(spot)) return;
        Burst(spot, digging);
        SetCovered(spot, false);
    }

    void Burst(int spot, OwnedSound? sound)
    {
        sound?.Play();
        if (particle.Live() is not { } sand) return;
        sand.WorldPosition = outsideSocket[spot].WorldPosition;
        sand.Play();
    }

    /// <summary>Sand can be sat on, holes can be filled, and what is buried can be neither seen nor touched.</summary>
    void ShowAll()
    {
        unused.Release();
        for (var i = 0; i < Math.Min(outsideSocket.Count, insideSocket.Count); i++)
        {
            var (covered, place, hole) = (IsCovered(i), outsideSocket[i], insideSocket[i]);
            Look(place, Open)?.Enabled = !covered;
            Look(hole, Edge)?.Enabled = !covered;
            unused.Take(covered ? hole : place);
            foreach (var thing in hole.DraggablesList)
            {
                Show(thing, !covered);
                if (covered && thing.Physics.DraggableCollider is { } touched) unused.Take(touched);
            }
        }
    }

    /// <summary>What was hidden could not be measured.</summary>
    static void Show(WFDraggableObject thing, bool seen)
    {
        if (thing.Sprites is not { } look || look.Active == seen) return;
        look.Active = seen;
        if (seen) thing.Physics.Refit();
    }

    void Take(WFSocket hole, WFDraggableObject thing)
    {
        Show(thing, true);
        ShowAll();
        if (thing == dobSpawner || hole == firstSocket && spawners.Count == All) Next();
    }

    void Next()
    {
        if (isInRoutine || spawners.Count == 0) return;
        isInRoutine = true;
        randomNumber = Chance.Int(0, Math.Max(1, spawners.Count - 1));
        coming.Start(GenerateItem(Chance.Int(60, 90)));
    }

    Steps GenerateItem(float wait)
    {
        yield return wait;
        // It comes below the sand, if there is any.
        WFSocket? hole;
        while ((hole = FreeHole(covered: true) ?? FreeHole(covered: false)) == null) yield return 1;
        var spawner = spawners[Math.Min(randomNumber, spawners.Count - 1)];
        spawners.Remove(spawner);
        isInRoutine = false;
        spawner.spawnTarget = hole.Transform;
        if (spawner.GenerateNewItem()) dobSpawner = spawner.SpawnedDraggable;
        else Next();
    }

    WFSocket? FreeHole(bool covered)
    {
        for (var i = 0; i < insideSocket.Count; i++)
            if (insideSocket[i].Count == 0 && IsCovered(i) == covered) return insideSocket[i];
        return null;
    }

    bool IsTreasureThere => spawners.Count == All ? firstSocket.Live() is { Count: > 0 } : dobSpawner.Live()?.CurrentSocketParent is { } place && insideSocket.Contains(place);

    void AfterLoad(bool isNew)
    {
        ShowAll();
        if (isInRoutine) coming.Start(GenerateItem(Chance.Int(10, 15)));
        else if (!IsTreasureThere) Next();
    }
}
