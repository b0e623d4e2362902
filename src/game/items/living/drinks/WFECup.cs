namespace Wrenfold.Extensions;

/// <summary>A glass or cup: it is filled under taps and out of bottles, and may have a straw.</summary>
public sealed class WFECup : Vessel
{
    public WFSocket? strawSocket;

    /// <summary>Emptied, it forgets what else was in it.</summary>
    [Stored] Color defaultColor;
    readonly List<WFSocket> lids = [];

    protected override void Started()
    {
        if (defaultColor == Color.Clear) defaultColor = color;
        base.Started();
        if (Object.FirstBelow<WFSocket>() is { } first) lids.Add(first);
        else Log.Warning("[WFECup] No socket detected!", this);
        if (strawSocket.Live() is { } straw && !lids.Contains(straw)) lids.Add(straw);
        foreach (var socket in lids)
        {
            socket.OnReceivedObject += Refit;
            socket.OnRemovedObject += Refit;
        }
    }

    protected override void Removed()
    {
        base.Removed();
        foreach (var socket in lids)
        {
            if (socket.Live() == null) continue;
            socket.OnReceivedObject -= Refit;
            socket.OnRemovedObject -= Refit;
        }
    }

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
