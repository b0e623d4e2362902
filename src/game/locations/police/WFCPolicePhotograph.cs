namespace Wrenfold.Custom.Police;

/// <summary>Somebody steps onto the star, and a photograph of them slides out of the camera.</summary>
public sealed class WFCPolicePhotograph : WFCMallPhoto
{
    const float Pause = 2, PictureScale = 0.35f;
    const int PictureSize = 126, MostOrders = 100;

    /// <summary>Has the paper.</summary>
    public WFClickSpawner? spawner;

    /// <summary>The star, and where a pet sits on it.</summary>
    public WFSocket? socket, petSocket;
    public WFEInstantiateParticleSystem? ps;
    public SoundClip? sound;

    /// <summary>Where a photograph waits to be taken, in the world.</summary>
    public Vector2 moveTo;

    /// <summary>Seconds that it slides, and those before it does.</summary>
    public float duration = 1, photoDelay = 1;

    /// <summary>What looks at the face, and how high that is.</summary>
    public RObject cameraPic = new();
    public float childHeight = -0.941f, height = -0.83f, petHeight = -0.9f, depth = -1.66f;

    [Unsaved] public bool onCd;
    [Stored] int counter;
    readonly WorkLock still;
    SheetMaker? printer;

    public WFCPolicePhotograph() => still = new(this);

    protected override void Started()
    {
        printer = new(this, () => moveTo, photoDelay, duration);
        HandOut.Of(this, spawner)?.OnOut(Spawner_OnDraggableSpawned);
        if (socket.Live() is { } star) Run(Watch(star));
        if (petSocket.Live() is not { } cushion) return;
        Run(Watch(cushion));
        SocketFilter.Refuse(this, cushion, _ => socket.Live()?.Count > 0);
        if (socket.Live() is { } stand) SocketFilter.Refuse(this, stand, _ => cushion.Count > 0);
    }

    /// <summary>Who stands there since yesterday has a photograph.</summary>
    Steps Watch(WFSocket star)
    {
        yield return Wait.Frame;
        Sockets.Hear(this, star, Socket_OnReceivedObject);
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject thing)
    {
        if (onCd) return;
        onCd = true;
        CallLater(nameof(PutOnCd), Pause);
        GenerateNewItem();
    }

    void PutOnCd() => onCd = false;

    public void GenerateNewItem()
    {
        if (spawner.Live()?.GenerateNewItem() != true) return;
        ps.Live()?.Play();
        WFSoundManager.Instance?.Play(sound);
    }

    void Spawner_OnDraggableSpawned(WFDraggableObject photo)
    {
        photo.SortingOrder = counter + 1;
        counter = (counter + 1) % MostOrders;
        var star = petSocket.Live() is { Count: > 0 } cushion ? cushion : socket.Live();
        if (star?.FirstChild?.Object.First<Creature>() is { } sitter)
        {
            // Nobody moves on a photograph.
            still.For(photoDelay + duration, sitter.DraggableObject.Physics.DraggableCollider);
            LookAt(sitter, star.Transform);
        }
        Capture(photo);
        printer!.Print(photo);
    }

    void LookAt(Creature sitter, Transform star)
    {
        if (cameraPic.Target.Live() is not { } lens) return;
        var face = sitter is not WFECharacterController person ? petHeight : person.bodyType == CharacterBodyType.Child ? childHeight : height;
        lens.Transform.LocalPosition = new(lens.Transform.LocalPosition.X, face, depth);
        if (lens.First<Camera>() is { } camera) camera.Only = star;
    }

    public override void Capture(WFDraggableObject? photo, float quality = 1)
    {
        if (photo.Live()?.Sprites.Live()?.MainSprite is not { Sprite: not null } display) return;
        photo!.Active = false;
        if (Capture(PictureSize, PictureSize, quality) is { } picture) display.Sprite = picture;
        display.Transform.LocalScale = new(PictureScale, PictureScale, 1);
        photo.Active = true;
    }
}
