/// <summary>A place on the radar table where one kind of craft lands.</summary>
public sealed class WFCAirportLandZone : Behaviour
{
    public enum ZoneType { Helipad, LandingPad }

    /// <summary>About 45 degrees to either side.</summary>
    const float Along = 0.7f;

    public static readonly List<WFCAirportLandZone> LandingZones = [];

    public ZoneType zoneType;
    Collider? myCollider;

    public Collider? MyCollider => myCollider.Live() ?? (myCollider = Object.First<Collider>());

    protected override void Created() => LandingZones.Add(this);

    protected override void Removed() => LandingZones.Remove(this);

    /// <summary>A runway wants to be met along its length, from whichever end.</summary>
    /// <param name="direction">To the right of the craft.</param>
    public bool CandLand(Vector2 direction) => zoneType == ZoneType.Helipad || MathF.Abs(Vector2.Dot(direction, Maths.DirectionOf(Transform.Angles.Z))) > Along;
}
