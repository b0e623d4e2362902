namespace Wrenfold.Extensions;

/// <summary>Held over a cup, it leans over and pours coffee into it, the faster the longer.</summary>
public sealed class WFEKettle : WFInteractive
{
    static readonly List<Hit> hits = [];

    /// <summary>The regions of the cups.</summary>
    public WFHoverTag hov = new();

    /// <summary>The spout.</summary>
    public Transform? targetPoint;

    /// <summary>How its pictures lean, and where they are then, seen from the region of the cup.</summary>
    public Vector3 rotatePoint, snapPosition;
    public WFEInstantiateParticleSystem? particle;
    public SoundClip? pourSound;

    readonly Leaning leaning;
    OwnedSound? sound;
    WFHovering? sock;

    public WFEKettle() => leaning = new(this, () => Transform.Children[0]);

    protected override void Started()
    {
        sound = new(this, pourSound, loop: true);
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void SwitchedOff() => Rest();

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        var below = CupBelow();
        if (below != sock) Leave();
        if (below == null) return;
        if (sock.Live() == null)
        {
            sock = below;
            particle.Live()?.Play();
            sound?.Play();
        }
        var cup = CupOf(below)!;
        cup.StartGrowingCoffee();
        Jet.EndAt(particle.Live()?.particleSys, below.WorldPositionY);
        leaning.Over(below.WorldPosition + snapPosition.Flat(), rotatePoint.Z);
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Leave();

    WFHovering? CupBelow()
    {
        Probe.Point(hits, targetPoint!.Position.Flat(), PhysicsLayer.RegionMask);
        foreach (var hit in hits)
            if (hit.Object!.First<WFHovering>() is { } region && region.hoverTag == hov.hoverTag && CupOf(region) is { IsFull: false, IsHung: false, isBroken: false }) return region;
        return null;
    }

    static WFECoffeeCup? CupOf(WFHovering region) => region.Object.FirstAbove<WFECoffeeCup>();

    void Leave()
    {
        if (sock.Live() is { } left) CupOf(left)?.StopGrowingCoffee();
        sock = null;
        leaning.Back();
        particle.Live()?.Stop();
        sound?.Stop();
    }

    void Rest()
    {
        Leave();
        leaning.Rest();
    }
}
