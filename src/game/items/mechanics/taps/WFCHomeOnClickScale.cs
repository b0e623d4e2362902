namespace Wrenfold.Custom;

/// <summary>Grows and shrinks with a tap. Another tap on the way turns it back, as fast as it came.</summary>
public class WFCHomeOnClickScale : TapReaction
{
#pragma warning disable CS8981 // saves know it by this name
    public enum purpose { Increase, Decrease, Both }
#pragma warning restore CS8981

    /// <summary>Smaller than this it is gone.</summary>
    const float Smallest = 0.1f;

    public Transform? scalable;

    /// <summary>The small size and the big one.</summary>
    public Vector2 intervall;

    /// <summary>Seconds between the tap and the movement, and of the whole movement.</summary>
    public float delay, duration;
    public purpose myPurpose;

    /// <summary>Which way it goes next, or went last.</summary>
    [Stored] protected bool increase;

    readonly OneRun scaling;
    float lastTime, endTime;

    public WFCHomeOnClickScale() => scaling = new(this);

    bool Moves => myPurpose == purpose.Both || increase == (myPurpose == purpose.Increase);

    float Goal => increase ? intervall.Y : intervall.X;

    protected override void Started() => SaveCare.Of(this).Settle(Finish);

    protected override void Tapped(Vector2 position)
    {
        increase = !increase;
        scaling.Stop();
        Scale();
    }

    public new virtual void Scale() => scaling.Start(YScale());

    Steps YScale()
    {
        if (delay > 0) yield return delay;
        var goesOn = endTime != 0;
        // As much as it had done already is what it takes back.
        if (goesOn) lastTime = Math.Max(0, endTime - Clock.Now);
        if (!Moves) yield break;
        if (scalable.Live() == null)
        {
            Remove();
            yield break;
        }
        var from = goesOn ? scalable!.LocalScale.X : increase ? intervall.X : intervall.Y;
        yield return Wait.Frame;

        var time = duration - lastTime;
        endTime = Clock.Now + time;
        scalable!.Object.Active = true;
        while (Clock.Now < endTime)
        {
            Show(Maths.Blend(Goal, from, (endTime - Clock.Now) / time));
            yield return Wait.Frame;
        }
        End();
    }

    void Show(float size) => scalable!.LocalScale = new(size);

    void End()
    {
        Show(Goal);
        if (Goal <= Smallest) scalable!.Object.Active = false;
        lastTime = endTime = 0;
    }

    void Finish()
    {
        if (!scaling.IsRunning || scalable.Live() == null) return;
        scaling.Stop();
        if (Moves) End();
    }
}
