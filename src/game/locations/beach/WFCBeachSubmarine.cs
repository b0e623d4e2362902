using static Wrenfold.Extensions.WFEPetController;

namespace Wrenfold.Custom;

/// <summary>
/// Shut the door, and it dives, shows somebody the sea floor, and comes up again. Every day begins with it coming up, whoever was in
/// it at night: it is saved beside the pier.
/// </summary>
public sealed class WFCBeachSubmarine : WFBehaviour
{
    const float DiveTime = 2, CruiseTime = 10, Cruise = 18, FarSize = 0.6f, SplashAfter = 1;

    /// <summary>How far below its place at the surface it vanishes.</summary>
    public float depth = 4;
    public SoundClip? underwaterSound, goingUpSound, goingDownSound;

    /// <summary>The waves around its hull, and what splashes when it comes or goes.</summary>
    public RObject wave = new(), wave_splash = new();

    /// <summary>Below its place at the pier, and where its trip on the sea floor begins.</summary>
    public RObject beachParent = new(), underwaterParent = new();

    readonly OneRun ride;
    readonly WorkLock inside, doorLock;
    WFSocket? socket;
    WFEClickObjectAnimation? door;
    WFEObjectAnimation? propeller;
    WFEInstantiateParticleSystem? ps;
    OwnedSound? aud;
    bool lockCharacter;

    public WFCBeachSubmarine() => (ride, inside, doorLock) = (new(this), new(this), new(this));

    protected override void Started()
    {
        FillFromCildren(out ps);
        FillFromCildren(out propeller);
        aud = new(this, underwaterSound, loop: true);
        if (!FillFromCildren(out socket) || !FillFromCildren(out door)) return;
        SocketPose.In(this, socket, static guest => new(Offset: GetOffset(guest)));
        Sockets.Hear(this, socket, HandleReceivedCharacter, HandleRemovedCharacter);
        FrameEnds.Hear(this, door, last: HandleOpenDoor, first: HandleCloseDoor);
        AtEnd(() =>
        {
            if (socket.FirstChild is { } rider) HandleRemovedCharacter(socket, rider);
        });
        if (socket.FirstChild is { } sitter) HandleReceivedCharacter(socket, sitter);
        RefWait.When(this, () => ride.Start(Surface()), beachParent, underwaterParent);
        var (parent, place, size) = (Transform.Parent, LocalPosition, Scale);
        SaveCare.Of(this).Settle(() =>
        {
            (parent, place, size) = (Transform.Parent, LocalPosition, Scale);
            MoveSubmarineTo(beachParent, depth, 1);
        }).Resume(() =>
        {
            Transform.Put(parent);
            (LocalPosition, Scale) = (place, size);
        });
    }

    /// <summary>Small ones sit higher, so that they look out of the window.</summary>
    static Vector2 GetOffset(WFDraggableObject guest) => new(0, guest.Object.First<Creature>() switch
    {
        WFECharacterController { bodyType: CharacterBodyType.Baby } => 0.5f,
        WFECharacterController { bodyType: CharacterBodyType.Child } => 0.35f,
        WFECharacterController { bodyType: CharacterBodyType.Teenager } => 0.3f,
        WFECharacterController { gender: CharacterGender.Female } => 0.1f,
        WFEPetController { bodyType: PetBodyType.Dog or PetBodyType.Cat } => 0.45f,
        WFEPetController { bodyType: PetBodyType.Bird } => 0.8f,
        WFEPetController { bodyType: PetBodyType.Hamster or PetBodyType.Lizard or PetBodyType.Bunny } => 1,
        _ => 0,
    });

    void HandleReceivedCharacter(object sender, WFDraggableObject guest)
    {
        if (guest.Object.First<Creature>() is not { } rider) return;
        rider.OnBecameInvisible += CharacterChangedVisibility;
        rider.OnBecameVisible += CharacterChangedVisibility;
        CharacterChangedVisibility(rider);
    }

    void HandleRemovedCharacter(object sender, WFDraggableObject guest)
    {
        inside.Release();
        if (guest.Object.First<Creature>() is not { } rider) return;
        rider.OnBecameInvisible -= CharacterChangedVisibility;
        rider.OnBecameVisible -= CharacterChangedVisibility;
    }

    /// <summary>Nobody gets out under water, but whoever waits in the tray can be taken from there.</summary>
    void CharacterChangedVisibility(object sender)
    {
        inside.Release();
        if (lockCharacter && socket.Live()?.FirstChild is { } rider && rider.Object.First<Creature>()?.IsInMenu() != true) inside.Take(rider.Physics.DraggableCollider);
    }

    void HandleOpenDoor(object sender) => SetLocked(false);

    void HandleCloseDoor(object sender)
    {
        SetLocked(true);
        ride.Start(Submerge());
    }

    void SetLocked(bool locked)
    {
        lockCharacter = locked;
        doorLock.Release();
        if (locked) doorLock.Take([socket!.Collider, .. door!.Object.AllBelow<Collider>(inactiveToo: true)]);
        CharacterChangedVisibility(this);
    }

    void MoveSubmarineTo(SceneObject? place, float height, float size)
    {
        Transform.Put(place.Live()?.Transform);
        Transform.LocalPosition = new(0, height, 0);
        Scale = new(size, MathF.Abs(size));
    }

    Steps Submerge()
    {
        WFSoundManager.Instance?.Play(goingDownSound, is3D: true, target: Transform);
        propeller.Live()?.PlayTheAnimation();
        RingTo(0, 0.3f, delay: 0.1f, time: 1);
        yield return Wait.Inner(Go(new(0, depth), default, DiveTime));
        MoveSubmarineTo(underwaterParent, 0, FarSize);
        aud!.Set(true);
        ps.Live()?.Play();
        yield return Wait.Inner(Go(default, new(Cruise, 0), CruiseTime));
        Scale = new(-FarSize, FarSize);
        yield return Wait.Inner(Go(new(Cruise, 0), default, CruiseTime));
        yield return Wait.Inner(Surface());
    }

    Steps Surface()
    {
        SetLocked(true);
        aud!.Set(false);
        ps.Live()?.Set(false);
        WFSoundManager.Instance?.Play(goingUpSound, delay: 0.5f, is3D: true, target: Transform);
        MoveSubmarineTo(beachParent, 0, 1);
        if (propeller.Live() is { isPlaying: false } blades) blades.PlayTheAnimation();
        RingTo(1, 1, delay: 0.6f, time: 0.8f);
        yield return Wait.Inner(Go(default, new(0, depth), DiveTime));
        propeller.Live()?.StopAnimation(true);
        if (door!.objects[0].Active) door.PlayAnimation(true);
        else SetLocked(false);
    }

    Steps Go(Vector2 from, Vector2 to, float seconds)
    {
        for (var time = 0f; time < seconds; time += Clock.FrameTime)
        {
            if (seconds == DiveTime && time < SplashAfter && time + Clock.FrameTime >= SplashAfter) PlaySplash();
            LocalPosition = Maths.Blend(from, to, time / seconds);
            yield return Wait.Frame;
        }
        LocalPosition = to;
    }

    void RingTo(float width, float height, float delay, float time)
    {
        if (wave.Target is { } ring) Tweens.ScaleTo(ring, new() { X = width, Y = height, Delay = delay, Time = time, Ease = Ease.InCubic, Owner = this });
    }

    void PlaySplash() => wave_splash.Target?.First<WFEObjectAnimation>()?.PlayTheAnimation();
}
