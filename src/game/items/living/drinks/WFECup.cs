namespace Wrenfold.Extensions;

/// <summary>A glass or cup: it is filled under taps and out of bottles, and may have a straw.</summary>
public sealed class WFECup : Vessel
{
    public WFSocket? strawSocket;

    /// <summary>Emptied, it forgets what else was in it.</summary>
    [Stored] Color defaultColor;

    protected override void Started()
    {
        if (defaultColor == Color.Clear) defaultColor = color;
        base.Started();
        var lid = Object.FirstOwn<WFSocket>();
        if (lid == null) Log.Warning("[WFECup] No socket detected!", this);
        Sockets.Hear(this, lid, Refit, Refit);
        if (strawSocket != lid) Sockets.Hear(this, strawSocket, Refit, Refit);
        Things.Hear(this, wfo, gone: ThrowAwayStraw);
    }

    /// <summary>It comes back without.</summary>
    void ThrowAwayStraw(object sender) => strawSocket.Live()?.FirstChild?.DestroyMe();

    /// <summary>A straw or a lid can be taken hold of too.</summary>
    void Refit(object sender, WFDraggableObject lid)
    {
        if (Object.First<WFPhysics>() is { } physics) physics.UpdateDragCollider(true, true);
    }

    /// <summary>It rises by two steps at once. When it is full, nothing more is poured in.</summary>
    public override bool Fill(float speed, Color color)
    {
        if (IsFilled)
        {
            waterSocket.Live()?.SetCollider(false);
            TellFull();
            return false;
        }
        Mix(color);
        var fits = Raise(2 * speed);
        if (IsFilled) waterSocket.Live()?.SetCollider(false);
        return fits;
    }

    public override bool Pour(float speed)
    {
        var fits = base.Pour(speed);
        if (IsFilled || waterSocket.Live() is not { Collider: { Enabled: false } rim }) return fits;
        rim.Enabled = true;
        TellFirstDrop();
        return fits;
    }

    protected override void RunDry()
    {
        color = defaultColor;
        base.RunDry();
    }
}
