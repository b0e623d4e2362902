namespace Wrenfold.Custom.Airport;

/// <summary>A sign with a bag on a scale: at a tap the bag sinks and the needle turns, and both come back.</summary>
public sealed class WFCAirportWeighingMachineIcon : TapReaction
{
    /// <summary>Seconds down, and as many up.</summary>
    public float time = 1;

    /// <summary>In full turns.</summary>
    public float arrowRot;

    /// <summary>A height of the world.</summary>
    public float bagPosDown;
    public SceneObject? bag, arrow;

    TapShow? show;
    float bagPosUp;

    protected override void Started()
    {
        bagPosUp = bag!.Transform.Position.Y;
        show = new(this, null, Move, Rest, WhileRunning.Restart);
    }

    protected override void Tapped(Vector2 position) => show!.Play();

    Steps Move()
    {
        Tweens.RotateBy(arrow!, new() { Z = -arrowRot, Time = time, Owner = this });
        Tweens.MoveTo(bag!, new() { Y = bagPosDown, Time = time, Owner = this });
        yield return time;
        Tweens.RotateBy(arrow!, new() { Z = arrowRot, Time = time, Owner = this });
        Tweens.MoveTo(bag!, new() { Y = bagPosUp, Time = time, Owner = this });
        yield return time;
    }

    void Rest()
    {
        Glide.Stop(this);
        bag!.Transform.Position = bag.Transform.Position with { Y = bagPosUp };
        arrow!.Transform.LocalAngles = Vector3.Zero;
    }
}
