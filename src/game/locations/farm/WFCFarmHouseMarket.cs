namespace Wrenfold.Custom.FarmHouse;

/// <summary>Sells what is laid onto the counter: the lid comes down over it, and the board counts one more.</summary>
public sealed class WFCFarmHouseMarket : WFBehaviour
{
    const float LidDown = -1.5f, LidUp = -0.873f;

    /// <summary>The digits from 0 to 9.</summary>
    public List<Sprite> numbers = [];

    /// <summary>The places of the board, the units first.</summary>
    public List<SpriteDisplay> boardNumbers = [];
    public int balance;
    public SceneObject? lid;
    public SoundClip? sellSound;
    public WFEInstantiateParticleSystem? partInst;
    [Unsaved] public WFSocket? socket;

    readonly WorkLock work;

    public WFCFarmHouseMarket() => work = new(this);

    protected override void Started()
    {
        UpdateBalance();
        if ((socket = Object.FirstOwn<WFSocket>()) is not { } place) return;
        Sockets.Hear(this, place, Socket_ReceivedObject);
        // Friends are not for sale, nor is the stool that somebody sits on.
        SocketFilter.Refuse(this, place, static thing => !thing.canBeDestroyed || thing.Object.FirstBelow<Creature>() != null);
        // What was sold is gone the next day, and the lid is up.
        SaveCare.Of(this).Settle(() =>
        {
            // Down, and up again.
            Glide.Finish(this);
            Glide.Finish(this);
        });
    }

    void Socket_ReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (lid.Live() is not { } cover) return;
        work.Take(draggable.Physics.DraggableCollider, socket!.Collider);
        balance++;
        UpdateBalance();
        WFSoundManager.Instance?.Play(sellSound, is3D: true, target: Transform);
        partInst.Live()?.Play();
        MoveLid(cover, LidDown, () => MoveBack(cover, draggable));
    }

    void MoveBack(SceneObject cover, WFDraggableObject draggable)
    {
        work.Release();
        draggable.Live()?.DestroyMe();
        MoveLid(cover, LidUp);
    }

    void MoveLid(SceneObject cover, float to, Action? then = null) =>
        Glide.LocalPlace(this, cover, new(cover.Transform.LocalPosition.X, to), 2, then: then);

    /// <summary>A board that is full stays as it is.</summary>
    void UpdateBalance()
    {
        if (balance >= Math.Pow(10, boardNumbers.Count)) return;
        var (place, rest) = (0, balance);
        do
        {
            boardNumbers[place++].Sprite = numbers[rest % 10];
            rest /= 10;
        }
        while (rest > 0);
    }
}
