namespace Wrenfold.Extensions;

/// <summary>A bowl that holds some portions of pet food. Held at a mouth, it is eaten from.</summary>
public sealed class WFEPetFoodBowl : WFInteractive, IMouthful
{
    /// <summary>The portions in the order in which they are filled in. Those that show are there.</summary>
    public List<SpriteDisplay> states = [];

    /// <summary>How long it takes to eat one.</summary>
    public float eatDelay = 1.5f;
    public SoundClip? eatSound, pourSound;
    public ParticleEffect? eatEffect;
    public WFEInstantiateParticleSystem? psInst;

    OwnedSound? _eatAudio, _pourAudio;
    WFDraggableObject? _draggable;
    int _currentState;
    bool canEat = true, _hasFood;

    public bool isFull => _currentState == states.Count;
    public bool hasFood => _hasFood;
    public bool IsReady => _currentState > 0;

    protected override void Started()
    {
        _currentState = states.Count(static portion => portion.Object.Active);
        _hasFood = _currentState > 0;
        _eatAudio = new(this, eatSound);
        _pourAudio = new(this, pourSound);
        if (psInst.Live()?.particleSys.Live() is { } effect) eatEffect = effect;
        if (FillInteractiveObject(out _draggable)) Things.Hear(this, _draggable, gone: Empty);
    }

    /// <param name="sprite">How this portion looks; its own picture, if not given.</param>
    public void addFood(Sprite? sprite)
    {
        if (isFull) return;
        var portion = states[_currentState++];
        if (sprite != null)
        {
            portion.Sprite = sprite;
            SetSpritesInChildren(portion.Object, sprite);
        }
        portion.Object.Active = true;
        _hasFood = true;
        _pourAudio?.Play();
    }

    public static void SetSpritesInChildren(SceneObject thing, Sprite sprite)
    {
        foreach (var child in thing.Transform.Children)
        {
            child.Object.Active = true;
            if (child.Object.First<SpriteDisplay>() is { } picture) picture.Sprite = sprite;
        }
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (!canEat || !_hasFood || !Mouth.Is(hover)) return;
        canEat = false;
        CallLater(nameof(removeFood), eatDelay, hover);
    }

    /// <summary>Somebody eats a portion.</summary>
    public void removeFood(WFHovering mouth)
    {
        canEat = true;
        if (_currentState == 0)
        {
            _hasFood = false;
            return;
        }
        states[--_currentState].Object.Active = false;
        _eatAudio?.Play();
        eatEffect.Live()?.Play();
        Mouth.Chew(mouth);
    }

    protected override void OnOverHoverExit(object sender, WFHovering hover)
    {
        CancelCalls(nameof(removeFood));
        eatEffect.Live()?.Stop();
        _eatAudio?.Stop();
        canEat = true;
    }

    void Empty(object sender)
    {
        foreach (var portion in states) portion.Object.Active = false;
        _currentState = 0;
        _hasFood = false;
    }
}
