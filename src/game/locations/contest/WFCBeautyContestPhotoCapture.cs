namespace Wrenfold.Custom.BeautyContest;

/// <summary>Somebody stands before the backdrop, a camera comes near: it flashes, and a poster of them slides out of the printer.</summary>
public sealed class WFCBeautyContestPhotoCapture : WFCMallPhoto
{
    const string CameraName = "photo_camera_bc";
    const int Orders = 100;
    const float Quality = 3;

    /// <summary>Where a camera has its flash.</summary>
    static readonly Vector3 lamp = new(-0.24f, 0.65f, 0);

    /// <summary>The spot to stand on, the printer, and where a camera fires.</summary>
    public WFSocket? charStandArea;
    public WFClickSpawner? spawner;
    public WFHovering? rHoverArea;

    /// <summary>How far a poster slides.</summary>
    public Vector2 movePosterBy;

    /// <summary>The frame of a poster, by backdrop.</summary>
    public Sprite[] posterOverlays = [];
    public WFCBeautyContestComputerScreen? computerScreen;
    public float duration = 1, photoDelay = 1;

    /// <summary>Each camera flashes like this one.</summary>
    public WFEInstantiateParticleSystem? flash;
    public SoundClip? shutterSound, printerSound;

    [Stored] int counter;
    bool canShoot = true;
    SheetMaker? printer;
    Vector2 outside;

    protected override void Started()
    {
        base.Started();
        if (rCamera?.Target?.First<Camera>() is { } camera) camera.Enabled = false;
        printer = new(this, () => outside, photoDelay, duration, () => WFSoundManager.Instance?.Play(printerSound, is3D: true, target: Transform));
        Sockets.HearOver(this, rHoverArea, enter: HandleDraggableHover);
    }

    void HandleDraggableHover(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!canShoot || charStandArea.Live()?.FirstPresent == null || !draggable.Name.Contains(CameraName, StringComparison.OrdinalIgnoreCase)) return;
        canShoot = false;
        CallLater(nameof(GetReady), photoDelay + duration);
        if (flash.Live()?.particleSys.Live() is { } light) PassingCopy.Show(light.Object, draggable.WorldPosition3 + lamp, draggable.Object);
        WFSoundManager.Instance?.Play(shutterSound);
        if (spawner.Live() is { } paper && paper.GenerateNewItem() && paper.SpawnedDraggable.Live() is { } poster) Print(poster, draggable);
    }

    /// <summary>Called by name.</summary>
    void GetReady() => canShoot = true;

    void Print(WFDraggableObject poster, WFDraggableObject photoCamera)
    {
        counter = counter % Orders + 1;
        poster.SortingOrder = counter;
        // The camera is not on its own picture.
        photoCamera.Sprites.Live()?.Object.Active = false;
        Capture(poster, Quality);
        photoCamera.Sprites.Live()?.Object.Active = true;
        if (computerScreen.Live() is { } screen && PosterFrame.Of(poster) is { } frame) frame.Sprite = posterOverlays[screen.currentBackgroundIndex];
        poster.Physics.Refit();
        outside = spawner!.WorldPosition + movePosterBy;
        printer!.Print(poster);
    }
}
