namespace Wrenfold.Core;

/// <summary>Pictures of a held thing that lean over to some place and come back, while the thing itself stays in the finger.</summary>
public sealed class Leaning(WFBehaviour owner, Func<Transform?> pictures)
{
    const float Haste = 6;

    Routine? run;
    Vector3 place;
    float angle, share;
    bool isOver;

    /// <summary>To be called in each frame, since the place may move.</summary>
    public void Over(Vector2 place, float angle)
    {
        (this.place, this.angle, isOver) = (place.At(owner.WorldPositionZ), angle, true);
        if (run is not { HasEnded: false }) run = owner.Run(Move());
    }

    public void Back() => isOver = false;

    /// <summary>Upright at once.</summary>
    public void Rest()
    {
        if (run is not { HasEnded: false }) return;
        run.Stop();
        (isOver, share) = (false, 0);
        Show();
    }

    Steps Move()
    {
        do
        {
            share = Maths.StepTo(share, isOver ? 1 : 0, Haste * Clock.FrameTime);
            Show();
            yield return Wait.Frame;
        }
        while (isOver || share > 0);
    }

    void Show()
    {
        if (pictures().Live() is not { } moved) return;
        moved.LocalPosition = share == 0 ? Vector3.Zero : Maths.Blend(Vector3.Zero, owner.Transform.ToLocal(place), share);
        moved.LocalAngles = new(0, 0, angle * share);
    }
}
