namespace Wrenfold.Custom.Hotel;

/// <summary>
/// A bed for two. Its blanket shows while somebody lies there, and each pillow how: flat and pushed aside under a head,
/// upright on a free place. The kinds of beds differ in how they know that.
/// </summary>
public abstract class PillowBed : WFBehaviour
{
    public WFSocket? sleepSocket;
    public WFEMultipleSocketTarget? target1, target2;

    /// <summary>Places on its edge.</summary>
    public WFSocket[] sitSockets = [];
    public WFSocket? pillowSocket;
    public WFEMultipleSocketTarget? pillowTarget1, pillowTarget2;

    /// <summary>Where the picture of a pillow is while a head lies on it.</summary>
    public Vector2 pillowOffset;

    WFEPillow? pillow1, pillow2;

    public abstract bool InBed { get; }

    protected override void Started()
    {
        Init();
        UpdateBed();
    }

    protected virtual void Init()
    {
        if (pillowSocket.Live() is not { } pillows) return;
        pillow1 = PillowOn(pillowTarget1);
        pillow2 = PillowOn(pillowTarget2);
        Sockets.Hear(this, pillows, TakePillow, LosePillow);
    }

    static WFEPillow? PillowOn(WFEMultipleSocketTarget? place) => place.Live()?.Object.FirstBelow<WFEPillow>();

    protected abstract void ShowBlanket(bool isUsed);

    /// <summary>How many there count for the pillow.</summary>
    protected abstract int HeadsOn(WFEMultipleSocketTarget place);

    /// <summary>A pillow has come to the bed.</summary>
    protected abstract void Fit(WFEPillow pillow, WFEMultipleSocketTarget? place);

    protected void HandleSocket(object sender, WFDraggableObject sleeper) => UpdateBed();

    protected void UpdateBed()
    {
        ShowBlanket(InBed);
        UpdatePillow(pillow2, target2);
        UpdatePillow(pillow1, target1);
    }

    void UpdatePillow(WFEPillow? recorded, WFEMultipleSocketTarget? place)
    {
        if (recorded.Live() is not { } pillow || place.Live() is not { } lying) return;
        pillow.SetState(HeadsOn(lying), false);
        if (lying.DraggablesList.Count > 0 && pillow.WFO?.Sprites is { } pictures) pictures.LocalPosition = pillowOffset;
    }

    void TakePillow(object sender, WFDraggableObject thing)
    {
        if (thing.Object.First<WFEPillow>() is { } pillow)
        {
            if (pillow1.Live() == null && pillowTarget1.Live() != null) Fit(pillow1 = pillow, target1);
            else if (pillow2.Live() == null && pillowTarget2.Live() != null) Fit(pillow2 = pillow, target2);
        }
        thing.Physics.UpdateDragCollider(true, true);
    }

    void LosePillow(object sender, WFDraggableObject thing)
    {
        if (pillow1.Live()?.Object == thing.Object) Forget(ref pillow1);
        else if (pillow2.Live()?.Object == thing.Object) Forget(ref pillow2);
    }

    protected virtual void Forget(ref WFEPillow? pillow) => pillow = null;
}
