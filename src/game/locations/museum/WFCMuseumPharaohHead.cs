namespace Wrenfold.Custom;

/// <summary>A stone head that wobbles for a while when it is pressed.</summary>
public sealed class WFCMuseumPharaohHead : WFInteractive
{
    /// <summary>Seconds that it wobbles, and until it does so at full swing.</summary>
    const float WobbleTime = 6, GrowTime = 2;
    const float Swing = 25;

    readonly OneRun wobbling;
    readonly WorkLock busy;

    public WFCMuseumPharaohHead() => (wobbling, busy) = (new(this), new(this));

    protected override void Started() => SaveCare.Of(this).Settle(() =>
    {
        wobbling.Stop();
        busy.Release();
        LocalRotation = 0;
    });

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        busy.For(WobbleTime, Object.First<Collider>());
        wobbling.Start(MoveHead());
    }

    Steps MoveHead()
    {
        for (var since = 0f; since < WobbleTime; since += Clock.FrameTime)
        {
            LocalRotation = Swing * MathF.Sin(MathF.PI * since) * MathF.Min(1, since / GrowTime);
            yield return Wait.Frame;
        }
        LocalRotation = 0;
    }
}
