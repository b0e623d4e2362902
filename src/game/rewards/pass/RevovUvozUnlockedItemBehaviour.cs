namespace Wrenfold.Core;

/// <summary>A present that waits out of sight until somebody has won it. Then it falls into the room that shows.</summary>
public sealed class RevovUvozUnlockedItemBehaviour : Behaviour, BottomMenu.IMenuLayoutElement
{
    const string Hidden = "HIDDEN";
    const float Above = 0.3f;

    public ObjectUniqueTag? objectTag;
    public SceneObject? particleTemplate;
    public SoundClip? unlockSound;

    /// <summary>Nobody has won it yet.</summary>
    public bool isWaiting = true;
    [Unsaved] Transform? mainCamera;
    WFDraggableObject? draggable;
    OwnedSound? unlockAudioController;

    public Vector2 GetOffsetInMenu() => default;

    public string GetGroupString() => Hidden;

    protected override void Started()
    {
        if (!isWaiting) return;
        unlockAudioController = new(this, unlockSound, positional: false);
        draggable = Object.First<WFDraggableObject>();
        mainCamera = WFCameraManager.Instance?.CameraTransform;
        objectTag!.OnUnlockedStatusChanged += ObjectTag_OnUnlockedStatusChanged;
        // It may have been won in another place.
        WFCameraManager.Instance!.onRoomAfterChanged += RoomChanged;
        SaveCare.Of(this).Settle(ComeIn).Resume(Hide);
        Hide();
    }

    protected override void Removed() => StopWaiting();

    void StopWaiting()
    {
        if (objectTag.Live() is { } tag) tag.OnUnlockedStatusChanged -= ObjectTag_OnUnlockedStatusChanged;
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomAfterChanged -= RoomChanged;
    }

    void Hide()
    {
        if (isWaiting) BottomMenu.Instance?.AddObjectToMenu(Hidden, Object, false, true);
    }

    /// <summary>What is saved lies in a room.</summary>
    void ComeIn()
    {
        if (!isWaiting || !WFRoom.TryGet(out var room, static one => one.SaveHierarchy.Live() != null && one.RoomTag.RoomName != GPSMap.RoomName)) return;
        BottomMenu.Instance?.RemoveIfInMenu(Hidden, Object);
        WFUtilities.SetParent(Object, room!.SaveHierarchy);
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        if (objectTag!.IsUnlocked && !WFGeneralGameManager.Instance!.IsStartRoom(room)) ObjectTag_OnUnlockedStatusChanged(true);
    }

    public void ObjectTag_OnUnlockedStatusChanged(bool unlocked)
    {
        if (!unlocked || !isWaiting) return;
        if (GetFirstEdgeCollider() is not { } floor)
        {
            Log.Info("No correct edgecollider were found.");
            return;
        }
        isWaiting = false;
        unlockAudioController?.Play();
        Transform.Position = new(mainCamera!.Position.X, floor.Transform.Position.Y + floor.EdgeRadius + Above, 0);
        BottomMenu.Instance?.RemoveIfInMenu(Hidden, Object);
        draggable!.Physics.Kinematic = false;
        WFUtilities.SetParent(Object, floor.Object);
        if (particleTemplate.Live() is { } effect) effect.Copy(Transform.Position);
        draggable.BeginDrop();
        StopWaiting();
    }

    /// <summary>The floor of the room that shows. It is thicker than any other line.</summary>
    public static EdgeCollider? GetFirstEdgeCollider() =>
        WFCameraManager.Instance?.CurrentRoom?.room.Live()?.Object.AllBelow<EdgeCollider>(inactiveToo: true).Find(static line => line.EdgeRadius > 1);
}
