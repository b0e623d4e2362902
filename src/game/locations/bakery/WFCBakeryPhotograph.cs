namespace Wrenfold.Custom;

/// <summary>Prints what its lens sees: beside itself, or where somebody has pressed a camera.</summary>
public sealed class WFCBakeryPhotograph : WFCMallPhoto
{
    /// <summary>Has the paper.</summary>
    public WFClickSpawner? spawner;
    [Unsaved] public Action? OnPhotoTaken;

    WFDraggableObject? photoCamera;

    protected override void Started() => HandOut.Of(this, spawner)?.OnOut(Spawner_OnDraggableSpawned);

    /// <param name="draggable">The camera that somebody pressed.</param>
    public void SpawnPhoto(SceneObject? draggable)
    {
        photoCamera = draggable.Live()?.First<WFDraggableObject>();
        spawner.Live()?.GenerateNewItem();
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
