namespace Wrenfold.Extensions;

/// <summary>Swings while it is drawn over the floor, raises dust wherever it turns round or stops, and takes broken things away.</summary>
public sealed class WFEBroom : WFInteractive
{
    public WFEInstantiateParticleSystem? psInstance;

    /// <summary>How high its brush lies over its own place.</summary>
    public float offsetY;

    /// <summary>Half a swing, and how long the first one takes.</summary>
    public float myAngle = 10, myDuration = 0.2f;

    /// <summary>Whole swings that it still makes when it has come to rest.</summary>
    public int movesAfterStop = 1;
    public SoundClip? sound;
    public float soundCooldown = 0.5f;

    readonly OneRun swing;
    WFDraggableObject? dho;
    OwnedSound? ac;
    Vector2 prevPos;
    bool isPlaying, canPlay = true, soundOnCooldown, leftdir, moved;

    public WFEBroom() => swing = new(this);

    public Vector2 BrushPoint => WorldPosition + new Vector2(0, offsetY);

    protected override void Started()
    {
        FillInteractiveObject(out dho);
        ac = new(this, sound, volume: 0.5f);
        SaveCare.Of(this).Settle(Rest);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => (moved, prevPos) = (false, WorldPosition);

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        WFEBreaker.SweepUp(BrushPoint);
        if (!Probe.Point(BrushPoint, PhysicsLayer.FloorMask).IsHit) return;
        var way = WorldPositionX - prevPos.X;
        prevPos = WorldPosition;
        if (way != 0)
        {
            var turned = leftdir != way < 0;
            (leftdir, moved) = (way < 0, true);
            if (turned) CreateSmoke();
        }
        else if (moved)
        {
            moved = false;
            CreateSmoke();
        }
        else if (isPlaying) canPlay = false;
    }

    protected override void OnPointerUp(object sender, Vector2 position) => Rest();

    /// <param name="stopLevel">1 stops it at once, 0 lets it swing out.</param>
    public void StopAnimation(int stopLevel)
    {
        if (stopLevel == 1) Rest();
        else if (isPlaying) canPlay = false;
    }

    void Rest()
    {
        swing.Stop();
        WorldRotation = 0;
        isPlaying = false;
    }

    public void CreateSmoke()
    {
        PlayAnimation();
        if (psInstance.Live()?.particleSys.Live() is { } dust)
        {
            dust.Transform.Position = BrushPoint.At(WorldPositionZ);
            dust.Transform.LocalScale = new(leftdir ? -1 : 1, 1, 1);
            if (dust.Object.First<ParticleDisplay>() is { } display && dho.Live() is { } broom) display.SortingOrder = broom.SortingOrder;
            dust.Play();
        }
        if (ac is not { Playing: false } || soundOnCooldown) return;
        ac.Play();
        soundOnCooldown = true;
        CallLater(nameof(ResetCooldown), soundCooldown);
    }

    public void ResetCooldown() => soundOnCooldown = false;

    public void PlayAnimation()
    {
        canPlay = true;
        if (isPlaying) return;
        isPlaying = true;
        swing.Start(MyMove(myAngle, myDuration, -1));
    }

    Steps MyMove(float angle, float duration, int direction)
    {
        // As long as it is moved, no swings are counted.
        for (var left = -1; canPlay || left >= 0; left = canPlay ? -1 : (left < 0 ? movesAfterStop : left) - 1)
        {
            var start = LocalRotation;
            var end = start + angle * direction;
            for (var time = 0f; time < duration; time += Clock.FrameTime)
            {
                LocalRotation = Maths.BlendAngle(start, end, time / duration);
                yield return Wait.Frame;
            }
            LocalRotation = end;
            yield return Wait.Frame;
            (angle, duration, direction) = (2 * myAngle, 2 * myDuration, -direction);
        }
        WorldRotation = 0;
        isPlaying = false;
    }
}
