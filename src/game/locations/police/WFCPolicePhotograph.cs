namespace Wrenfold.Custom.Police;

/// <summary>Somebody steps onto the star, and a photograph of them slides out of the camera.</summary>
public sealed class WFCPolicePhotograph : WFCMallPhoto
{
    const float Pause = 2, PictureScale = 0.35f;
    const int PictureSize = 126, MostOrders = 100;

    /// <summary>Has the paper.</summary>
    public WFClickSpawner? spawner;

    /// <summary>The star.</summary>
    public WFSocket? socket;
    public WFEInstantiateParticleSystem? ps;
    public SoundClip? sound;

    /// <summary>Where a photograph waits to be taken, in the world.</summary>
    public Vector2 moveTo;

    /// <summary>Seconds that it slides, and those before it does.</summary>
    public float duration = 1, photoDelay = 1;

    /// <summary>What looks at the face, and how high that is.</summary>
    public RObject cameraPic = new();
    public float childHeight = -0.941f, height = -0.83f, depth = -1.66f;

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
    }

    /// <summary>Who stands there since yesterday has a photograph.</summary>
    Steps Watch(WFSocket star)
    {
        yield return Wait.Frame;
        star.OnReceivedObject += Socket_OnReceivedObject;
        AtEnd(() => star.OnReceivedObject -= Socket_OnReceivedObject);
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
        if (socket.Live()?.FirstChild?.Object.First<WFECharacterController>() is { } character)
        {
            // Nobody moves or blinks on a photograph.
            still.For(photoDelay + duration, character.DraggableObject.Physics.DraggableCollider);
            character.OpenEyes();
            LookAt(character.bodyType == CharacterBodyType.Child ? childHeight : height);
        }
        Capture(photo);
        printer!.Print(photo);
    }

    void LookAt(float face)
    {
        if (cameraPic.Target.Live()?.Transform is { } lens) lens.LocalPosition = new(lens.LocalPosition.X, face, depth);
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
