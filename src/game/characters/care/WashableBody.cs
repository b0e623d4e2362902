namespace Wrenfold.Extensions;

/// <summary>The washable outline of a person or a pet, who has another one when sitting and none when asleep.</summary>
public abstract class WashableBody : WFEPolygon
{
    const int Bubbles = 8;

    /// <summary>Without an outline of its own, that of the body counts.</summary>
    public Vector2[] polySitting = [];
    public WFEInstantiateParticleSystem? cleanSitParticle;
    Routine? checks;
    Creature? body;

    protected override void Started()
    {
        base.Started();
        body = Object.First<Creature>();
    }

    private protected virtual Vector2[] OutlineOf(CharState posture) => posture switch
    {
        CharState.Standing => polyDefault,
        CharState.Sitting => polySitting,
        _ => [],
    };

    public bool IsInArea(Vector2 point) => body.Live() is { } washed && Outline.Contains(OutlineOf(washed.charState), point - Transform.Position.Flat());

    public override bool MoveWashParticle(Vector2 point)
    {
        if (Foam is not { Object.Active: true } foam || !IsInArea(point)) return false;
        foam.Transform.Position = point.At(0);
        if (foam.Object.IsShown) foam.Emit(Bubbles);
        checks ??= Run(YCheckParticle());
        _cleanTime -= 2 * Clock.FrameTime;
        if (isShowParticle) return false;
        if (_cleanTime <= 0)
        {
            Log.Info(FormattableString.Invariant($"clt = {_cleanTime}"));
            ShowCleanParticle();
        }
        return true;
    }

    public override void ShowCleanParticle()
    {
        // A shower that still holds their place would make them shine in every room.
        if (body.Live()?.IsInMenu() == true) return;
        isShowParticle = true;
        Log.Info("CleanParticle");
        StopWashParticle();
        var sparkle = body.Live()?.charState switch
        {
            CharState.Standing => cleanParticle,
            CharState.Sitting => cleanSitParticle,
            _ => null,
        };
        sparkle.Live()?.Play();
    }

    public Steps YCheckParticle()
    {
        while (checkParticle)
        {
            yield return 4 * cleanTime;
            if (isShowParticle) _cleanTime = cleanTime;
        }
    }
}
