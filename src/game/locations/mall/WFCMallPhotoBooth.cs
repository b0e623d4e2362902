namespace Wrenfold.Custom;

/// <summary>Somebody sits in it and the curtain is drawn: it flashes, and a photograph of them slides out.</summary>
public sealed class WFCMallPhotoBooth : WFCMallPhoto
{
    /// <summary>So close to its full width a curtain is drawn.</summary>
    const float Gap = 0.06f;

    /// <summary>Seconds in which it draws itself.</summary>
    const float DrawTime = 0.4f;

    public RComponent? rClickable;

    /// <summary>Has the paper.</summary>
    public WFClickSpawner? spawner;

    /// <summary>The seat.</summary>
    public WFSocket? socket;

    /// <summary>The flash.</summary>
    public WFEInstantiateParticleSystem? ps;

    /// <summary>Where a photograph waits to be taken.</summary>
    public Vector2 moveTo;
    public SoundClip? sound, photoPrintSound;

    /// <summary>Seconds that a photograph slides, those before it does, and those from a touch of the curtain to the flash.</summary>
    public float duration = 1, photoDelay = 1, psDelay = 1;

    /// <summary>Whether one can look in.</summary>
    public bool isOpen;
    public float photoQualityMultiplier = 3;

    /// <summary>The newest photograph lies on top.</summary>
    [Stored] int counter;

    /// <summary>Somebody waits for a photograph. When the day ends meanwhile, it is taken in the morning.</summary>
    [Stored] bool isDue;

    /// <summary>The machine has drawn the curtain, and opens it after the flash, be it in the morning.</summary>
    [Stored] bool opensAgain;

    WFClickableObject? clickable;
    WFEClickObjectAnimation? anim;
    float cd;
    bool onCd;
    SheetMaker? printer;

    public bool isActive => !isOpen && socket.Live()?.Object.FirstBelow<WFECharacterController>() != null;

    protected override void Started()
    {
        cam = rCamera?.Target?.First<Camera>();
        if (cam.Live() is { } camera) camera.Enabled = false;
        Sockets.Hear(this, socket, leave: Socket_OnRemovedObject, discard: Socket_OnRemovedObject);
        clickable = rClickable?.GetTarget<WFClickableObject>();
        if (clickable.Live() is not { } curtain || spawner.Live() is not { } paper) return;
        Touches.Hear(this, curtain, up: Clickable_OnPointerUp);
        printer = new(this, () => moveTo, photoDelay, duration, () => WFSoundManager.Instance?.Play(photoPrintSound, is3D: true, target: Transform));
        HandOut.Of(this, paper)!.OnOut(TakePhoto);
        if (curtain.Fill(out anim)) cd = anim.frameSpeed * 2;
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        if (isDue) CallLater(nameof(GenerateNewItem), psDelay);
        if (opensAgain) CallLater(nameof(Open), psDelay + DrawTime);
    }

    void Clickable_OnPointerUp(object sender, Vector2 position)
    {
        isOpen = clickable!.Fill<WFECurtainSliding>(out var curtain) ? curtain.Width <= curtain.maxFloat - Gap : !isOpen;
        if (anim.Live() != null && onCd) return;
        CancelCalls();
        opensAgain = false;
        onCd = isDue = true;
        CallLater(nameof(PutOnCd), cd);
        CallLater(nameof(GenerateNewItem), psDelay);
    }

    /// <summary>Draws the curtain as a hand would, wherever it hangs, and opens it after the flash.</summary>
    public void PressShutter()
    {
        Pull(true, curtain =>
        {
            Clickable_OnPointerUp(this, curtain.WorldPosition);
            opensAgain = true;
            CallLater(nameof(Open), psDelay + DrawTime);
        });
    }

    void Open()
    {
        opensAgain = false;
        Pull(false, _ => isOpen = true);
    }

    void Pull(bool shut, Action<WFClickableObject> then)
    {
        if (clickable.Live() is not { } curtain || !curtain.Fill<WFECurtainSliding>(out var cloth)) return;
        Glide.Scale(this, curtain.Object, new(shut ? cloth.maxFloat : cloth.minFloat, cloth.yScale), DrawTime, then: () => then(curtain));
    }

    void PutOnCd() => onCd = false;

    void GenerateNewItem()
    {
        isDue = false;
        if (!isActive || !spawner!.GenerateNewItem() || ps.Live() is not { } flash) return;
        flash.Play();
        WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
    }

    void TakePhoto(WFDraggableObject photo)
    {
        photo.SortingOrder = counter + 1;
        counter = (counter + 1) % 100;
        BringToFront(socket!);
        Capture(photo, photoQualityMultiplier);
        printer!.Print(photo);
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject item) => BringToFront(item);

    /// <summary>Whatever lay deeper is level with the rest again.</summary>
    static void BringToFront(Component place)
    {
        foreach (var thing in place.Object.AllBelow<WFDraggableObject>()) thing.LocalPositionZ = 0;
    }
}
