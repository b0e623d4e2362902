namespace Wrenfold.Extensions;

/// <summary>Held over somebody, or something with the right name, it turns there and shows more and more of what it has found.</summary>
public sealed class WFEObjectDetector : WFInteractive
{
    static readonly Vector3 mirrored = new(-1, 1, 1);

    public List<Sprite> states = [];

    /// <summary>Seconds over a target before each next picture.</summary>
    public float changeSpritesInterval = 1;
    public bool detectCharacters = true, detectPets = true;

    /// <summary>Whatever has this in its name is a target too.</summary>
    public string detectObjectPartialName = "";

    /// <summary>From the detector to the place it looks at.</summary>
    public Vector2 offset;
    public SoundClip? sound;
    public LayerBits layerName = PhysicsLayer.InteractiveMask;

    /// <summary>The picture it has reached.</summary>
    public int state;

    readonly Func<SceneObject, SceneObject?> detect;
    WFEDataHolder? dataHold;
    WFDraggableObject _draggable;
    WFPhysics _physics;
    SpriteDisplay? _mainSpriteRenderer;
    WFEInstantiateParticleSystem? _ps;
    OwnedSound? _audio;
    bool _changingSprite;

    public WFEObjectDetector() => detect = touched => ObjectDetected(touched) ? touched : null;

    protected override void Started()
    {
        dataHold = Object.First<WFEDataHolder>();
        _draggable = GetObject<WFDraggableObject>()!;
        Things.Hear(this, _draggable, gone: Draggable_OnDestroyEvent);
        _physics = _draggable.Physics;
        _mainSpriteRenderer = Object.FirstBelow<SpriteDisplay>();
        _ps = Object.FirstBelow<WFEInstantiateParticleSystem>();
        _audio = new(this, sound);
        SaveCare.Of(this).Settle(LookAhead).Refresh(_ => Show(state));
    }

    void Draggable_OnDestroyEvent(object sender) => Show(0);

    void Show(int picture)
    {
        state = Math.Clamp(picture, 0, Math.Max(0, states.Count - 1));
        if (state < states.Count && _mainSpriteRenderer.Live() is { } display) display.Sprite = states[state];
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        // Whoever has found somebody looks for the next one.
        if (state == states.Count - 1) Show(0);
        UpdateColliders();
        _ps.Live()?.Play();
    }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        if (UnderTool.Find(Object, WorldPosition + offset, detect, layerName) is not { } target)
        {
            Reset();
            return;
        }
        Transform.LocalScale = target.Transform.Position.X > WorldPosition.X ? mirrored : Vector3.One;
        if (_changingSprite) return;
        _changingSprite = true;
        CallLater(nameof(ChangeSprite), changeSpritesInterval);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        LookAhead();
        UpdateColliders();
    }

    bool ObjectDetected(SceneObject touched) =>
        detectCharacters && touched.FirstAbove<WFECharacterController>() != null
        || detectPets && touched.FirstAbove<WFEPetController>() != null
        || detectObjectPartialName.Length > 0 && touched.Name.Contains(detectObjectPartialName, StringComparison.Ordinal);

    void ChangeSprite()
    {
        _changingSprite = false;
        if (state + 1 >= states.Count) return;
        Show(state + 1);
        _audio?.Set(true);
    }

    void LookAhead()
    {
        Transform.LocalScale = Vector3.One;
        Reset();
    }

    void Reset()
    {
        if (_changingSprite) CancelCalls(nameof(ChangeSprite));
        _changingSprite = false;
        _audio?.Set(false);
    }

    void UpdateColliders()
    {
        if (dataHold.Live() is not { bools: true }) _physics.UpdateSupportCollider();
        _physics.UpdateDragCollider(true, true);
    }
}
