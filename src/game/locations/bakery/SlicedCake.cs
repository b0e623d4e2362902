namespace Wrenfold.Custom;

/// <summary>
/// A cake in five slices. A finger that stays on it gets one, and one that goes on carries the cake. Eaten up, it leaves
/// play, and the next time it comes it is whole again.
/// </summary>
public abstract class SlicedCake : WFBehaviour
{
    /// <summary>Since then it has not come out again.</summary>
    public bool hasLeftPlay;

    WFDraggableObject? thing;

    public WFDraggableObject Thing => thing.Live() ?? (thing = Object.First<WFDraggableObject>()!);

    public WFClickSpawner? Slices => CakeSlices.Of(Object);

    public bool IsWhole => Slices is not { } slices || CakeSlices.IsWhole(slices);

    /// <summary>In the store of what hands it out.</summary>
    bool IsWaiting => Object.Parent?.FirstAbove<WFSpawnerBase>()?.poolTransform.Live() is { } pool && pool == Transform.Parent;

    /// <summary>How long a finger has to stay. Without a time it cuts when it lifts.</summary>
    protected virtual float? HoldTime => 0.3f;

    /// <summary>What goes along when it is carried.</summary>
    protected virtual WFDraggableObject? Whole => Thing;

    /// <summary>The one that is cut when this one is pressed, if any.</summary>
    protected virtual SlicedCake? Cuttable => this;

    /// <summary>What else goes with a slice.</summary>
    /// <param name="left">How many the cake has without it.</param>
    protected virtual void Dress(WFDraggableObject slice, int left) { }

    /// <summary>On its way out of play.</summary>
    protected virtual void Clear() { }

    protected override void Started()
    {
        if (Slices?.Object.FirstBelow<WFClickableObject>(inactiveToo: true) is { } area) _ = new CakeTouch(this, area, () => Whole, position => Cuttable?.Cut(area, position), () => HoldTime);
        Things.Hear(this, Thing, gone: LeavePlay);
    }

    protected override void SwitchedOn()
    {
        if (!hasLeftPlay || IsWaiting || Slices is not { } slices) return;
        hasLeftPlay = false;
        CakeSlices.CallHome(slices);
    }

    /// <summary>The slice comes into the hand that presses, and falls when there is none.</summary>
    void Cut(WFClickableObject pressed, Vector2 position)
    {
        if (Slices is not { } slices || !slices.GenerateItem(position) || slices.SpawnedDraggable.Live() is not { } slice) return;
        slice.Scale = Vector2.One;
        Dress(slice, slices.itemsLeft);
        slice.IgnoreThisTap();
        WFCameraManager.Instance?.SetDraggable(pressed, slice, position);
        // Let go right there, it comes before the cake and not back to where it was.
        slice.IgnoreSamePositionCheck();
        if (!slice.IsMoving) slice.BeginDrop();
        if (slices.itemsLeft == 0) Thing.DestroyMe();
    }

    void LeavePlay(object sender)
    {
        hasLeftPlay = true;
        Clear();
    }
}
