namespace Wrenfold.Extensions;

/// <summary>A thing that shines when a sponge has moved over it long enough. A moment later there is something to wash again.</summary>
/// <param name="bubbles">How many come with each movement.</param>
public abstract class WashableThing(int bubbles) : WFEPolygon
{
    const float Rest = 3.5f;

    Routine? checks, resting;
    bool checkParticle;

    ParticleEffect? Foam => washParticle.Live()?.particleSys.Live();

    protected override void Started()
    {
        _cleanTime = cleanTime;
        checkParticle = true;
    }

    protected override void Removed() => checkParticle = false;

    public bool IsInArea(Vector2 point) => Outline.Contains(polyDefault, point - Transform.Position.Flat());

    public override bool MoveWashParticle(Vector2 point)
    {
        if (!IsInArea(point)) return false;
        if (Foam is { Object.Active: true } foam)
        {
            foam.Transform.Position = point.At(0);
            foam.Emit(bubbles);
        }
        checks ??= Run(YCheckParticle());
        _cleanTime -= 2 * Clock.FrameTime;
        if (_cleanTime <= 0 && !isShowParticle) ShowCleanParticle();
        return false;
    }

    public override void ShowCleanParticle()
    {
        Log.Info("CleanParticle");
        isShowParticle = true;
        StopWashParticle();
        cleanParticle.Live()?.Play();
    }

    public override void StopWashParticle()
    {
        if (Foam is { } foam) foam.Object.Active = false;
        resting?.Stop();
        resting = Run(YResetWashParticle());
    }

    Steps YResetWashParticle()
    {
        yield return Rest;
        if (Foam is { } foam) foam.Object.Active = true;
        isShowParticle = false;
        _cleanTime = cleanTime;
    }

    /// <summary>Whoever gives up begins anew.</summary>
    Steps YCheckParticle()
    {
        while (checkParticle)
        {
            yield return 4 * cleanTime;
            _cleanTime = cleanTime;
        }
    }
}
