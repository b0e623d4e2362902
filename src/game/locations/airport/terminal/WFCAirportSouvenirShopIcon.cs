namespace Wrenfold.Custom.Airport;

/// <summary>A sign with a bag that swings twice to each side at a tap.</summary>
public sealed class WFCAirportSouvenirShopIcon : WFBehaviour
{
    const int Swings = 4;

    /// <summary>Seconds from the middle to a side.</summary>
    public float time = 0.3f;

    /// <summary>How far it tilts at the sides, in degrees.</summary>
    public float rotate;

    /// <summary>Where it is at the sides, in the world.</summary>
    public Vector3 moveLeft, moveRight;
    public SceneObject? bag;

    readonly OneRun run;
    Vector3 downPos;

    public WFCAirportSouvenirShopIcon() => run = new(this);

    protected override void Started()
    {
        downPos = bag!.Transform.Position;
        Taps.Hear(this, Object.First<IInput>(), Clicked);
        SaveCare.Of(this).Settle(Rest);
    }

    void Clicked() => run.Start(Move(), WhileRunning.Beside);

    Steps Move()
    {
        for (var swing = 0; swing < Swings; swing++)
        {
            var isLeft = swing % 2 == 0;
            SwingTo(isLeft ? moveLeft : moveRight, isLeft ? rotate : -rotate);
            yield return time;
            SwingTo(downPos, 0);
            yield return time;
        }
    }

    void SwingTo(Vector3 place, float angle)
    {
        Glide.Angle(this, bag!, angle, time);
        Glide.Place(this, bag!, place.Flat(), time);
    }

    void Rest()
    {
        run.Stop();
        Glide.Stop(this);
        bag!.Transform.Position = downPos;
        bag.Transform.LocalAngles = Vector3.Zero;
    }
}
