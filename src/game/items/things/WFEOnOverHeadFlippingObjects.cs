namespace Wrenfold.Extensions;

/// <summary>Works while it is held over somebody's head, turned towards them: a hair dryer, a camera.</summary>
public class WFEOnOverHeadFlippingObjects : WFInteractive
{
    [Unsaved] public Delegate? OnPlayParticleSystem;
    public bool resetScaleOnMouseUp;
    [Unsaved] public ParticleEffect? blowingEffect;
    public WFEInstantiateParticleSystem? psInst;
    public WFSocketTag headSocket = new();

    /// <summary>Its picture looks to the other side.</summary>
    public bool flipIt;
    public bool soundLoop;
    public SoundClip? sound;

    /// <summary>In a left hand it is mirrored, so that it points outwards in both.</summary>
    public bool forcedPositionInHand;
    public WFSocketTag leftHand = new(), rightHand = new();
    [Unsaved] public bool effectIsPlaying;

    OwnedSound? ac;
    SpriteDisplay? picture;

    protected bool IsHead(WFSocket socket) => socket.HasTag(headSocket.socketTag);

    protected override void Started()
    {
        if (psInst.Live() is { } holder) blowingEffect = holder.particleSys;
        ac = new(this, sound, soundLoop, positional: false);
        FillFromCildren(out picture);
        SaveCare.Of(this).Settle(HandleBeforeSave);
    }

    protected override void OnOverSocketHold(object sender, WFSocket socket)
    {
        if (!IsHead(socket)) return;
        if (!effectIsPlaying) Begin();
        var isRight = WorldPositionX > socket.WorldPositionX;
        Face(isRight == flipIt);
    }

    void Begin()
    {
        effectIsPlaying = blowingEffect.Live() != null || sound.Live() != null;
        if (blowingEffect.Live() is { } effect)
        {
            effect.Play();
            OnPlayParticleSystem?.Invoke(this);
        }
        ac?.Play();
    }

    protected void Face(bool ahead)
    {
        if (picture.Live() is { } shown) shown.Transform.LocalScale = new(ahead ? 1 : -1, 1, 1);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (!IsHead(socket)) return;
        effectIsPlaying = false;
        blowingEffect.Live()?.Stop();
        // A click or a gust of wind is heard to its end.
        if (soundLoop) ac?.Stop();
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (resetScaleOnMouseUp) Face(true);
        effectIsPlaying = false;
        HandleBeforeSave();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!forcedPositionInHand || GetObject<WFDraggableObject>() is not { } held) return;
        if (socket.HasTag(leftHand.socketTag)) held.Scale = new(-1, 1);
        else if (socket.HasTag(rightHand.socketTag)) held.Scale = Vector2.One;
    }

    void HandleBeforeSave()
    {
        blowingEffect.Live()?.Stop();
        ac?.Stop();
    }
}
