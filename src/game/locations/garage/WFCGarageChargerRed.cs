namespace Wrenfold.Custom;

/// <summary>The place of the red clip on a battery. A flat one is full five seconds later; a full one takes no clip.</summary>
public sealed class WFCGarageChargerRed : WFBehaviour
{
    const float ChargeTime = 5;

    public WFCGarageCarRepairTool? car;

    /// <summary>They show where the clips belong.</summary>
    public SpriteDisplay? sprite1, sprite2;
    public WFCGarageCharged? charged;
    public WFEInstantiateParticleSystem? ps;
    public WFSocket? blackSocket;
    public SoundClip? Sound;

    readonly OneRun charging;
    OwnedSound? hum;
    WFSocket? socket;

    public WFCGarageChargerRed() => charging = new(this);

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        car = car.Live() ?? Object.FirstAbove<WFCGarageCarRepairTool>();
        hum = new(this, Sound, loop: true);
        Sockets.Hear(this, socket, Clip);
        // Closed in the middle of it, it goes on.
        if (charged.Live() is { charged: false } && socket.DraggablesList.Count > 0) Charge();
    }

    void Clip(object sender, WFDraggableObject clip)
    {
        if (charged.Live() is not { } battery) return;
        if (battery.charged) socket!.DiscardAll();
        else Charge();
    }

    void Charge()
    {
        sprite1.Live()?.Sprite = null;
        sprite2.Live()?.Sprite = null;
        hum?.Set(true);
        charging.Start(Activate(), WhileRunning.Ignore);
    }

    Steps Activate()
    {
        ps.Live()?.Set(true);
        yield return ChargeTime;
        ps.Live()?.Set(false);
        charged.Live()?.charged = true;
        car.Live()?.StopBlinkers();
        car.Live()?.Object.First<WFCGarageCarTire>()?.RepairBatery();
        hum?.Stop();
    }
}
