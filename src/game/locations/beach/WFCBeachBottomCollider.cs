namespace Wrenfold.Custom.Beach;

/// <summary>Lies below the water: whatever was let go under its surface comes up to it.</summary>
public sealed class WFCBeachBottomCollider : WFBehaviour
{
    const float Speed = 5;

    /// <summary>How high above the ground of the world its foot comes, before the sea takes it.</summary>
    public float waterLine = 0.4f;
    public WFCBeachWater? water;

    protected override void Started()
    {
        if (!Fill<WFPlacementCollider>(out var placementCollider)) return;
        placementCollider.OnCollision += HandleCollision;
        AtEnd(() => placementCollider.OnCollision -= HandleCollision);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void HandleCollision(object sender, Contact collision)
    {
        if (collision.Object.First<WFDraggableObject>() is not { } thing) return;
        thing.RestOn((WFPlacementCollider)sender);
        var height = thing.WorldPositionY + waterLine - thing.Physics.SupportBottom;
        WFBehaviour.DelegatePosition stop = null!;
        stop = (_, _) =>
        {
            thing.OnPointerDown -= stop;
            Glide.Stop(this, thing.Object);
        };
        thing.OnPointerDown += stop;
        Glide.Place(this, thing.Object, new(thing.WorldPositionX, height), ease: Ease.Linear, speed: Speed, then: () =>
        {
            thing.OnPointerDown -= stop;
            water.Live()?.Float(thing);
        });
    }
}
