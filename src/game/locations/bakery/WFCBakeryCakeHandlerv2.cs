using Wrenfold.Custom.Bakery;

namespace Wrenfold.Custom;

/// <summary>
/// A cake that others can be stacked upon, with places for decorations. It is eaten slice by slice, from the uppermost down.
/// </summary>
public sealed class WFCBakeryCakeHandlerv2 : SlicedCake
{
    /// <summary>How many stand on it.</summary>
    public int accepted
    {
        get
        {
            var count = 0;
            foreach (var part in Transform.Children[0].Children)
                if (part.Object.Has<WFCBakeryCakeHandlerv2>()) count++;
            return count;
        }
    }

    readonly Hold asTier = new();
    WFCBakeryCakeSocket? socketToEnter;

    public CakePlaces Places { get; private set; }

    /// <summary>Those that stand on it, from below.</summary>
    public IEnumerable<WFCBakeryCakeHandlerv2> Tiers
    {
        get
        {
            foreach (var part in Transform.Children[0].Children)
                if (part.Object.First<WFCBakeryCakeHandlerv2>() is { } tier) yield return tier;
        }
    }

    /// <summary>The one that carries it, or itself.</summary>
    WFCBakeryCakeHandlerv2 Lowest => Transform.Parent?.Parent?.Object.First<WFCBakeryCakeHandlerv2>() ?? this;

    public WFCBakeryCakeHandlerv2 Uppermost => Tiers.LastOrDefault() ?? this;

    /// <summary>Where each cake is by itself, and not part of the lowest.</summary>
    WFCCakeDecorHandler? Top => WFCCakeBuilderUpdated.Under(Thing)?.Uppermost;

    protected override WFDraggableObject? Whole => Top is { } top ? top.IsFull ? top.Cake.Thing : null : Lowest.Thing;

    /// <summary>On the stand it is still being made: there it is carried however long a finger rests on it, and never cut.</summary>
    bool IsOnStand => Lowest.Thing.CurrentSocketParent?.Object.Has<WFCBakeryCakeSocket>() == true;

    protected override SlicedCake? Cuttable => Top?.Cake ?? (IsOnStand ? null : Lowest.Uppermost);

    protected override float? HoldTime => Top != null ? null : IsOnStand ? float.PositiveInfinity : base.HoldTime;

    protected override void Created() => Places = CakePlaces.Of(this);

    protected override void Started()
    {
        base.Started();
        Touches.Hear(this, Thing, down: ShowPreview, up: HidePreview);
        if (Lowest != this) StandOnAnother();
    }

    /// <summary>Becomes the next tier of another cake.</summary>
    public void SetCakeCorrectly(WFCBakeryCakeHandlerv2 cake, float distance, float scale, int sortingOrder)
    {
        Thing.Physics.Kinematic = true;
        WFUtilities.SetParent(Object, cake.Transform.Children[0].Object);
        LocalPosition = new(0, distance);
        Transform.LocalScale = new(scale, scale, 1);
        Thing.UpdateSorting(sortingOrder, SpriteLayer.S_INTERACTIVE);
        StandOnAnother();
    }

    /// <summary>Fingers mean the whole from now on.</summary>
    internal void StandOnAnother()
    {
        DisablePlate();
        asTier.Release();
        if (Thing.Physics.DraggableCollider is { } touched) asTier.Take(touched);
        if (Thing.Physics.SupportCollider is { } support) asTier.Take(support);
    }

    internal void StandAlone()
    {
        asTier.Release();
        EnablePlate();
    }

    public void EnablePlate() => ShowPlate(true);

    public void DisablePlate() => ShowPlate(false);

    void ShowPlate(bool on)
    {
        if (Transform.Children[0].Child("plate") is not { } plate)
        {
            Log.Error("Plate is null.", this);
            return;
        }
        if (plate.Object.Active == on) return;
        plate.Object.Active = on;
        Thing.Physics.Refit();
    }

    protected override void Dress(WFDraggableObject slice, int left) => Places.Give(slice, left);

    protected override void Clear()
    {
        StandAlone();
        foreach (var tier in Tiers.ToArray()) tier.Thing.DestroyMe();
        Places.Clear();
    }

    void ShowPreview(object sender, Vector2 position)
    {
        socketToEnter = WFCBakeryCakeSocket.Find();
        if (accepted == 0 && !Places.HasTop && IsWhole) socketToEnter.Live()?.Preview(this);
    }

    void HidePreview(object sender, Vector2 position) => socketToEnter.Live()?.HidePreview();
}
