namespace Wrenfold.Core;

public enum GiftType : byte { FlyToPositon, Draggable, Nothing }

/// <summary>A gift that hearts bring. Once it is given it flies to its place, sticks to the finger, or simply stays.</summary>
public sealed class WFGiftItem : HiddenGift
{
    public const string PREFS_KEY = "Gifts";

    const float FlightSpeed = 0.2f, EffectTime = 4;

    public GiftType type;
    SceneObject? originalParent;

    protected override string PrefsKey => PREFS_KEY;

    WFDraggableObject? Thing => Object.First<WFDraggableObject>();

    /// <param name="pointerId">The finger that took it.</param>
    /// <param name="parent">What it belongs under.</param>
    public void AllocateGift(int pointerId, SceneObject? parent)
    {
        originalParent = parent;
        Remember();
        if (type == GiftType.FlyToPositon) FlyHome();
        else
        {
            if (type == GiftType.Draggable && Thing is { } held) WFCameraManager.Instance?.SetDraggable(pointerId, held);
            Remove();
        }
        TellAllocated(Object);
    }

    void FlyHome()
    {
        WFSharing.onBeforeSave += BeforeSave;
        var camera = WFCameraManager.Instance?.CameraTransform;
        var before = camera?.Position ?? default;
        ShowItsRoom();
        // It keeps its place on the screen.
        var seen = WorldPosition + ((camera?.Position ?? default) - before).Flat();
        TakePlace();
        Transform.Position = seen.At(startPositon.Z);
        SetTouchable(false);
        Object.Add<WFAnimate>().PositionAnimate(startPositon.Flat(), FlightSpeed, Land);
    }

    void Land()
    {
        Settle();
        foreach (var picture in Object.AllBelow<SpriteDisplay>(inactiveToo: true))
            if (picture.Sprite != null) picture.Color = picture.Color with { A = 1 };
        if (particleSystemTemplate.Live() is not { } template) return;
        PassingCopy.Sort(PassingCopy.Show(template, WorldPosition3, life: EffectTime), SortingLayer.S_DRAGGABLE, 32767);
    }

    /// <summary>A day that ends while it flies finds it in its place.</summary>
    public void BeforeSave()
    {
        Object.First<WFAnimate>()?.RemoveNow();
        Transform.Position = startPositon;
        Settle();
    }

    void Settle()
    {
        WFSharing.onBeforeSave -= BeforeSave;
        SetLayer(Object, SortingLayer.S_INTERACTIVE);
        WFUtilities.SetParent(Object, originalParent);
        SetTouchable(true);
        RemoveNow();
    }

    protected override void Removed() => WFSharing.onBeforeSave -= BeforeSave;

    void SetTouchable(bool touchable)
    {
        if (Thing?.Physics.DraggableCollider is { } touched) touched.Enabled = touchable;
    }

    /// <summary>Puts all pictures of a thing before, or back among, what else is seen.</summary>
    internal static void SetLayer(SceneObject thing, SortingLayer layer)
    {
        foreach (var picture in thing.AllBelow<SpriteDisplay>(inactiveToo: true)) picture.SortingLayer = layer;
        if (thing.First<SortGroup>() is { } group) group.SortingLayer = layer;
        else
            foreach (var part in thing.AllBelow<SortGroup>(inactiveToo: true)) part.SortingLayer = layer;
    }
}
