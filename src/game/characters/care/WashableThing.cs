namespace Wrenfold.Extensions;

/// <summary>A thing that shines when a sponge has moved over it long enough. A moment later there is something to wash again.</summary>
/// <param name="bubbles">How many come with each movement.</param>
public abstract class WashableThing(int bubbles) : WFEPolygon
{
    Routine? checks;

    public bool IsInArea(Vector2 point) => Outline.Contains(polyDefault, Transform.ToLocal(point.At(0)).Flat());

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
