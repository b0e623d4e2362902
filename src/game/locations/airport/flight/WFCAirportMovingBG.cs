namespace Wrenfold.Custom.Airport;

/// <summary>
/// The land outside the windows. It runs away and sinks when the plane takes off, and comes back when it lands. The "to"
/// values belong to the way up, the "land" values to the way down; places are those of the world.
/// </summary>
public sealed class WFCAirportMovingBG : WFBehaviour
{
    public SceneObject? backgrounds, building;

    public float toStartMove, landFinishMove, toBuildingMove, landBuildingMove;
    public float toRotateTo, landRotateTo, toBGRotate, landBGRotate;
    public Vector3 toFlyMove, landFlyMove;
    public Vector3 landBGTeleport, landBuildingTeleport, toBGTeleport, toBuildingTeleport;

    public void TakeOff()
    {
        Place(toBGTeleport, toBuildingTeleport, landBGRotate, 1);
        Tweens.MoveTo(backgrounds!, new() { X = toStartMove, Time = 2, Ease = Ease.InSine, Owner = this, Then = FinishTakeOff });
    }

    void FinishTakeOff()
    {
        Tweens.RotateTo(backgrounds!, new() { Z = toRotateTo, Time = 3, Ease = Ease.Linear, Owner = this });
        Glide.Place(this, backgrounds!, toFlyMove.Flat(), 3, Ease.Linear);
        Tweens.MoveTo(building!, new() { X = toBuildingMove, Time = 2, Ease = Ease.Linear, Owner = this });
    }

    public void Land()
    {
        Place(landBGTeleport, landBuildingTeleport, toBGRotate, -1);
        Tweens.RotateTo(backgrounds!, new() { Z = landRotateTo, Time = 3, Ease = Ease.Linear, Owner = this, Then = FinishLanding });
        Glide.Place(this, backgrounds!, landFlyMove.Flat(), 3, Ease.Linear);
        Tweens.MoveTo(building!, new() { X = landBuildingMove, Time = 2, Delay = 1.6f, Ease = Ease.Linear, Owner = this });
    }

    void FinishLanding() => Tweens.MoveTo(backgrounds!, new() { X = landFinishMove, Time = 2, Ease = Ease.OutSine, Owner = this });

    /// <summary>As it is when nothing moves.</summary>
    internal void Show(bool inAir)
    {
        if (inAir) Place(toFlyMove, new(toBuildingMove, toBuildingTeleport.Y, toBuildingTeleport.Z), toRotateTo, 1);
        else Place(toBGTeleport, toBuildingTeleport, landBGRotate, 1);
    }

    /// <summary>Depth belongs to the room.</summary>
    void Place(Vector3 land, Vector3 house, float angle, float scale)
    {
        Glide.Stop(this);
        (backgrounds!.Transform.Position, building!.Transform.Position) = (land, house);
        backgrounds.Transform.LocalScale = new(scale, 1, 1);
        backgrounds.Transform.LocalAngles = new(0, 0, angle);
    }
}
