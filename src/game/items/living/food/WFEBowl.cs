namespace Wrenfold.Extensions;

/// <summary>A bowl for milk and whatever swims in it. Spoons take some of both.</summary>
public sealed class WFEBowl : WFELiquidItem
{
    const float SipDelay = 0.5f;
    const string PieceMaterial = "SpriteMaterial 1";

    /// <summary>The oval in which the pieces lie, and its middle.</summary>
    public float xradius = 1, yradius = 1, offsetx, offsety;

    /// <summary>How many pieces it holds.</summary>
    public int capacity = 35;
    public List<WFESilverware.CulteryType> canTakeWith = [];

    /// <summary>The pieces, in the order in which they came.</summary>
    [Unsaved] public List<SpriteDisplay> sprites = [];
    public SceneObject? spriteContainer;

    public int Count => sprites.Count;
    public float FoodLevel => (float)Count / capacity;
    public override bool IsReady => base.IsReady || Count > 0;

    protected override void Started()
    {
        Things.Hear(this, GetObject<WFDraggableObject>(), gone: WFEBowl_OnDestroyEvent);
        LiquidSetup();
        sprites = spriteContainer.Live()?.AllBelow<SpriteDisplay>() ?? [];
        SaveCare.Of(this).Refresh(_ => AfterLoad());
    }

    void AfterLoad()
    {
        foreach (var piece in sprites) Dress(piece);
    }

    static void Dress(SpriteDisplay piece)
    {
        if (Resources.Get<Material>(PieceMaterial) is { } material) piece.SharedMaterial = material;
    }

    void WFEBowl_OnDestroyEvent(object sender)
    {
        if (!fillOnSpawn) RemoveAll();
    }

    /// <summary>Somewhere in the bowl, if there is room.</summary>
    public void AddItem(Sprite sp)
    {
        if (Count >= capacity || spriteContainer.Live() is not { } container) return;
        var (x, y, angle) = (Chance.Value, Chance.Value, Chance.Value * MathF.Tau);
        var piece = new SceneObject("sprite", container).Add<SpriteDisplay>();
        piece.Sprite = sp;
        piece.SortingLayer = SortingLayer.S_INTERACTIVE;
        piece.SortingOrder = wfo!.SortingOrder;
        piece.Transform.LocalPosition = new(xradius * x * MathF.Cos(angle) + offsetx, yradius * y * MathF.Sin(angle) + offsety, -0.01f);
        sprites.Add(piece);
    }

    public void AddItemAndMat(Sprite sp)
    {
        var count = Count;
        AddItem(sp);
        if (Count > count) Dress(sprites[^1]);
    }

    public void AddItem(Material mat)
    {
        if (mat.Picture.Texture is { } texture) AddItem(new Sprite(texture));
    }

    /// <summary>A spoonful: some pieces, and as much of the liquid. The one that is answered is gone with the end of the frame.</summary>
    public SpriteDisplay? GetItem(float num)
    {
        if (num <= 0 || Count == 0) return null;
        var taken = TakeAny();
        for (var more = (int)MathF.Ceiling(capacity * num) - 1; more > 0 && Count > 0; more--) TakeAny();
        Lower(num);
        return taken;
    }

    SpriteDisplay TakeAny()
    {
        var piece = sprites[Chance.Int(0, Count)];
        sprites.Remove(piece);
        piece.Object.Remove();
        return piece;
    }

    public void RemoveRandom()
    {
        if (Count > 0) TakeAny();
    }

    public void RemoveAll()
    {
        foreach (var piece in sprites) piece.Object.RemoveNow();
        sprites.Clear();
    }

    public bool CheckType(WFESilverware.CulteryType type) => canTakeWith.Contains(type);

    public override bool Fill(float speed, Color color) => controller.Live() != null && base.Fill(speed, color);

    public override void Drink()
    {
        base.Drink();
        if (GetItem(pourSpeed) == null) Pour(pourSpeed);
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (!canDrink || !Mouth.Is(hover) || wfo!.TimeHoverSocket <= SipDelay) return;
        if (IsReady) Mouth.Chew(hover);
        Drink();
        wfo.ResetHoverTime();
    }
}
