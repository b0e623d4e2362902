namespace Wrenfold.Extensions;

public sealed partial class WFEEmotions
{
    [Record]
    public sealed class EmotionsObjects
    {
        /// <summary>The bubble itself.</summary>
        public SceneObject? objectUI;

        /// <summary>Where each face stands in it. The first child of each is the point to tap.</summary>
        public Transform[] postitions = [];
    }

    const float timeToDesactivate = 3, Cooldown = 0.6f, TapRadius = 1, BubbleSize = 1.8f, FaceSize = 0.48f;

    const int OverlayLayer = 1, PhotographSize = 200, PixelsPerUnit = 115;

    /// <summary>Half of what a photograph shows, and how far its middle lies above that of the head; both in heads.</summary>
    const float Closeness = 0.66f, Rise = 0.1f;
    const string Backdrop = "Sprite", BubbleTemplate = "feelings/bubble";

    static readonly List<SpriteDisplay> found = [];

    public EmotionsObjects emotionsObjects = new();
    public BoxCollider? spriteCollider;
    public SoundClip? selectClip, showUIClip;

    /// <summary>The shape of each photograph.</summary>
    public Sprite? maskSprite;

    [Unsaved] public bool isActive, animating, Initialized;
    bool isTouchedSince;
    float cooldown, distance;
    Vector2 openedAt;
    readonly List<SceneObject> faceCopy = [];
    readonly List<Texture> photographs = [];

    public bool IsActive => isActive;

    internal static bool IsAnyActive => emotions.Exists(static face => face.isActive || face.animating);

    SceneObject? Bubble => emotionsObjects.objectUI.Live();

    Transform[] Places => emotionsObjects.postitions;

    protected override void OnPointerDown(object sender, Vector2 position) => HandleBegin(sender, false, position);

    public void HandleBegin() => HandleBegin(this, false, Vector2.Zero);

    public void HandleBegin(object sender) => HandleBegin(sender, false, Vector2.Zero);

    public void HandleBegin(object sender, bool forceShow) => HandleBegin(sender, false, Vector2.Zero);

    public void HandleBeginForced() => HandleBegin(this, false, Vector2.Zero);

    /// <summary>Opens the bubble or, when it is open, takes the face that was tapped.</summary>
    public void HandleBegin(object sender, bool forceShow, Vector2 position)
    {
        if (character.Live() is not { } person || IsInBed(person) || !HasBubble()) return;
        if (!Initialized) Initialize();
        if (cooldown > Clock.Now || emotions.Exists(other => other != this && other.isActive)) return;
        cooldown = Clock.Now + Cooldown;
        if (!forceShow && (animating || person.charState == CharState.Sleeping || person.IsInMenu() || person.IsReadyToGoInMenu())) return;

        if (isActive)
        {
            Choose(position);
            return;
        }
        if (WFGeneralGameManager.IsInStartRoom) return;
        isActive = true;
        isTouchedSince = false;
        openedAt = person.WorldPosition;
        StopAll();
        Run(ActivateEmotionsUI());
        Run(DesactivateEmotionsUI(false));
    }

    /// <summary>No save keeps the bubble: it is made when it is first wanted.</summary>
    bool HasBubble()
    {
        if (Bubble != null) return true;
        if (Resources.Get<Template>(BubbleTemplate)?.Copy(Object) is not { } made) return false;
        made.NeverSaved = true;
        emotionsObjects.objectUI = made;
        emotionsObjects.postitions = [.. PlacesIn(made)];
        return true;
    }

    static IEnumerable<Transform> PlacesIn(SceneObject bubble)
    {
        for (var i = 0; i < bubble.Transform.Children.Count; i++)
            if (bubble.Transform.Children[i] is var place && place.Name != Backdrop) yield return place;
    }

    static bool IsInBed(WFECharacterController person) =>
        person.DraggableObject?.CurrentSocketParent is { } place && WFECharacterController.IsBed(place);

    void Initialize()
    {
        Initialized = true;
        Transform.LocalScale = Vector3.One;
        if (spriteCollider.Live() is { } area) area.Enabled = false;
        Bubble!.Transform.LocalScale = Vector3.Zero;
        distance = MathF.Abs(Bubble.Transform.LocalPosition.X);
        foreach (var place in Places) place.LocalScale = Vector3.Zero;
        if (lastEmotion < 0) lastEmotion = UsualFace;
        UpdateFace(-1);
        Personality();
    }

    void Choose(Vector2 position)
    {
        var index = GetClosestToClick(position);
        if (index < 0) return;
        Express(index);
        Run(DesactivateEmotionsUI(true));
    }

    /// <summary>Takes on a face, and is heard.</summary>
    internal void Express(int index)
    {
        UpdateFace(index);
        WFSoundManager.Instance?.Play(datas[index].clip);
        WFSoundManager.Instance?.Play(selectClip);
    }

    /// <summary>The face that a tap means, or -1.</summary>
    public int GetClosestToClick(Vector2 position)
    {
        var (nearest, least) = (-1, TapRadius);
        for (var i = 0; i < Places.Length; i++)
        {
            var distance = Vector2.Distance(position, Places[i].Children[0].Position.Flat());
            if (distance < least) (nearest, least) = (i, distance);
        }
        return nearest;
    }

    /// <summary>Whoever taps three times in a row wants to see it, too.</summary>
    void HandleCharacterMouseDown(object sender)
    {
        if (isActive && !animating) Close();
    }

    void Close()
    {
        StopAll();
        Run(DesactivateEmotionsUI(true));
    }

    /// <summary>A finger that rested only for a moment has somewhere to go, and the bubble would hide that.</summary>
    bool IsCarriedOn => character.Live() is { DraggableObject.IsMoving: true } person && Vector2.Distance(person.WorldPosition, openedAt) > WFDraggableObject.Roll;

    void HandleCharacterStatehanged(CharState state)
    {
        if (state != CharState.Sleeping)
        {
            if (asleep != null && interior.Live()?.Sprite == asleep.interior) UpdateFace(-1);
            return;
        }
        CloseNow();
        if (datas.Count > UsualFace) UpdateFace(UsualFace);
        if (asleep != null) ShowMouth(asleep);
    }

    void NoteTouch(Vector2 place) => isTouchedSince |= isActive && !animating;

    /// <summary>A finger that was down already when the bubble opened does not close it.</summary>
    void HandleOnPointerStay(Vector2 screenPos)
    {
        if (isActive && !animating && isTouchedSince) Run(DesactivateEmotionsUI(true));
    }

    /// <summary>Also one that is just opening: its person stays behind.</summary>
    void RoomChanged(WFGeneralGameManager.RoomInformations room) => CloseNow();

    /// <summary>A bubble that is hidden with its person would keep all others closed.</summary>
    protected override void SwitchedOff()
    {
        CloseNow();
        EndMeal();
    }

    public Steps ActivateEmotionsUI()
    {
        animating = true;
        yield return Wait.Frame;
        if (GetObject<WFClickableObject>() is { } input) input.SortingOrder = WFCameraManager.AlwaysFirst;
        WFSoundManager.Instance?.Play(showUIClip);
        PhotographFaces();

        var bubble = Bubble!;
        bubble.Active = true;
        if (spriteCollider.Live() is { } area) area.Enabled = true;
        PutAside(bubble.Transform);
        PutOnTop(bubble.Transform);
        SetUpSpriteRenderers();
        character.Live()?.DraggableObject?.Physics.UpdateDragCollider(true, true);

        for (var t = 0f; t <= 1;)
        {
            t += 3 * Clock.FrameTime;
            bubble.Transform.LocalScale = Maths.Blend(bubble.Transform.LocalScale, SizeHere(), t);
            yield return Wait.Frame;
        }
        foreach (var place in Places)
        {
            for (var t = 0f; t <= 1;)
            {
                t += 18 * Clock.FrameTime;
                place.LocalScale = new(FaceSize * Math.Min(t, 1));
                yield return Wait.Frame;
            }
        }
        animating = false;
    }

    /// <summary>Small heads are wider than high; their bubble is not. Nor is it mirrored with whoever drives to the left.</summary>
    Vector3 SizeHere()
    {
        var (width, height) = (Transform.WorldScale.X, Transform.WorldScale.Y);
        return new(MathF.CopySign(BubbleSize, width), BubbleSize * MathF.Abs(width) / height, BubbleSize);
    }

    public Steps DesactivateEmotionsUI(bool doNotWait)
    {
        // The time counts from when all faces can be seen.
        while (!doNotWait && animating) yield return Wait.Frame;
        if (!doNotWait) yield return timeToDesactivate;
        if (!isActive) yield break;
        isActive = false;
        animating = true;
        character.Live()?.DraggableObject?.Physics.UpdateDragCollider(true, true);
        for (var t = 1f; t >= 0.6f;)
        {
            t -= 4 * Clock.FrameTime;
            if (Bubble is { } bubble) bubble.Transform.LocalScale *= 1 - Math.Clamp(1 - t, 0, 1);
            yield return Wait.Frame;
        }
        CloseNow();
    }

    void CloseNow()
    {
        if (!isActive && !animating) return;
        StopAll();
        isActive = animating = false;
        foreach (var place in Places) place.LocalScale = Vector3.Zero;
        if (Bubble is { } bubble)
        {
            bubble.Transform.LocalScale = Vector3.Zero;
            bubble.Active = false;
        }
        if (spriteCollider.Live() is { } area) area.Enabled = false;
        foreach (var copy in faceCopy) copy.Remove();
        foreach (var photograph in photographs) photograph.Remove();
        faceCopy.Clear();
        photographs.Clear();
    }

    /// <summary>A picture of the head, as it is now, with each of the faces.</summary>
    void PhotographFaces()
    {
        if (character.Live()?.visualData.headRenderer.Live() is not { } head) return;
        var (face, shape, size) = (lastEmotion, maskSprite.Live(), head.Bounds.Size.Y);
        var wasInHead = BorrowHeadwear(head.Transform);
        for (var i = 0; i < Math.Min(Places.Length, datas.Count); i++)
        {
            UpdateFace(i);
            var photograph = WFEPhotograf.TakePhotograf(PhotographSize, PhotographSize, head.Object, Color.Clear, false, Closeness * size, 0, -Rise * size);
            photographs.Add(photograph);

            var mask = new SceneObject("Mask", Places[i].Object) { NeverSaved = true };
            mask.Transform.LocalPosition = Places[i].Children[0].LocalPosition;
            if (shape != null) mask.Add<SpriteClipMask>().Sprite = shape;
            faceCopy.Add(mask);

            var picture = new SceneObject($"#{Places[i].Name}", mask).Add<SpriteDisplay>();
            picture.Transform.LocalPosition = new(0, 0, -0.05f);
            picture.Sprite = new(photograph, new(0, 0, PhotographSize, PhotographSize), new(0.5f), PixelsPerUnit);
            if (shape != null) picture.MaskInteraction = MaskInteraction.Inside;
        }
        GiveBack(wasInHead);
        UpdateFace(face);
    }

    /// <summary>The whole head with the face that it shows now. Whoever asked removes the picture.</summary>
    public Texture? GetEmotionTexture(int index)
    {
        if (character.Live()?.visualData.headRenderer.Live() is not { } head) return null;
        var wasInHead = BorrowHeadwear(head.Transform);
        var photograph = WFEPhotograf.TakePhotograf(PhotographSize, PhotographSize, head.Object, true, 4, 0, 0);
        GiveBack(wasInHead);
        return photograph;
    }

    /// <summary>What is worn on the head belongs into the photograph.</summary>
    List<(Transform Thing, Transform? Parent, int Index)> BorrowHeadwear(Transform head)
    {
        var borrowed = new List<(Transform, Transform?, int)>();
        var slots = character!.socketData;
        foreach (var slot in (ReadOnlySpan<WFSocket?>)[slots.wig, slots.hat, slots.glasses, slots.mask])
        {
            if (slot.Live() == null) continue;
            borrowed.Add((slot!.Transform, slot.Transform.Parent, slot.Transform.SiblingIndex));
            slot.Transform.Parent = head;
        }
        borrowed.Reverse();
        return borrowed;
    }

    static void GiveBack(List<(Transform Thing, Transform? Parent, int Index)> borrowed)
    {
        foreach (var (thing, parent, index) in borrowed)
        {
            thing.Parent = parent;
            thing.SiblingIndex = index;
        }
    }

    /// <summary>To the side on which there is more room.</summary>
    void PutAside(Transform bubble)
    {
        var isRight = WFCameraBounds.Instance is { } camera && WorldPositionX > camera.WorldPositionX;
        bubble.LocalPosition = new(isRight == Transform.WorldScale.X > 0 ? -distance : distance, 0, 0);
        // Its tail points to the face.
        if (bubble.Child(Backdrop)?.Object.First<SpriteDisplay>() is { } backdrop) backdrop.MirrorX = isRight;
    }

    static void PutOnTop(Transform part)
    {
        part.Object.Layer = OverlayLayer;
        foreach (var child in part.Children) PutOnTop(child);
    }

    /// <summary>Only the bubble comes before everything: the face itself stays below its glasses.</summary>
    public void SetUpSpriteRenderers()
    {
        found.Clear();
        Bubble?.AllBelow(false, found);
        foreach (var display in found)
        {
            display.SortingLayer = SortingLayer.S_DRAGGABLE;
            display.SortingOrder = display.Name == Backdrop ? 32766 : 32767;
        }
    }

    /// <summary>It stays upright and in view, however the head moves.</summary>
    protected override void Frame()
    {
        if (!isActive || Bubble is not { } bubble || spriteCollider.Live() is not { } area || WFGameManager.Instance?.gameCamera.Live() is not { } camera) return;
        if (IsCarriedOn)
        {
            Close();
            return;
        }
        bubble.Transform.Angles = Vector3.Zero;
        if (bubble.Transform.WorldScale.X < 0)
        {
            // A finger that lifts somebody out of a car, or lets go, turns them round.
            var turned = new Vector3(-1, 1, 1);
            bubble.Transform.LocalScale *= turned;
            bubble.Transform.LocalPosition *= turned;
        }
        area.Offset = bubble.Transform.LocalPosition.Flat();
        var (view, covered) = (camera.View, area.Bounds);
        var shift = new Vector2(Into(view.Left, view.Right, covered.Left, covered.Right), Into(view.Bottom, view.Top, covered.Bottom, covered.Top));
        if (shift == Vector2.Zero) return;
        bubble.Transform.Position += shift.At(0);
        area.Offset = bubble.Transform.LocalPosition.Flat();
    }

    static float Into(float low, float high, float from, float to) => Math.Min(0, high - to) + Math.Max(0, low - from);
}
