namespace Wrenfold.Custom.FireStation;

/// <summary>
/// The flight of a helicopter: away to the right, back over the town, far and small, and home from the left.
/// Whoever sits in it flies along.
/// </summary>
public sealed class WFCFireStationHelicopterMovement : WFBehaviour
{
    const float Far = 0.2f, Pause = 0.2f;
    const int BehindAll = 11;

    /// <summary>It has landed.</summary>
    public event Delegate? OnFinished;

    public float delayTimeForMovingOut = 2.4f, delayTimeForMovingFromLeftToRight = 2.8f;
    public WFSocket? sitSocket;
    public Transform? outOfCameraRight, outOfCameraLeft;

    /// <summary>Where it stands on its pad.</summary>
    public Transform? normalPosition;
    public SortGroup? sorting;

    /// <summary>Smoke that calls for help, until it has seen it.</summary>
    public RComponent particleCR = new(), particleInstantiate = new();

    /// <summary>It stays on the ground.</summary>
    public SceneObject? shadow;

    readonly WorkLock belts;
    Shuttle? flight;

    public WFCFireStationHelicopterMovement() => belts = new(this);

    public bool IsFlying => flight is { IsMoving: true };

    protected override void Started()
    {
        flight = new(this, Transform);
        Land();
    }

    public void StartFlying()
    {
        if (flight is not { IsMoving: false } || normalPosition.Live() is not { } pad || outOfCameraRight.Live() is not { } right || outOfCameraLeft.Live() is not { } left) return;
        shadow.Live()?.Active = false;
        // Nobody gets in or out in the air.
        belts.Take(sitSocket, sitSocket.Live()?.FirstChild?.Physics.DraggableCollider);
        flight.Go(() =>
        {
            Land();
            OnFinished?.Invoke(this);
        },
            new Leg(right.Position.Flat(), delayTimeForMovingOut, Ease.Linear),
            new Leg(null, Pause) { Then = () => Show(new(-Far, Far), BehindAll) },
            new Leg(left.Position.Flat(), delayTimeForMovingFromLeftToRight, Ease.Linear) { Then = () => SetSmoke(false) },
            new Leg(null, Pause) { Then = () => Show(Vector2.One, null) },
            new Leg(pad.Position.Flat(), delayTimeForMovingOut, Ease.Linear));
    }

    public void ResetSmoke() => SetSmoke(true);

    void SetSmoke(bool on)
    {
        foreach (var smoke in (RComponent[])[particleCR, particleInstantiate]) smoke.GetTarget<WFEInstantiateParticleSystem>()?.Set(on);
    }

    void Land()
    {
        if (normalPosition.Live() is { } pad) WorldPosition = pad.Position.Flat();
        Show(Vector2.One, null);
        shadow.Live()?.Active = true;
        belts.Release();
    }

    /// <param name="order">None is that of the pad.</param>
    void Show(Vector2 size, int? order)
    {
        Scale = size;
        sorting.Live()?.SortingOrder = order ?? WFUtilities.GetOrderByY(normalPosition.Live()?.Position.Y ?? WorldPositionY);
    }
}
