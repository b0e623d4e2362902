using Wrenfold.Extensions;

namespace Wrenfold.Custom.Bakery;

/// <summary>A slide into milk. Whoever came before makes room at its end.</summary>
public sealed class WFCBakerySlide : WFBehaviour
{
    const float WayTime = 1.5f;
    static readonly Vector2 foot = new(0.32f, -1.15f);

    public SoundClip? slideSound, endSlideSound;

    WFSocket? _socket;
    OwnedSound? _audioController;
    WFECharacterController? _character;
    Ride? way;

    protected override void Started()
    {
        if ((_socket = Object.First<WFSocket>()) is not { } socket) return;
        _audioController = new(this, slideSound);
        way = new(this, socket);
        socket.OnReceivedObject += Socket_OnReceivedObject;
        AtEnd(() => socket.OnReceivedObject -= Socket_OnReceivedObject);
        socket.OnRemovedObject += Socket_OnRemovedObject;
        AtEnd(() => socket.OnRemovedObject -= Socket_OnRemovedObject);
    }

    void Socket_OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        _audioController!.Play();
        _character = draggable.Object.First<WFECharacterController>();
        if (_character.Live() == null) return;
        way!.MakeRoomFor(draggable);
        way.Start(draggable, _ => TweenComplete(), Leg.Within(Transform, foot, WayTime) with { Ease = Ease.InSine });
    }

    void TweenComplete()
    {
        _character.Live()?.ChangeToStanding();
        Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
        WFSoundManager.Instance?.Play(endSlideSound, is3D: true, target: Transform);
    }

    void Socket_OnRemovedObject(object sender, WFDraggableObject draggable) => _audioController!.Stop();
}
