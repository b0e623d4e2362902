namespace Wrenfold.Extensions;

/// <summary>A toy airplane that flies a loop when it is tapped, and lands where it came from. Its picture faces left.</summary>
public sealed class WFEAirplane : WFInteractive
{
    const float Width = 4, Height = 1.5f, LowestPoint = 4.7f, Straight = 0.2f, Home = 0.06f, Aside = 0.1f;

    /// <summary>How many halves of the loop it flies at least.</summary>
    public int numberOfFlips = 2;
    public SoundClip? planeSound;

    readonly OneRun flight;

    /// <summary>Nothing holds it up in the air, and it lands on nothing.</summary>
    readonly WorkLock inAir;
    Transform? saveParent;
    WFDraggableObject? wfo;

    public WFEAirplane() => (flight, inAir) = (new(this), new(this));

    protected override void Started()
    {
        wfo = GetObject<WFDraggableObject>();
        SaveCare.Of(this).Settle(HandleBeforeSave);
    }

    protected override void OnTapped(object sender, Vector2 position)
    {
        if (wfo.Live() is not { } thing || thing.HaveASocketParent() || flight.IsRunning) return;
        saveParent = Transform.Parent;
        flight.Start(MakingACircle(thing));
        WFSoundManager.Instance?.Play(planeSound);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Level();

    bool Level()
    {
        var flew = flight.IsRunning;
        flight.Stop();
        inAir.Release();
        LocalRotation = 0;
        return flew;
    }

    void HandleBeforeSave()
    {
        if (Level()) wfo.Live()?.BeginDrop();
    }

    Steps MakingACircle(WFDraggableObject thing)
    {
        WFUtilities.FreeTransform(Object);
        thing.Physics.Kinematic = true;
        thing.UpdateSorting(0, SpriteLayer.S_DRAGGABLE);
        inAir.Take(thing.Physics.SupportCollider);

        var (start, flips) = (WorldPosition, 0);
        var centre = start + new Vector2(0, Height);
        var previous = centre;
        var lastY = start.Y;
        for (var t = LowestPoint; ;)
        {
            t += Clock.FrameTime;
            var (a, b) = (Width * MathF.Cos(t), -Height * MathF.Sin(t));
            WorldPosition = centre - new Vector2(a, b);
            if (MathF.Abs(WorldPositionX - start.X) > Straight) WorldRotation = Maths.AngleOf(WorldPosition - previous) + 180;
            if (b < 0 && lastY > 0 || b > 0 && lastY < 0) flips++;
            (previous, lastY) = (WorldPosition, b);
            if (flips >= numberOfFlips && MathF.Abs(WorldPositionX - start.X) < Home) break;
            yield return Wait.Frame;
        }
        if (saveParent.Live() is { } home) WFUtilities.SetParent(Object, home.Object);
        LocalPositionX += Aside;
        LocalRotation = 0;
        inAir.Release();
        thing.BeginDrop();
    }
}
