using Wrenfold.Custom;
using Wrenfold.Custom.Airport;
using Wrenfold.Custom.Apartment;
using Wrenfold.Custom.Beach;
using Wrenfold.Custom.Cinema;
using Wrenfold.Custom.FireStation;
using Wrenfold.Custom.Grandparents;
using Wrenfold.Custom.Street;
using Wrenfold.Custom.Wedding;

namespace Wrenfold.Desktop;

/// <summary>The liveliest moments of a place, one after the other, and the slowest frame of each.</summary>
sealed class Moments(string app) : IRound
{
    /// <summary>Frames until a room has settled, until the moment is at its fullest, and how many are measured.</summary>
    const int Calm = 150, Begun = 60, Measured = 120;

    /// <param name="Middle">What the camera looks at.</param>
    /// <param name="Begin">Sets it off; none when the finger alone does.</param>
    /// <param name="Finger">Where a finger moves meanwhile, from the frame at which it began; none where there is nothing to hold.</param>
    /// <param name="Keep">Keeps it going, once a frame.</param>
    sealed record Moment(string Name, string Room, Func<Vector2> Middle, Action? Begin = null, Func<int, Vector2>? Finger = null, Action? Keep = null);

    readonly Queue<Moment> moments = new(Of(app));
    int frames;
    double slowest;

    public bool IsOver => moments.Count == 0;

    public void GoOn(TimeSpan frame)
    {
        var moment = moments.Peek();
        if (frames > Calm) moment.Keep?.Invoke();
        switch (frames++ - Calm)
        {
            case -Calm:
                WFCameraManager.Instance!.GoToRoom(moment.Room, WFGeneralGameManager.Instance!.ReturnReferencedRoom(moment.Room)!.ShareOf(moment.Middle().X), 0);
                break;
            case 0:
                moment.Begin?.Invoke();
                Feed(moment, PointerPhase.Began);
                break;
            case > 0 and < Begun:
                Feed(moment, PointerPhase.Moved);
                break;
            case >= Begun and < Begun + Measured:
                slowest = Math.Max(slowest, frame.TotalMilliseconds);
                Feed(moment, PointerPhase.Moved);
                break;
            case Begun + Measured:
                Feed(moment, PointerPhase.Ended);
                Console.WriteLine(FormattableString.Invariant($"{app}-{moment.Name}: {slowest:0} ms"));
                moments.Dequeue();
                (frames, slowest) = (0, 0);
                break;
        }
    }

    void Feed(Moment moment, PointerPhase phase)
    {
        if (moment.Finger != null) Input.Feed(new(0, phase, Cameras.Main!.WorldToScreen(moment.Finger(frames - Calm).At(0))));
    }

    static Moment[] Of(string app) => app switch
    {
        "park" => [Drawn("RainbowLawn", static () => PlaceOf<WFCFrimble1RainbowColor>() + new Vector2(5, 0))],
        "preschool" => [Drawn("Classroom", PlaceOf<WFEBlackboard>)],
        "street" =>
        [
            new("graffiti", "StreetFront", PlaceOf<WFCStreetGraffitiDraw>, Finger: static frame =>
                frame <= 1 ? Scenes.All<WFDraggableObject>().Find(static one => one.Name.StartsWith("graffitispray", StringComparison.Ordinal))!.Physics.DraggableCollider!.Bounds.Centre.Flat()
                    : PlaceOf<WFCStreetGraffitiDraw>() + new Vector2(1.6f, 1.3f) + Flower(frame)),
        ],
        "airport" => [new("jump", "Cabin", PlaceOf<WFCAirportParachuteSky>, Jump), new("radar", "ControlRoom", PlaceOf<WCFAirportControlRoomMiniGame>, FillRadar, Keep: FlyPast)],
        "firestation" => [new("jet", "Mision", PlaceOf<WFCMissionFire>, Extinguish, Keep: Pump)],
        "grandparents" =>
        [
            Watered("snake", static () => PlaceOf<WFCGrandparentNewHose>() + new Vector2(5, 2), static () => Scenes.First<WFCGrandparentNewHose>()!.hoseDrag!.WorldPosition, OpenTaps),
            Watered("snail", static () => PlaceOf<WFCGrandparentsHoseReceiver>() + new Vector2(-3, 0.5f), static () => Scenes.First<WFCGrandparentsFullHose>()!.draggable!.Physics.DraggableCollider!.Bounds.Centre.Flat()),
        ],
        "apartment" => [new("film", "MediaRoom", PlaceOf<WFCApartmentDVDPlayer>, PlayFilm)],
        "cinema" => [new("film", "CinemaHall", static () => PlaceOf<WFCCinemaVideoScreenController>() + new Vector2(4.3f, 0), FillHall)],
        "beach" => [new("sea-floor", "Underwater", PlaceOf<WFCUnderwaterTotems>, Startle, Keep: Startle)],
        "wedding" => [new("disco", "Party", static () => BallOf(Scenes.First<WFCWeddingDiscoBallWithFloorDots>()!), Dance), new("fireworks", "WeddingGarden", PlaceOf<WFCWeddingFireworks>, Launch, Keep: Burst)],
        _ => throw new ArgumentException($"Nobody has chosen a moment of {app}."),
    };

    static Moment Drawn(string room, Func<Vector2> paper) => new("drawing", room, paper, Finger: frame => paper() + Flower(frame));

    /// <summary>A hose that is led about while its water runs.</summary>
    static Moment Watered(string name, Func<Vector2> beds, Func<Vector2> nozzle, Action? open = null) =>
        new(name, "FrontGarden", beds, open, frame => frame <= 1 ? nozzle() : beds() + 2 * Flower(frame));

    static Vector2 Flower(int frame)
    {
        var (sine, cosine) = MathF.SinCos(frame * 0.3f);
        return new Vector2(cosine, sine) * (0.6f + 0.3f * MathF.Sin(frame * 0.9f));
    }

    static Vector2 PlaceOf<T>() where T : Component => Scenes.All<T>(inactiveToo: true)[0].Transform.Position.Flat();

    static void Jump()
    {
        var door = Scenes.First<WFCAirportParachuteSky>()!;
        door.leverScript.GetTarget<WFCAirportSpeedLever>()!.inAir = true;
        var somebody = WFECharacterController.characters.Find(static person => person.Object.IsShown && !person.IsInMenu())!;
        door.Object.First<WFSocket>()!.EnterRegion(door, somebody.DraggableObject, door.WorldPosition);
    }

    static void PlayFilm()
    {
        var disc = Scenes.All<WFDraggableObject>().Find(static one => one.Name.StartsWith("CD", StringComparison.Ordinal))!;
        Scenes.First<WFCApartmentDVDPlayer>()!.dvdSocket!.Receive(disc);
    }

    /// <summary>A film with somebody in each of the eight seats.</summary>
    static void FillHall()
    {
        var guest = Resources.Get<Template>("cinema/people/usher")!;
        foreach (var seat in Scenes.All<WFCCinemaShadeCharacters>())
        {
            var place = seat.Object.First<WFSocket>()!;
            if (place.FirstChild == null) place.Receive(guest.Copy(seat.Transform.Position, parent: seat.Transform.Root.Object).First<WFDraggableObject>()!);
        }
        WFCCinemaVideoScreenController.Instance!.PrepareMedia();
        WFCCinemaVideoScreenController.Instance.Play();
    }

    static void FillRadar()
    {
        var radar = Scenes.First<WCFAirportControlRoomMiniGame>(inactiveToo: true)!;
        radar.StartGame();
        radar.planeCount = radar.minPlaneCount = radar.maxPlaneCount;
        (radar.secondsTillNextSpawnMin, radar.secondsTillNextSpawnMax) = (0.05f, 0.1f);
    }

    /// <summary>None of them bumps into another one.</summary>
    static void FlyPast()
    {
        foreach (var craft in WFCAirportControlRoomMinigamePlane.planes) craft.radius = 0;
    }

    static void Extinguish()
    {
        var fires = Scenes.All<WFCMissionFire>();
        foreach (var fire in fires)
        {
            fire.Set(true);
            // It lasts as long as it is looked at.
            fire.speed = 0;
        }
        Resources.Get<Template>("firestation/vehicles/fire-engine")!.Copy(new Vector3(fires[0].Transform.Position.X + 4, 0.7f, 0), parent: fires[0].Transform.Root.Object);
    }

    static void Pump()
    {
        foreach (var cannon in Scenes.All<WFCFireStationWaterCannonLever>())
            if (!cannon.isOn) cannon.lever!.SimulatePointerDown(Vector2.Zero);
    }

    /// <summary>Every fish darts off in a cloud of bubbles.</summary>
    static void Startle()
    {
        foreach (var fish in Scenes.All<WFCBeachFish>()) fish.Object.First<WFClickableObject>()!.SimulatePointerUp(Vector2.Zero);
    }

    /// <summary>Of both hoses; the rolled one is laid out.</summary>
    static void OpenTaps()
    {
        Scenes.First<WFCGrandparentNewHose>()!.SwitchWater();
        Scenes.First<WFCGrandparentsFullHose>(inactiveToo: true)!.hasWater = true;
        Scenes.First<WFCGrandparentsHoseReceiver>()!.hose!.Active = true;
    }

    /// <summary>Eleven join the one who stands there, and the music begins.</summary>
    static void Dance()
    {
        var party = Scenes.First<WFCWeddingDiscoBallWithFloorDots>()!;
        for (var i = 0; i < 11; i++)
        {
            var place = new Vector3(BallOf(party).X + 0.9f * (i - 5), i % 2 == 0 ? 0.5f : 1.3f, 0);
            var dot = Resources.Get<Template>("wedding/party/honey-dot")!.Copy(place, parent: party.Transform.Root.Object);
            var dancer = dot.FirstBelow<WFSocket>()!;
            Resources.Get<Template>("people/child-girl")!.Copy(place, parent: dancer.Object);
            party.dancers.Add(dancer.Object.FirstAbove<ClipPlayer>()!);
        }
        var disc = Scenes.All<WFDraggableObject>().Find(static one => one.Name.Contains("_others_disk", StringComparison.Ordinal))!;
        party.Object.First<WFSocket>()!.Receive(disc);
    }

    static Vector2 BallOf(WFCWeddingDiscoBallWithFloorDots party) => party.discoBallLights.Target!.Transform.Position.Flat();

    static void Launch() => Scenes.First<WFCWeddingFireworks>()!.Object.First<WFClickableObject>()!.SimulatePointerDown(Vector2.Zero);

    /// <summary>As soon as the sky is dark, all rockets open once more.</summary>
    static void Burst()
    {
        foreach (var burst in Scenes.First<WFCWeddingFireworks>()!.explosionParticles)
            if (burst.particleSys is { IsPlaying: false }) burst.Play();
    }
}
