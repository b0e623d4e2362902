namespace Wrenfold.Custom;

/// <summary>
/// A stand on which cakes are stacked and decorated. The first one carries the others, and what decorates them finds its own
/// place.
/// </summary>
public sealed class WFCBakeryCakeSocket : WFResponse
{
    public const string Tag = @"Kitchen\CakeToDecorate";
    const int TierOrder = 200;
    const float Rest = 0.5f, Faint = 0.5f;

    public event Delegate? OnCakeReceive;

    /// <summary>How much higher each tier stands, and how much smaller it is.</summary>
    public float distance = 0.5f, scaling = 1, scaleDiff = 0.3f;
    public int maxCakeLevel = 2;

    /// <summary>Show where a cake that is carried would stand.</summary>
    public SpriteDisplay? plate, cake1;

    readonly WorkLock busy;
    WFSocket? sock;

    public WFCBakeryCakeSocket() => busy = new(this);

    public WFCBakeryCakeHandlerv2? Base => sock.Live()?.FirstChild.Live()?.Object.First<WFCBakeryCakeHandlerv2>();

    /// <summary>The one that stands somewhere in this place.</summary>
    public static WFCBakeryCakeSocket? Find()
    {
        foreach (var socket in WFSocket.sockets)
            if (socket.socketTag.name == Tag && socket.Object.First<WFCBakeryCakeSocket>() is { Object.IsShown: true } stand) return stand;
        return null;
    }

    protected override void Created()
    {
        base.Created();
        sock = GetObject<WFSocket>();
        SocketFilter.Refuse(this, sock!, Handle_DraggableInterogation);
        HidePreview();
    }

    bool Handle_DraggableInterogation(WFDraggableObject draggable) =>
        draggable.Object.First<WFCBakeryCakeHandlerv2>() is { } cake ? !Fits(cake) : PlaceFor(draggable) == null;

    bool Fits(WFCBakeryCakeHandlerv2 cake)
    {
        if (!cake.IsWhole || cake.Tiers.Any(static tier => !tier.IsWhole)) return false;
        return Base is not { } lowest || lowest == cake || cake.accepted == 0 && TakesTier(lowest);
    }

    /// <summary>Nothing stands on a topper.</summary>
    bool TakesTier(WFCBakeryCakeHandlerv2 lowest) => lowest.accepted < maxCakeLevel && !lowest.Places.HasTop && !lowest.Tiers.Any(static tier => tier.Places.HasTop);

    /// <summary>Where a decoration goes: none for other things, or when all is full.</summary>
    public WFSocket? PlaceFor(WFDraggableObject decoration)
    {
        if (Base is not { } lowest) return null;
        if (CakePlaces.IsTopper(decoration)) return lowest.Uppermost.Places is { HasTop: false } places ? places.Top : null;
        return CakePlaces.IsSide(decoration) ? ClosestSocket(decoration) : null;
    }

    /// <summary>The free side of any of the cakes that is nearest.</summary>
    public WFSocket? ClosestSocket(WFDraggableObject draggable) => FreeSides().MinBy(place => Vector2.Distance(place.WorldPosition, draggable.WorldPosition));

    internal IEnumerable<WFSocket> FreeSides() =>
        Base is { } lowest ? lowest.Tiers.Append(lowest).SelectMany(static cake => cake.Places.Sides).Where(static place => place.Count == 0) : [];

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable.Object.First<WFCBakeryCakeHandlerv2>() is { } cake) Stack(cake);
        else Decorate(draggable);
        busy.For(Rest, sock!.Collider);
    }

    void Stack(WFCBakeryCakeHandlerv2 cake)
    {
        OnCakeReceive?.Invoke(this);
        cake.LocalPosition = Vector2.Zero;
        if (Base is not { } lowest || lowest == cake) return;
        sock!.ForceRemove(cake.Thing);
        if (!TakesTier(lowest))
        {
            cake.Thing.BeginDrop();
            return;
        }
        var level = lowest.accepted + 1;
        cake.SetCakeCorrectly(lowest, distance * level, scaling - scaleDiff * level, TierOrder + level);
    }

    void Decorate(WFDraggableObject decoration)
    {
        var place = PlaceFor(decoration);
        sock!.Remove(decoration);
        if (place?.Receive(decoration) != true) decoration.BeginDrop();
    }

    /// <summary>Shows where a cake would stand, if there is room for it.</summary>
    internal void Preview(SlicedCake cake)
    {
        if (Base is not { } lowest)
        {
            ResetCakeSprite();
            Show(plate, null);
        }
        else if (TakesTier(lowest)) SetCakeSpriteCorrectly(lowest.accepted);
        else return;
        if (cake.Slices?.Object.First<WFESpawnerContentDisplay>()?.stateObjectsParent.Live()?.Children[^1] is not { } whole) return;
        Show(cake1, whole.Object.First<SpriteDisplay>()?.Sprite);
        // A cake is drawn around its middle, and stands on its foot.
        if (cake1.Live() is { Transform: var ghost }) ghost.LocalPosition += whole.LocalPosition * ghost.LocalScale;
    }

    internal void HidePreview()
    {
        if (plate.Live() is { } ghostPlate) ghostPlate.Enabled = false;
        if (cake1.Live() is { } ghostCake) ghostCake.Enabled = false;
    }

    static void Show(SpriteDisplay? ghost, Sprite? picture)
    {
        if (ghost.Live() is not { } shown) return;
        if (picture.Live() != null) shown.Sprite = picture;
        shown.Color = Color.White with { A = Faint };
        shown.Enabled = true;
    }

    /// <summary>Above so many tiers.</summary>
    public void SetCakeSpriteCorrectly(int cakeParentAccepted) => PutCakeSprite(cakeParentAccepted + 1);

    public void ResetCakeSprite() => PutCakeSprite(0);

    void PutCakeSprite(int level)
    {
        if (cake1.Live() is not { } ghost) return;
        var scale = level == 0 ? 1 : scaling - scaleDiff * level;
        ghost.Transform.LocalPosition = new(0, distance * level, ghost.Transform.LocalPosition.Z);
        ghost.Transform.LocalScale = new(scale, scale, 1);
    }
}
