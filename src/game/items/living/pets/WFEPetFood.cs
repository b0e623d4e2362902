namespace Wrenfold.Extensions;

/// <summary>A bag of pet food. Held over a bowl it tips and fills it, portion after portion; empty, it goes away and comes back full.</summary>
public sealed class WFEPetFood : WFInteractive
{
    const float Tipped = 85;

    /// <summary>The bag from full to empty. The one that shows tells how much is left.</summary>
    public List<SpriteDisplay> states = [];

    /// <summary>How the next portion looks in the bowl, by what is left in the bag; without any, the bowl has its own pictures.</summary>
    public List<Sprite?> bowlFoodStateSprites = [];

    /// <summary>How long a portion takes.</summary>
    public float stateChangeInterval = 1.5f;

    /// <summary>An empty bag stays away for a while.</summary>
    public bool respawnAfter = true;
    public bool destroyWhenEmpty;

    /// <summary>It stands up again after every portion.</summary>
    public bool resetAfterEachState;
    public float respwanInterval = 2;

    /// <summary>Where it is held, seen from the bowl.</summary>
    public Vector2 offset = new(0.3f);
    public WFEInstantiateParticleSystem? psInstance;

    /// <summary>What pours out.</summary>
    public Sprite? psPourTexture;

    /// <summary>What it pours into.</summary>
    public WFHoverTag container = new();

    int _currentState;
    WFEPetFoodBowl? _bowl;
    WFHovering? _hover;
    WFDraggableObject? _draggable;
    ParticleEffect? _pourPS;
    bool _isEmpty, _tweening;

    SceneObject Pictures => _draggable!.Sprites!.Object;

    protected override void Started()
    {
        if (!FillInteractiveObject(out _draggable))
        {
            Log.Error("[PetFood]Required draggable missing!", this);
            return;
        }
        Things.Hear(this, _draggable, gone: ResetState);
        _currentState = Math.Max(0, states.FindLastIndex(static picture => picture.Object.Active));
        SaveCare.Of(this).Settle(Settle);
        if (psInstance.Live()?.particleSys.Live() is not { } effect) return;
        _pourPS = effect;
        if (psPourTexture.Live() is { } grain && effect.Object.First<ParticleDisplay>() is { } display) display.Sprite = grain;
        effect.Duration = stateChangeInterval;
        effect.Loops = false;
    }

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (_draggable.Live() == null || hover.hoverTag != container.hoverTag) return;
        if (_hover == hover) Pictures.Transform.Position = (hover.WorldPosition + offset).At(WorldPositionZ);
        if (_isEmpty || _tweening || _currentState >= states.Count || hover.Object.FirstAbove<WFEPetFoodBowl>() is not { isFull: false } bowl) return;
        _bowl = bowl;
        _hover = hover;
        _tweening = true;
        Tweens.RotateTo(Pictures, new() { Z = Tipped, Time = stateChangeInterval, Ease = Ease.Linear, Local = true, Then = TweenComplete });
    }

    /// <summary>A portion falls into the bowl.</summary>
    void TweenComplete()
    {
        _pourPS.Live()?.Play();
        ShowState(_currentState + 1);
        _bowl.Live()?.addFood(bowlFoodStateSprites.ElementAtOrDefault(_currentState).Live() ?? bowlFoodStateSprites.FirstOrDefault());
        _tweening = false;
        if (resetAfterEachState) Straighten();
        if (_currentState >= states.Count) CallLater(nameof(StartReset), stateChangeInterval);
    }

    void ShowState(int state)
    {
        _currentState = state;
        for (var i = 0; i < states.Count; i++) states[i].Object.Active = i == state;
    }

    public void StartReset()
    {
        _isEmpty = true;
        Straighten();
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Straighten();

    protected override void OnOverHoverExit(object sender, WFHovering hover)
    {
        if (_hover != hover) return;
        _hover = null;
        Straighten();
    }

    void Straighten()
    {
        if (_draggable.Live() is not { } bag) return;
        _pourPS.Live()?.Stop();
        _pourPS.Live()?.Clear();
        Tweens.Stop(Pictures);
        Pictures.Transform.LocalPosition = Vector3.Zero;
        Pictures.Transform.LocalAngles = Vector3.Zero;
        _bowl = null;
        _tweening = false;
        if (!_isEmpty)
        {
            if (_currentState < states.Count) bag.Physics.Refit();
            return;
        }
        WFCameraManager.Instance?.DropDraggable(bag);
        bag.Active = false;
        _isEmpty = false;
        if (respawnAfter) CallLater(nameof(respawn), respwanInterval);
        else respawn();
    }

    /// <summary>Full again, and back in its place.</summary>
    public void respawn()
    {
        CancelCalls(nameof(respawn));
        if (_draggable.Live() is not { } bag) return;
        ShowState(0);
        bag.Active = true;
        bag.Physics.Refit();
        // On a journey it has no place of its own.
        if (Object.First<WFShareItem>()?.IsFromThisGame() == false) bag.BeginDrop();
        else bag.ResetToInitialPosition(toSocket: true);
        if (!destroyWhenEmpty) return;
        WFCameraManager.Instance?.DropDraggable(bag);
        DestroyMe();
    }

    void ResetState(object sender) => ShowState(0);

    /// <summary>No save finds it tipped, or away.</summary>
    void Settle()
    {
        if (_tweening) Straighten();
        if (_currentState < states.Count) return;
        CancelCalls(nameof(StartReset));
        StartReset();
        respawn();
    }
}
