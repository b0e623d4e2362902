namespace Wrenfold.Extensions;

/// <summary>
/// Grows out of a pot: by its size, or from picture to picture. Then its flowers can be picked, or it is a bush and can be cut.
/// Without water it wilts. What is wilted or bare goes with a tap.
/// </summary>
public sealed class WFESprout : WFBehaviour, IRooted
{
    const float RemovalTime = 0.5f;

    /// <summary>The part that grows by its size.</summary>
    public Transform? growThis;

    /// <summary>Each of its children shows a flower.</summary>
    public Transform? flowers;

    /// <summary>How it looks alive and wilted: the one shows, the other not.</summary>
    public Transform? state;
    public Vector3 growSpeed = new(0.005f, 0.01f, 0);

    /// <summary>How many steps of growth there are from picture to picture.</summary>
    public int spriteSwitchLimit = 60;
    public float dyingTime;
    public bool allGrown, isDead;
    public SoundClip? grownSound;
    public bool isBush;

    /// <summary>How a bush can look when it is cut.</summary>
    public Transform? cutState;
    public bool hasBeenCut;

    /// <summary>It has been watered, and wants to be again.</summary>
    [Stored] bool isThirsty;
    [Stored] bool growBySprite;
    [Stored] int currentGrowthSprite = -1;
    [Stored] int currentGrowValue;
    [Stored] List<Sprite> _growSprites = [];
    [Stored] SceneObject? _draggable;
    bool _TweenStarted, isGoing;
    SpriteDisplay? spriteRenderer;
    WFClickableObject? destroyClickable;

    public List<Sprite> growSprites
    {
        set
        {
            _growSprites = value;
            growBySprite = true;
        }
    }

    /// <summary>The flower that a child picks.</summary>
    public SceneObject? draggable { get => _draggable.Live(); set => _draggable = value; }

    IEnumerable<SpriteDisplay> FlowerSprites
    {
        get
        {
            if (flowers.Live() is not { } parent) yield break;
            foreach (var child in parent.Children)
                if (child.Object.First<SpriteDisplay>() is { } flower) yield return flower;
        }
    }

    /// <summary>Those that nobody has picked.</summary>
    List<WFDraggableObject> FlowersLeft => flowers.Live()?.Object.AllBelow<WFDraggableObject>() ?? [];

    protected override void Started()
    {
        spriteRenderer = Object.First<SpriteDisplay>();
        destroyClickable = Object.FirstBelow<WFClickableObject>(inactiveToo: true);
        Touches.Hear(this, destroyClickable, down: HandleRemovalTap);
        foreach (var flower in FlowersLeft) flower.OnPointerDown += HandleHarvest;
        destroyClickable!.SetCollider(isDead || IsBare);
        RoomChange.Hear(this, _ => WaitForWater());
        WaitForWater();
        SaveCare.Of(this).Settle(() =>
        {
            Glide.Finish(this);
            if (isGoing) Object.RemoveNow();
        });
    }

    /// <summary>All its flowers are picked.</summary>
    bool IsBare => !isBush && FlowersLeft.Count == 0 && FlowerSprites.All(static flower => !flower.Enabled);

    public void SetFlowerSprites(Sprite sprite)
    {
        foreach (var flower in FlowerSprites) flower.Sprite = sprite;
    }

    public void SetFlowerScaleToOne()
    {
        foreach (var flower in FlowerSprites) flower.Transform.LocalScale = Vector3.One;
    }

    public void SetFlowerMaterial(Material material)
    {
        foreach (var flower in FlowerSprites) flower.SharedMaterial = material;
    }

    /// <summary>One step, for each frame in which somebody waters it. What seeds only promise doesn't grow.</summary>
    public void Grow()
    {
        if (isDead || !Enabled) return;
        isThirsty = true;
        WaitForWater();
        if (growBySprite ? !HasLastSprite() : !HasFullSize()) return;
        if (!isBush)
            foreach (var flower in FlowerSprites) Bloom(flower);
        allGrown = true;
    }

    /// <summary>It wilts only where somebody could see it and bring water.</summary>
    void WaitForWater()
    {
        CancelCalls(nameof(Dying));
        if (isThirsty && !isDead && InRoom.IsWatched(this)) CallLater(nameof(Dying), dyingTime);
    }

    bool HasLastSprite()
    {
        currentGrowValue++;
        if (currentGrowthSprite >= _growSprites.Count - 1) return true;
        if (currentGrowValue < spriteSwitchLimit || _TweenStarted) return false;
        spriteRenderer!.Sprite = _growSprites[++currentGrowthSprite];
        _TweenStarted = true;
        currentGrowValue = 0;
        Growing.Punch(this, Object, 0.5f, tweenComplete);
        return false;
    }

    bool HasFullSize()
    {
        if (growThis!.LocalScale.Y >= 1) return true;
        growThis.LocalScale += growSpeed;
        return false;
    }

    public void tweenComplete()
    {
        _TweenStarted = false;
        Growing.Play(this, grownSound);
    }

    /// <summary>A flower grows, and when it is as large as it gets it can be picked.</summary>
    void Bloom(SpriteDisplay flower)
    {
        if (growBySprite) flowers!.LocalScale = growThis!.LocalScale = flower.Transform.LocalScale = Vector3.One;
        if (flower.Transform.LocalScale.X < 1) flower.Transform.LocalScale += new Vector3(growSpeed.Y, growSpeed.Y, 0);
        else if (draggable is { } template && flower.Enabled) MakeFlower(template, flower);
        else if (draggable == null && !allGrown)
        {
            Growing.Punch(this, flower.Object, 1);
            Growing.Play(this, grownSound);
        }
    }

    void MakeFlower(SceneObject template, SpriteDisplay at)
    {
        var made = template.Copy(at.Object);
        made.Transform.LocalPosition = Vector3.Zero;
        at.Enabled = false;
        made.Active = true;
        var flower = made.First<WFDraggableObject>()!;
        flower.Physics.Kinematic = true;
        flower.OnPointerDown += HandleHarvest;
        Growing.Punch(this, made, 1);
        Growing.Play(this, grownSound);
    }

    void HandleHarvest(object sender, Vector2 position)
    {
        var flower = (WFDraggableObject)sender;
        flower.OnPointerDown -= HandleHarvest;
        flower.OnPointerUp += HandleRelease;
        if (IsBare) destroyClickable.Live()?.SetCollider(true);
    }

    /// <summary>What was only lifted hangs on its stem again.</summary>
    void HandleRelease(object sender, Vector2 position)
    {
        var flower = (WFDraggableObject)sender;
        flower.OnPointerUp -= HandleRelease;
        if (isDead || flower.HaveASocketParent() || BareStemAt(flower.WorldPosition) is not { } stem) return;
        flower.FallingCorutine?.Stop();
        flower.Physics.Kinematic = true;
        WFUtilities.SetParent(flower.Object, stem.Object);
        flower.LocalPosition = Vector2.Zero;
        flower.OnPointerDown += HandleHarvest;
        destroyClickable.Live()?.SetCollider(false);
    }

    Transform? BareStemAt(Vector2 place)
    {
        if (flowers.Live() is not { } stems) return null;
        foreach (var stem in stems.Children)
            if (Vector2.Distance(stem.Position.Flat(), place) <= WFDraggableObject.Roll && stem.Object.FirstBelow<WFDraggableObject>() == null) return stem;
        return null;
    }

    public void Dying()
    {
        if (state.Live() is { } looks) Hide(looks);
        if (destroyClickable!.Object.First<SpriteDisplay>() is { } dry) dry.Enabled = true;
        if (flowers.Live() is { } blossoms) blossoms.Object.Active = false;
        if (isBush && cutState.Live() is { } cuts) Hide(cuts);
        if (growBySprite && draggable != null) spriteRenderer!.Sprite = null;
        destroyClickable.SetCollider(true);
        isDead = true;
    }

    /// <summary>A bush looks different after each cut.</summary>
    public void Cut()
    {
        if (isDead || cutState.Live() is not { Children.Count: > 0 } cuts) return;
        Hide(state!);
        Hide(cuts);
        cuts.Children[Chance.Int(0, cuts.Children.Count)].Object.First<SpriteDisplay>()!.Enabled = true;
        hasBeenCut = true;
    }

    static void Hide(Transform looks)
    {
        foreach (var look in looks.Object.AllBelow<SpriteDisplay>(inactiveToo: true)) look.Enabled = false;
    }

    void HandleRemovalTap(object sender, Vector2 position)
    {
        var button = destroyClickable!.Object.First<SpriteDisplay>();
        if (button is not { Enabled: true } && FlowersLeft.Count > 0) return;
        if (button != null) button.Enabled = false;
        isGoing = true;
        CallLater(nameof(Destroy), RemovalTime);
    }

    public void Destroy() => Object.Remove();
}
