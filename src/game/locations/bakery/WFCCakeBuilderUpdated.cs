namespace Wrenfold.Custom.Bakery;

/// <summary>
/// A stand on which whole cakes of one kind are stacked, each smaller than the one below, and decorated. A tap cuts the
/// uppermost; while that has slices out, nothing is added.
/// </summary>
public sealed class WFCCakeBuilderUpdated : WFBehaviour
{
    const int AnyKind = -1;
    const float SmallerBy = 0.2f;

    static readonly float[] _cakeYValues = [0, 0.43f, 0.78f];

    public WFSocket? socket;

    /// <summary>All that stands there, from below. What a save brought back counts as well.</summary>
    public IEnumerable<WFCCakeDecorHandler> Tiers
    {
        get
        {
            if (socket.Live() is not { } stand) yield break;
            foreach (var held in stand.DraggablesList)
                if (held.Live()?.Object.First<WFCCakeDecorHandler>() is { } tier) yield return tier;
        }
    }

    public WFCCakeDecorHandler? Uppermost
    {
        get
        {
            // Asked in every frame in which something is held over the stand.
            if (socket.Live()?.DraggablesList is { } held)
                for (var i = held.Count - 1; i >= 0; i--)
                    if (held[i].Live()?.Object.First<WFCCakeDecorHandler>() is { } tier) return tier;
            return null;
        }
    }

    /// <summary>The kind of all cakes on it; -1 while it takes any.</summary>
    public int Type => Tiers.FirstOrDefault()?.Kind ?? AnyKind;

    bool IsCut => Uppermost is { IsFull: false };

    /// <summary>Nothing is put on a topper, nor on a cake that is being eaten.</summary>
    bool IsFinished => Uppermost?.Places.HasTop == true || IsCut;

    /// <summary>The one on which a cake stands.</summary>
    internal static WFCCakeBuilderUpdated? Under(WFDraggableObject cake) => cake.CurrentSocketParent.Live()?.Object.FirstAbove<WFCCakeBuilderUpdated>();

    protected override void Created()
    {
        if (socket.Live() is { } stand) SocketFilter.Refuse(this, stand, Socket_DraggableIgnoreInterogations);
    }

    protected override void Started()
    {
        if (socket.Live() is not { } stand) return;
        Sockets.Hear(this, stand, Socket_OnReceivedObject, Socket_OnRemovedObject);
        Arrange();
    }

    bool Socket_DraggableIgnoreInterogations(WFDraggableObject draggable) => IsFinished;

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFCCakeDecorHandler>() is not { } tier) Decorate(draggable);
        else if (Takes(tier)) Arrange();
        else socket!.Discard(draggable);
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        draggable.Object.First<WFCCakeDecorHandler>()?.StandAlone();
        Arrange();
    }

    /// <summary>Whether a cake may stand on all others that are there.</summary>
    public bool Takes(WFCCakeDecorHandler tier)
    {
        if (!tier.IsFull || Type != AnyKind && Type != tier.Kind) return false;
        var below = Tiers.Where(other => other != tier).ToList();
        return below.Count < _cakeYValues.Length && below.TrueForAll(static other => other.IsFull && !other.Places.HasTop);
    }

    /// <summary>Where a decoration goes: round the lowest cake that has room, or on top.</summary>
    public WFSocket? PlaceFor(WFDraggableObject decoration)
    {
        if (IsFinished) return null;
        if (CakePlaces.IsTopper(decoration)) return Uppermost?.Places.Top;
        return CakePlaces.IsSide(decoration) ? Tiers.SelectMany(static tier => tier.Places.Sides).FirstOrDefault(static place => place.Count == 0) : null;
    }

    void Decorate(WFDraggableObject decoration)
    {
        var place = PlaceFor(decoration);
        if (place != null)
        {
            socket!.Remove(decoration);
            if (place.Receive(decoration)) return;
            decoration.BeginDrop();
        }
        else socket!.Discard(decoration);
        WFCDebugLogDisplayer.OwnPrinter(IsCut ? "_locked == true" : Uppermost == null ? "_cakeHandlers.Count == 0" : "!addedToCakeSocket", this);
    }

    void Arrange()
    {
        var level = 0;
        foreach (var tier in Tiers)
        {
            tier.StandAsTier();
            tier.Transform.LocalPosition = HeightOf(level).At(tier.Transform.LocalPosition.Z);
            tier.Transform.LocalScale = new(SizeOf(level), SizeOf(level), 1);
            level++;
        }
    }

    static Vector2 HeightOf(int level) => new(0, _cakeYValues[Math.Min(level, _cakeYValues.Length - 1)]);

    static float SizeOf(int level) => 1 - SmallerBy * level;

    /// <summary>Moves what shows the next cake to where that would stand.</summary>
    internal float PutPreview(WFCBakeryCakeSocketDummy marker)
    {
        var level = Tiers.Count();
        marker.Transform.LocalPosition = HeightOf(level).At(0);
        return SizeOf(level);
    }
}
