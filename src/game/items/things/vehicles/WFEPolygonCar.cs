using Wrenfold.Custom;

namespace Wrenfold.Extensions;

/// <summary>The washable outline of a car. Rubbed for long enough it sparkles, and its mud begins to fade.</summary>
public sealed class WFEPolygonCar : WFEPolygon
{
    const int Bubbles = 3;
    const float Rest = 3.5f;

    readonly OneRun resting;
    WFCGarageCarTire? car;
    Routine? checkRoutine;
    bool checkParticle, isShowParticle;

    public WFEPolygonCar() => resting = new(this);

    ParticleEffect? Foam => washParticle.Live()?.particleSys.Live();

    protected override void Started()
    {
        _cleanTime = cleanTime;
        car = Object.First<WFCGarageCarTire>();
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
            foam.Emit(Bubbles);
        }
        checkRoutine ??= Run(YCheckParticle());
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
        car.Live()?.carMud.Live()?.SlowUpdateMud();
    }

    public override void StopWashParticle()
    {
        if (Foam is { } foam) foam.Object.Active = false;
        resting.Start(YResetWashParticle());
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
