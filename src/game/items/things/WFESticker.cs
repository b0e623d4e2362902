namespace Wrenfold.Extensions;

/// <summary>Sticks to one side of a face, takes the place of the one that was there, and can be peeled off again.</summary>
public sealed class WFESticker : WFInteractive
{
    /// <summary>The side of the face, which also says how it is mirrored.</summary>
    public enum State { left = -1, none, right }

    public WFTagsDefinitions.SensitiveType myTag = new();
    public Vector3 offset = new(0, 0, 0.1f);
    public Vector2 scale = Vector2.One;
    public float rotation;
    public State state;

    /// <summary>It needs the face for itself.</summary>
    public bool reserveBothSide;
    public WFEInstantiateParticleSystem? effect;
    public SoundClip? sound;
    [Unsaved] public WFSocket? currentSocket;
    OwnedSound? soundController;

    public static Action? OnStickerApplied;

    protected override void Started()
    {
        if (!FillFromCildren<WFSprites>(out _))
        {
            WFCDebugLogDisplayer.OwnPrinter(Name + "has no WFSprites! Script WFESticker stop working.", this);
            Enabled = false;
            return;
        }
        soundController = new(this, sound, positional: false);
        effect = effect.Live() ?? Object.First<WFEInstantiateParticleSystem>();
    }

    /// <summary>It comes off a face as it was before.</summary>
    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (state == State.none) return;
        (state, currentSocket) = (State.none, null);
        (Scale, LocalRotation) = (Vector2.One, 0);
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket) => currentSocket = socket;

    protected override void OnOverSocketExit(object sender, WFSocket socket) => currentSocket = null;

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (currentSocket.Live() is not { } socket || socket.socketTag != myTag) return;
        if (socket.Object.FirstAbove<WFECharacterController>()?.visualData.makeupRenderer.Live() is not { } makeup) return;
        // Whoever drives to the left is mirrored.
        Execute(makeup, makeup.Transform.ToLocal(WorldPosition3).X < 0 ? State.left : State.right);
    }

    void Execute(SpriteDisplay makeup, State side)
    {
        RemoveLast(makeup, side);
        WFUtilities.SetParent(Object, makeup.Object);
        LocalRotation = rotation * (int)side;
        Scale = new(scale.X * (int)side, scale.Y);
        Transform.LocalPosition = new(MathF.Abs(offset.X) * (int)side, offset.Y, offset.Z);
        state = side;
        if (GetObject<WFDraggableObject>() is { } draggable)
        {
            // A finger finds only what takes part in physics.
            draggable.Physics.Kinematic = true;
            draggable.UpdateSorting(makeup.SortingOrder + 1, SpriteLayer.S_INTERACTIVE);
        }
        effect.Live()?.Play();
        soundController?.Play();
        OnStickerApplied?.Invoke();
    }

    void RemoveLast(SpriteDisplay makeup, State side)
    {
        foreach (var old in makeup.Object.AllBelow<WFESticker>())
        {
            if (!reserveBothSide && !old.reserveBothSide && old.state != side) continue;
            if (old.GetObject<WFDraggableObject>() is { } draggable) currentSocket!.Remove(draggable);
            old.DestroyMe();
        }
    }
}
