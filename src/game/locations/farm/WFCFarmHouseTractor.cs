namespace Wrenfold.Custom.FarmHouse;

/// <summary>
/// A finger drives it over the field, with one tool behind it: the plow turns holes over, a seeder sows them, and the sprayer
/// waters what grows there.
/// </summary>
public sealed class WFCFarmHouseTractor : WFInteractive
{
    const string Plow = "Plow", Sprayer = "water_spray";
    const float EngineVolume = 0.6f, FillSoundDelay = 0.3f;

    static readonly List<Hit> hits = [];

    /// <summary>Where its water falls, seen from the tractor.</summary>
    public Vector2 wateringPoint;
    public WFSocketTag plantSocket = new();
    public SoundClip? fillSound;

    /// <summary>The water.</summary>
    public WFEInstantiateParticleSystem? instpart;
    public SceneObject? plowingParticle;
    public SoundClip? plowNozzle, waterNozzle, seedNozzle, tractorLoop, soundWhenPlowing;

    /// <summary>How long the plow has to be over a hole.</summary>
    public float plowOnSocketDelay = 0.5f;
    public WFEInstantiateParticleSystem? smokePart;

    /// <summary>Holes that were turned over since the finger took it.</summary>
    readonly List<WFIdentifier> identifierList = [];
    WFSocket? tractorSocket, lastSocket;
    WFDraggableObject? tractorDraggable;
    OwnedSound? fillSoundController, acTractorLoop;
    WFCSeeder? _seeder;
    WFCNewSeeder? seeder;

    /// <summary>The water runs; it began to show in this pass.</summary>
    bool pouring, alreadyCalled;

    public Vector2 WateringPoint => WorldPosition + wateringPoint;

    protected override void Started()
    {
        fillSoundController = new(this, fillSound, loop: true, positional: false);
        acTractorLoop = new(this, tractorLoop, loop: true, volume: EngineVolume);
        tractorDraggable = GetObject<WFDraggableObject>()!;
        tractorSocket = Object.FirstOwn<WFSocket>(inactiveToo: true)!;
        // In older worlds its socket still makes room by itself.
        tractorSocket.DiscardLastItem = false;
        Sockets.Hear(this, tractorSocket, Attach, Detach, before: Unhitch);
        // What it pulled yesterday it still pulls.
        if (tractorSocket.FirstChild is { } tool) Couple(tool);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (seeder.Live() is { numberOfSeeds: > 0 } full) full.PreviewPlants(true);
        _seeder.Live()?.PreviewPlants(true);
        smokePart.Live()?.Play();
        acTractorLoop!.Play();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        HidePreviews();
        acTractorLoop!.Stop();
        identifierList.Clear();
        smokePart.Live()?.Set(false);
    }

    void HidePreviews()
    {
        seeder.Live()?.PreviewPlants(false);
        _seeder.Live()?.PreviewPlants(false);
    }

    /// <summary>What it has pulled so far would stand right before the next one.</summary>
    void Unhitch(object sender, WFDraggableObject next) => tractorSocket!.MakeRoomFor(next);

    void Attach(object sender, WFDraggableObject tool)
    {
        if (Couple(tool).Live() is { } sound) WFSoundManager.Instance?.Play(sound);
    }

    /// <summary>Returns the sound of it.</summary>
    SoundClip? Couple(WFDraggableObject tool)
    {
        _seeder = tool.Object.First<WFCSeeder>();
        seeder = tool.Object.First<WFCNewSeeder>();
        if (_seeder.Live() != null || seeder.Live() != null)
        {
            SetAttached(true);
            tractorDraggable!.OnOverSocketEnter += Seeder_OnOverSocketEnter;
            tractorDraggable.OnOverSocketExit += Seeder_OnOverSocketExit;
            return seedNozzle;
        }
        switch (tool.Name)
        {
            case Plow:
                tractorDraggable!.OnOverSocketHold += UsePlower;
                return plowNozzle;
            case Sprayer:
                tractorDraggable!.OnPointerHold += UseWater;
                tractorDraggable.OnPointerUp += UseWater2;
                return waterNozzle;
            default:
                return null;
        }
    }

    void Detach(object sender, WFDraggableObject tool)
    {
        // Another finger may pull it off while the tractor is held.
        HidePreviews();
        SetAttached(false);
        (_seeder, seeder) = (null, null);
        tractorDraggable!.OnOverSocketEnter -= Seeder_OnOverSocketEnter;
        tractorDraggable.OnOverSocketExit -= Seeder_OnOverSocketExit;
        tractorDraggable.OnOverSocketHold -= UsePlower;
        tractorDraggable.OnPointerHold -= UseWater;
        tractorDraggable.OnPointerUp -= UseWater2;
        StopWater();
    }

    void SetAttached(bool attached)
    {
        if (_seeder.Live() is { } old) old.attached = attached;
        if (seeder.Live() is { } known) known.attached = attached;
    }

    /// <summary>Each hole is turned over once, however long the plow stays there.</summary>
    public void UsePlower(object sender, WFSocket socket)
    {
        if (socket.Object.First<WFESeedHole>() is not { } hole || WFUtilities.GetIdentifier(socket) is not { } identifier || identifierList.Contains(identifier)) return;
        if (socket.GetHoverData(tractorDraggable!) is not { } hover || hover.hoverTime <= plowOnSocketDelay) return;
        hover.hoverTime = 0;
        if (plowingParticle.Live() is { } earth) PassingCopy.Show(earth, socket.WorldPosition3, angles: earth.Transform.LocalAngles);
        if (hole.isPlowed) hole.UnPlow();
        else hole.Plow();
        WFSoundManager.Instance?.Play(soundWhenPlowing);
        identifierList.Add(identifier);
    }

    public void UseWater(object sender, Vector2 position)
    {
        if (SocketUnderWater() is not { } socket)
        {
            StopWater();
            return;
        }
        if (!alreadyCalled && lastSocket.Live() != null)
        {
            alreadyCalled = true;
            instpart.Live()?.Play();
        }
        lastSocket = socket;
        if (!socket.HasTag(plantSocket.socketTag))
        {
            // The jet begins anew only after open ground.
            var shown = alreadyCalled;
            StopWater();
            alreadyCalled = shown;
            return;
        }
        if (!pouring) fillSoundController!.Controller?.Play(FillSoundDelay);
        pouring = true;
        Growing.Water(socket.Object);
    }

    /// <summary>Of several it is the one where something grows, not a place for one of its fruits.</summary>
    WFSocket? SocketUnderWater()
    {
        Probe.Point(hits, WateringPoint, PhysicsLayer.RegionMask);
        WFSocket? other = null;
        foreach (var hit in hits)
        {
            if (hit.Object!.First<WFSocket>() is not { } socket || socket.Transform.IsWithin(Transform)) continue;
            if (socket.HasTag(plantSocket.socketTag)) return socket;
            other ??= socket;
        }
        return other;
    }

    public void UseWater2(object sender, Vector2 position) => StopWater();

    void StopWater()
    {
        lastSocket = null;
        if (pouring)
        {
            instpart.Live()?.Set(false);
            fillSoundController!.Stop();
        }
        pouring = alreadyCalled = false;
    }

    public void Seeder_OnOverSocketEnter(object sender, WFSocket socket)
    {
        seeder.Live()?.AddPlant(socket);
        _seeder.Live()?.AddPlant(socket);
    }

    public void Seeder_OnOverSocketExit(object sender, WFSocket socket)
    {
        if (_seeder.Live() is { } sower) sower.IsPlanting = false;
    }
}
