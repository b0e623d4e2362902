namespace Wrenfold.Custom;

/// <summary>
/// Draws what its socket receives into a machine. There it is used up, or it comes out again, or it stays. Whoever hears
/// the socket may still decide that for the thing on its way in.
/// </summary>
public sealed class WFCFrimble1ReceiveMove : WFResponse
{
    const string Move = "WFCFrimble1ReceiverMoveTo";

    public event DelegateDraggable? OnReceived;

    /// <summary>Places of the world: the mouth, and how far in.</summary>
    public Vector3 moveFrom, moveTo;
    public float moveDuration = 1, moveDelay = 0.2f;
    public Ease easyType = Ease.Linear;
    public bool destroyItem, discardItem;
    public WFEInstantiateParticleSystem? receiveParticleSystem;

    readonly WorkLock work;

    public WFCFrimble1ReceiveMove() => work = new(this);

    protected override void Started() => SaveCare.Of(this).Settle(Settle);

    /// <summary>In, and out again if it is to be.</summary>
    void Settle()
    {
        Glide.Finish(this);
        Glide.Finish(this);
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        draggable.Transform.Position = moveFrom;
        work.Take([.. draggable.Object.All<Collider>()]);
        Receive(draggable);
    }

    /// <summary>Whoever takes it out of the mouth may put it anywhere.</summary>
    protected override void OnRemovedObject(object sender, WFDraggableObject draggable)
    {
        Tweens.Stop(draggable.Object, Move);
        work.Release();
    }

    public void Receive(WFDraggableObject draggable) => Carry(draggable, moveTo, PlayReceiveParticleSystem, () => OnReceive(draggable));

    void Carry(WFDraggableObject draggable, Vector3 to, Action? begun, Action then) => Tweens.MoveTo(draggable.Object, new()
    {
        Name = Move, To = to, Time = moveDuration, Delay = moveDelay, Ease = easyType, Owner = this, Begun = begun, Then = then,
    });

    void PlayReceiveParticleSystem() => receiveParticleSystem.Live()?.Play();

    void OnReceive(WFDraggableObject draggable)
    {
        work.Release();
        OnReceived?.Invoke(this, draggable);
        if (draggable.IsRemoved) return;
        if (destroyItem) draggable.DestroyMe();
        else if (discardItem) Discard(draggable);
    }

    void Discard(WFDraggableObject draggable) => Carry(draggable, moveFrom, null, () => OnDiscard(draggable));

    void OnDiscard(WFDraggableObject draggable) => Object.FirstOwn<WFSocket>()?.Discard(draggable);
}
