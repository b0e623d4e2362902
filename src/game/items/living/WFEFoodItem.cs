namespace Wrenfold.Extensions;

/// <summary>Something to eat. Held at a mouth, it loses one bite after another.</summary>
public sealed class WFEFoodItem : WFInteractive
{
    public delegate void StateChange(float percent);

    /// <summary>The last bite was taken.</summary>
    public event Delegate? OnConsumed;

    /// <summary>A bite was taken. Told is the share that is eaten.</summary>
    public event StateChange? OnStateChanged;

    /// <summary>The colour of the crumbs.</summary>
    public Color eatParticleColor = Color.White;

    /// <summary>How long a bite takes.</summary>
    public float consumeDelay = 1.5f;

    /// <summary>What it looks like after each bite, the whole one first.</summary>
    public List<Sprite> foodSprites = [];

    /// <summary>How many more bites it has after the next one; -1 when it is eaten up. Content begins with -1 for a whole one.</summary>
    public int currentState;

    /// <summary>It comes back whole.</summary>
    public bool respawnFull = true;
    public bool destroyAfterLastState;

    /// <summary>It does not come back.</summary>
    public bool destroyForever;
    public WFSoundManager.GeneralConsumingSound generalConsumeSound;
    public SoundClip? customConsumeSound;

    WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    SpriteDisplay? Picture => Draggable.Sprites?.MainSprite.Live();

    protected override void Created()
    {
        base.Created();
        if (foodSprites.Count == 0 && Picture?.Sprite.Live() is { } only) foodSprites.Add(only);
        if (currentState < 0) currentState = foodSprites.Count - 1;
        UpdateSprite();
        Draggable.OnDestroyEvent += HandleDestroy;
        Draggable.bonusOrderWhenHeld = 200;
    }

    protected override void Removed()
    {
        base.Removed();
        if (eventsObject.Live() is WFDraggableObject draggable) draggable.OnDestroyEvent -= HandleDestroy;
    }

    public void UpdateSprite()
    {
        if (Picture is { } picture && currentState >= 0 && currentState < foodSprites.Count) picture.Sprite = foodSprites[^(currentState + 1)];
    }

    static bool IsMouth(WFHovering hover) =>
        hover.hoverTag.IsEqual(WFTagsDefinitions.DefaultHoverTags.CharMouth) || hover.hoverTag.name == @"Animals\AnimalMouth";

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (!IsMouth(hover) || Draggable.TimeHoverSocket <= consumeDelay) return;
        Draggable.ResetHoverTime();
        if (currentState < 0) return;
        // Before the face and the food.
        WFEFoodParticle.ShowFoodParticle(hover.WorldPosition.At(0), Draggable.SortingGroup.SortingLayer, Draggable.SortingOrder + 1, eatParticleColor);
        ConsumeFood(false);
    }

    /// <summary>Takes one bite.</summary>
    public void ConsumeFood(bool silent)
    {
        currentState--;
        if (currentState >= 0)
        {
            UpdateSprite();
            OnStateChanged?.Invoke(1 - (currentState + 1f) / foodSprites.Count);
        }
        else OnConsumed?.Invoke(this);
        if (!silent && (currentState >= 0 || destroyAfterLastState)) PlaySound();
        if (currentState < 0 && destroyAfterLastState) Draggable.DestroyMe();
    }

    public void PlaySound()
    {
        if (generalConsumeSound == WFSoundManager.GeneralConsumingSound.Custom && customConsumeSound.Live() is { } own) WFSoundManager.Instance?.Play(own);
        else WFSoundManager.Instance?.Play(generalConsumeSound);
    }

    /// <summary>Whole again, but for some bites.</summary>
    public void Reset(int state)
    {
        currentState = foodSprites.Count - 1 - state;
        UpdateSprite();
    }

    void HandleDestroy(object sender)
    {
        if (destroyForever) Object.Remove();
        else Reset(respawnFull ? 0 : foodSprites.Count - 1);
    }
}
