namespace Wrenfold.Extensions;

/// <summary>
/// A spoon, fork or knife. Held over food for a moment it takes a bit, or a whole piece, and held at a mouth it feeds.
/// </summary>
public sealed class WFESilverware : WFInteractive, IMouthful
{
    public enum CulteryType { SPOON, FORK, KNIFE, BIGSPOON, BIGFORK, BIGKNIFE, SMALLSPOON, SMALLFORK, SMALLKNIFE, SLICER }

    const string Pot = @"Kitchen\Pot";
    const float Spoonful = 0.05f;

    /// <summary>Soup is drawn as wide as its pot.</summary>
    static readonly Vector3 soupScale = new(0.1f, 0.2f, 0);

    public CulteryType type;

    /// <summary>Shows what it carries. A whole piece hangs below it.</summary>
    public SpriteDisplay? foodSprite;

    /// <summary>How long it is held at a mouth until it is empty, and over food until it is full.</summary>
    public float consumeDelay = 0.5f, dipDelay = 0.5f;

    [Stored] Vector3 solidScale;
    WFDraggableObject? wfo;
    WFBehaviour? foodObj;

    public SoundClip? eatingSound { get; set; }

    public bool isEmpty => foodSprite.Live() is not { } load || (load.Sprite is { } picture ? picture.Name.Contains("transparent") : load.Transform.Children.Count == 0);

    public bool IsReady => !isEmpty && foodSprite!.Transform.Children.Count == 0;

    bool HasEgg => Object.First<WFEFork>() is { IsReady: true };

    bool IsSpoon => type is CulteryType.SPOON or CulteryType.BIGSPOON or CulteryType.SMALLSPOON;

    /// <summary>The whole piece that it carries, unless a finger has taken that.</summary>
    WFBehaviour? Piece => foodObj.Live() is { } piece && piece.Transform.Parent == foodSprite!.Transform ? piece : null;

    protected override void Started()
    {
        wfo = GetObject<WFDraggableObject>();
        Things.Hear(this, wfo, gone: DestroyEvent);
        if (foodSprite.Live()?.Transform is not { } load) return;
        if (solidScale == Vector3.Zero) solidScale = load.LocalScale;
        // What it carried last evening.
        if (load.Children.Count > 0) foodObj = load.Children[0].Object.First<WFBehaviour>();
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover) => HandleHover(sender, hover);

    protected override void OnOverSocketHold(object sender, WFSocket socket) => HandleHold(sender, socket);

    void HandleHold(object sender, WFSocket socket)
    {
        var plate = socket.Object.First<WFEPlate>();
        if (plate != null) CheckEatingSound();
        if (wfo!.TimeHoverSocket <= dipDelay || HasEgg) return;
        if (socket.socketTag.name == WFDraggableObject.TrashCan && !isEmpty) ThrowAway(socket);
        else if (socket.socketTag.name == Pot) DipInto(socket);
        else if (socket.DraggableParent?.Object.First<WFEBowl>() is { } bowl) DipInto(bowl);
        else if (plate == null) return;
        else if (Piece != null) PutOn(plate, socket);
        else if (!isEmpty) return;
        else if (socket.Object.FirstBelow<WFEIFoodItem>() is { } food && food.CheckType(type)) TakeFrom(food);
        else if (plate.hasSoup) DipInto(plate);
    }

    void ThrowAway(WFSocket bin)
    {
        if (Piece is { } piece)
        {
            if (piece.Object.First<WFDraggableObject>() is { } thing) bin.Receive(thing, new(bin.socketTag, Vector2.Zero, 0, false));
            else piece.DestroyMe();
            foodObj = null;
        }
        else Clear();
    }

    void DipInto(WFSocket pot)
    {
        if (!isEmpty || !IsSpoon || pot.Object.Parent?.FirstBelow<WFESoupLaddleSpawner>() is not { isEmpty: false } soup) return;
        Show(soup.GetSoupSprite(), soup.GetSoupColor(), soupScale);
        soup.ScaleSoup();
    }

    void DipInto(WFEBowl bowl)
    {
        if (!isEmpty || bowl.FoodLevel == 0 || !bowl.CheckType(type) || bowl.GetItem(Spoonful) is not { } bit) return;
        Show(bit.Sprite, bit.Color, solidScale);
    }

    void DipInto(WFEPlate plate)
    {
        if (!IsSpoon || plate.soupInstance.Live()?.FirstBelow<SpriteDisplay>(inactiveToo: true) is not { } soup) return;
        Show(soup.Sprite, soup.Color, soupScale);
        plate.scaleSoup();
    }

    void PutOn(WFEPlate plate, WFSocket socket)
    {
        if (socket.Count > 0 || !plate.CheckType(type, false) || Piece!.Object.First<WFDraggableObject>() is not { } piece) return;
        socket.Receive(piece, new(socket.socketTag, Vector2.Zero, 0, false));
        foodObj = null;
    }

    /// <summary>What has to be cooked first gives nothing.</summary>
    void TakeFrom(WFEIFoodItem food)
    {
        if (food is WFEFoodItem { eatOnlyIfCooked: true, isCooked: false }) return;
        // Eaten up, it is gone before anybody could ask how it sounds.
        eatingSound = food.GetFoodSound();
        if (food.GetItem(true).Live() is { } bit) Show(bit, Color.White, solidScale);
    }

    void HandleHover(object sender, WFHovering hover)
    {
        CheckEatingSound();
        if (Mouth.Is(hover))
        {
            if (wfo!.TimeHoverSocket > consumeDelay && IsReady) Feed(hover);
            return;
        }
        if (!isEmpty || HasEgg || wfo!.TimeHoverSocket <= dipDelay || hover.Object.First<WFEIFoodItem>() is not { } food) return;
        if (food.CheckType(type)) TakeFrom(food);
        else if (food.CheckTypeFood(type) && food.SpawnFood()) Carry(food);
    }

    void Carry(WFEIFoodItem food)
    {
        eatingSound = food.GetFoodSound();
        if (food.GetTemplate()?.First<WFBehaviour>() is not { } piece) return;
        WFUtilities.SetParent(piece.Object, foodSprite!.Object);
        piece.LocalPosition = Vector2.Zero;
        foodObj = piece;
    }

    void Feed(WFHovering mouth)
    {
        WFSoundManager.Instance?.Play(eatingSound);
        eatingSound = null;
        Mouth.Bite(mouth, wfo!, foodSprite!.Color);
        Clear();
    }

    void Show(Sprite? bit, Color colour, Vector3 scale)
    {
        if (foodSprite.Live() is not { } load) return;
        (load.Sprite, load.Color, load.Enabled) = (bit, colour, true);
        load.Transform.LocalScale = scale;
    }

    void Clear()
    {
        if (foodSprite.Live() is { } load) load.Sprite = null;
    }

    void CheckEatingSound()
    {
        if (eatingSound.Live() == null && WFSoundManager.Instance is { } sounds) eatingSound = Array.FindLast(sounds.consumingSounds, static row => row.name == "Default")?.audio;
    }

    void DestroyEvent(object sender)
    {
        if (foodSprite.Live()?.Sprite != null) Clear();
        else Piece?.DestroyMe();
        foodObj = null;
    }
}
