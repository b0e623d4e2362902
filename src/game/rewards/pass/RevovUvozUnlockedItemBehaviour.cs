/*
 * Holds a present back until its tag reports it as unlocked, then drops it into the current room.
 * Started hides it and listens to both the tag and the room changes, and either way leads to
 * ObjectTag_OnUnlockedStatusChanged. That method needs a floor in the current room; without one
 * the present goes on waiting, and a later room change tries again. Once it succeeds, isWaiting is
 * false and StopWaiting has ended both subscriptions.
 */
namespace Wrenfold.Core;

/// <summary>A present that waits in its room, seen and touched by nobody, until somebody has won it. Then it falls into the room that shows.</summary>
public sealed class RevovUvozUnlockedItemBehaviour : Behaviour, BottomMenu.IMenuLayoutElement
{
    const string Hidden = "HIDDEN";
    const float Above = 0.3f, Room = 1.5f;

    public ObjectUniqueTag? objectTag;
    public SceneObject? particleTemplate;
    public SoundClip? unlockSound;

    /// <summary>Nobody has won it yet.</summary>
    public bool isWaiting = true;
    [Unsaved] Transform? mainCamera;
    WFDraggableObject? draggable;
    OwnedSound? unlockAudioController;
    readonly WorkLock away;

    public RevovUvozUnlockedItemBehaviour() => away = new(this);

    internal Sprite? Picture => Object.First<WFDraggableObject>()?.Sprites?.MainSprite?.Sprite;

    public Vector2 GetOffsetInMenu() => default;

    public string GetGroupString() => Hidden;

    protected override void Started()
    {
        // A present that was won before needs no listeners and is not hidden again.
        if (!isWaiting) return;
        unlockAudioController = new(this, unlockSound, positional: false);
        draggable = Object.First<WFDraggableObject>();
        mainCamera = WFCameraManager.Instance?.CameraTransform;
        objectTag!.OnUnlockedStatusChanged += ObjectTag_OnUnlockedStatusChanged;
        // It may have been won in another place.
        WFCameraManager.Instance!.onRoomAfterChanged += RoomChanged;
        BottomMenu.Instance?.AddToGroupInternal(Object, Hidden);
        foreach (var collider in Object.AllBelow<Collider>(inactiveToo: true)) away.Take(collider);
        Show(false);
    }

    protected override void Removed() => StopWaiting();

    /// <summary>
    /// Runs when the present is won and again on removal; taking off a handler that is not there
    /// does nothing.
    /// </summary>
    void StopWaiting()
    {
        if (objectTag.Live() is { } tag) tag.OnUnlockedStatusChanged -= ObjectTag_OnUnlockedStatusChanged;
        if (WFCameraManager.Instance is { } cameras) cameras.onRoomAfterChanged -= RoomChanged;
    }

    void Show(bool shown)
    {
        // A kinematic body does not fall, so the present stays where it is while hidden.
        draggable!.Physics.Kinematic = !shown;
        if (draggable.Sprites is { } look) look.Object.Active = shown;
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        // Catches a present whose tag was unlocked before Started listened, or while no floor was
        // found. The start room is passed over.
        if (objectTag!.IsUnlocked && !WFGeneralGameManager.Instance!.IsStartRoom(room)) ObjectTag_OnUnlockedStatusChanged(true);
    }

    public void ObjectTag_OnUnlockedStatusChanged(bool unlocked)
    {
        if (!unlocked || !isWaiting) return;
        // Looked for before isWaiting changes, so that a failed try keeps the listeners and can be
        // repeated.
        if (GetFirstEdgeCollider() is not { } floor)
        {
            Log.Info("No correct edgecollider were found.");
            return;
        }
        isWaiting = false;
        StopWaiting();
        unlockAudioController?.Play();
        BottomMenu.Instance?.RemoveIfInMenu(Hidden, Object);
        away.Release();
        Show(true);
        WFUtilities.SetParent(Object, floor.Object);
        var middle = mainCamera!.Position.X;
        // The edge radius is added because the line is thick: a floor at -4 with radius 1.5 puts
        // the present at -2.2.
        Transform.Position = new(middle, floor.Transform.Position.Y + floor.EdgeRadius + Above, 0);
        if (!draggable!.FindGapBelow()) draggable.WorldPositionX = FreePlace(middle);
        // Comes after the move sideways, so the effect appears where the present begins to drop.
        if (particleTemplate.Live() is { } effect) effect.Copy(Transform.Position);
        draggable.BeginDrop();
    }

    /// <summary>Before a full floor, toys that are won one after the other lie at least side by side.</summary>
    float FreePlace(float middle)
    {
        var others = Scenes.All<RevovUvozUnlockedItemBehaviour>().FindAll(toy => toy != this && !toy.isWaiting);
        // A place is free if no toy already won is less than 0.75 away from it sideways. With the
        // middle at 2 and a toy at 2.5, the middle is taken and 3.5 is free, being 1 away. If all
        // three places are taken, the middle is used after all.
        foreach (var aside in (ReadOnlySpan<float>)[0, Room, -Room])
            if (!others.Exists(toy => MathF.Abs(toy.Transform.Position.X - middle - aside) < Room / 2)) return middle + aside;
        return middle;
    }

    /// <summary>The floor of the room that shows. It is thicker than any other line.</summary>
    public static EdgeCollider? GetFirstEdgeCollider() =>
        WFCameraManager.Instance?.CurrentRoom?.room.Live()?.Object.AllBelow<EdgeCollider>(inactiveToo: true).Find(static line => line.EdgeRadius > 1);
}
