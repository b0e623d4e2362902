namespace Wrenfold.Custom;

/// <summary>Prints what its lens sees beside itself, or what a camera sees where somebody has pressed that.</summary>
public sealed class WFCBakeryPhotograph : WFCMallPhoto
{
    /// <summary>Has the paper.</summary>
    public WFClickSpawner? spawner;

    /// <summary>The camera of its room, which may be carried off and come back.</summary>
    public RObject item = new();
    [Unsaved] public Action? OnPhotoTaken;

    WFDraggableObject? photoCamera;

    protected override void Started() => HandOut.Of(this, spawner)?.OnOut(Spawner_OnDraggableSpawned);

    /// <summary>Somebody has pressed the camera of its room.</summary>
    public void Print() => SpawnPhoto(item.Target);

    /// <param name="draggable">The camera that somebody pressed.</param>
    public void SpawnPhoto(SceneObject? draggable)
    {
        photoCamera = draggable.Live()?.First<WFDraggableObject>();
        var lens = rCamera?.Target?.Transform;
        var before = lens?.Position ?? default;
        // People are only where the child can see them, and that is where the camera is.
        if (lens != null && photoCamera.Live() is { } camera) lens.Position = before with { X = camera.WorldPositionX };
        spawner.Live()?.GenerateNewItem();
        if (lens != null) lens.Position = before;
        photoCamera = null;
        OnPhotoTaken?.Invoke();
    }

    void Spawner_OnDraggableSpawned(WFDraggableObject photo)
    {
        Capture(photo);
        photo.Physics.Kinematic = false;
        if (photoCamera.Live() is { } camera) photo.WorldPosition = camera.WorldPosition;
        photo.BeginDrop();
    }
}
