namespace Wrenfold.Extensions;

/// <summary>
/// A cone for ice cream. A spoon puts up to three scoops on it, or a machine fills it; a mouth takes them off again before
/// it gets to the cone.
/// </summary>
public sealed class WFEIcecreamHandler : WFInteractive
{
    const string Spoon = "spoon_icecream";
    const int WholeCone = 1, MostScoops = 2, FullFilling = 2;

    /// <summary>How long a spoon is held over it for each scoop, if it is not let go there.</summary>
    public float scoopDelay = 1;
    public WFEFoodItem? coneFoodItem, scoopsIcecreamFoodItem, spritesIcecreamFoodItem;

    /// <summary>Only a new cone begins without ice.</summary>
    [Stored] bool hasBegun;

    WFDraggableObject? _draggable;
    WFHovering? _scoopHover;

    /// <summary>What the next bite is taken of. A bare cone is bitten like all food.</summary>
    WFEFoodItem? Ice => scoopsIcecreamFoodItem!.Enabled ? scoopsIcecreamFoodItem : spritesIcecreamFoodItem!.Enabled ? spritesIcecreamFoodItem : null;

    /// <summary>A whole cone without any ice.</summary>
    public bool IsBare => Ice == null && coneFoodItem!.currentState == WholeCone;

    protected override void Started()
    {
        _draggable = GetObject<WFDraggableObject>();
        FillFromCildren(out _scoopHover);
        if (coneFoodItem.Live() == null || scoopsIcecreamFoodItem.Live() == null || spritesIcecreamFoodItem.Live() == null || _draggable.Live() == null || _scoopHover.Live() == null)
        {
            Log.Warning("[WFEIcecreamHandler] Not setup properly. Component won't work!", this);
            return;
        }
        if (!hasBegun) ShowConeOnly();
        hasBegun = true;
        scoopsIcecreamFoodItem!.OnConsumed += Layer_OnConsumed;
        spritesIcecreamFoodItem!.OnConsumed += Layer_OnConsumed;
        Sockets.HearOver(this, _scoopHover, hold: ScoopHover_OnDraggableHoldHover, drop: TakeScoop);
        Things.Hear(this, _draggable, gone: HandleDestroy);
    }

    protected override void Removed()
    {
        base.Removed();
        if (scoopsIcecreamFoodItem.Live() is { } scoops) scoops.OnConsumed -= Layer_OnConsumed;
        if (spritesIcecreamFoodItem.Live() is { } filling) filling.OnConsumed -= Layer_OnConsumed;
    }

    void ScoopHover_OnDraggableHoldHover(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (_scoopHover!.GetHoverTime(draggable) > scoopDelay) TakeScoop(sender, draggable, position);
    }

    /// <summary>Small hands let go as soon as the spoon is there, and do not wait until the scoop has moved over.</summary>
    void TakeScoop(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (spritesIcecreamFoodItem!.Enabled || draggable.Name != Spoon || coneFoodItem!.currentState != WholeCone) return;
        if (draggable.Object.First<WFESilverware>() is not { isEmpty: false, foodSprite: { } load }) return;
        draggable.ResetHoverTime();
        var scoops = scoopsIcecreamFoodItem!;
        if (!scoops.Enabled) Begin(scoops, -1);
        if (scoops.currentState < MostScoops)
        {
            scoops.currentState++;
            if (scoops.foodObjects[scoops.currentState].FirstBelow<SpriteDisplay>(inactiveToo: true) is { } scoop) (scoop.Sprite, scoop.Color) = (load.Sprite, load.Color);
            scoops.UpdateSprite();
            load.Sprite = null;
        }
        // The spoon turns over.
        draggable.Sprites?.MainSprite?.Object.First<ClipPlayer>()?.Play();
    }

    /// <summary>For machines: fills a whole cone.</summary>
    /// <param name="height">From 0 to 2, which is full.</param>
    public void FillIcecream(Color color, int height = FullFilling)
    {
        var filling = spritesIcecreamFoodItem!;
        if (coneFoodItem!.currentState != WholeCone || scoopsIcecreamFoodItem!.Enabled) return;
        if (!filling.Enabled) Begin(filling, height);
        if (filling.Object.FirstBelow<SpriteDisplay>() is { } picture) picture.Color = color;
        filling.eatParticleColor = color;
        filling.currentState = height;
        filling.UpdateSprite();
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (!hasBegun || !Mouth.Is(hover) || Ice is not { } layer || hover.GetHoverTime(_draggable!) <= layer.consumeDelay) return;
        _draggable!.ResetHoverTime();
        BeBitten(hover, layer);
    }

    protected override void OnOverHoverUp(object sender, WFHovering hover)
    {
        if (hasBegun && Ice is { } layer && Mouth.SnapsAt(hover, _draggable!)) BeBitten(hover, layer);
    }

    void BeBitten(WFHovering mouth, WFEFoodItem layer)
    {
        Mouth.Bite(mouth, _draggable!, layer.eatParticleColor);
        layer.ConsumeFood(false);
    }

    void Begin(WFEFoodItem layer, int state)
    {
        layer.Object.Active = layer.Enabled = true;
        coneFoodItem!.Enabled = false;
        layer.currentState = state;
    }

    void Layer_OnConsumed(object sender) => ShowConeOnly();

    void HandleDestroy(object sender) => ShowConeOnly();

    void ShowConeOnly()
    {
        coneFoodItem!.Enabled = true;
        foreach (var layer in (ReadOnlySpan<WFEFoodItem>)[scoopsIcecreamFoodItem!, spritesIcecreamFoodItem!]) layer.Object.Active = layer.Enabled = false;
    }
}
