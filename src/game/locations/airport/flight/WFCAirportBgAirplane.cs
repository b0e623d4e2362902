namespace Wrenfold.Custom.Airport;

/// <summary>A small plane that comes and goes far behind the control room while that shows. What the tower asks for waits until it is out of the way.</summary>
public sealed class WFCAirportBgAirplane : WFBehaviour
{
    public WFCAirportControlRoomPlaneManager? bigPlane;

    /// <summary>Both ends of the low and of the high part of its way, up as well as down.</summary>
    public Vector2 landingPos, flyingPos, landingPos2, flyingPos2;
    public float minWait, maxWait;
    public float animationTime = 1, animationTime2 = 1;
    [Unsaved] public bool restrictFlight, isInFlight;
    public WFGeneralGameManager.RoomInformations[] allowedRooms = [];

    readonly OneRun flight;
    InRoom? room;

    public WFCAirportBgAirplane() => flight = new(this);

    protected override void Started() => room = new(this, name => Array.Exists(allowedRooms, row => row.RoomName == name), RoomChanged);

    void RoomChanged(bool shows)
    {
        if (restrictFlight) return;
        Park(landingPos);
        if (shows) flight.Start(Fly());
    }

    /// <summary>Out of the way, at once.</summary>
    public void Reset() => Park(landingPos2);

    public void Restart()
    {
        Reset();
        restrictFlight = false;
        if (room is { Shows: true }) flight.Start(Fly());
    }

    void Park(Vector2 place)
    {
        flight.Stop();
        EndFlight();
        Transform.LocalPosition = place.At(Transform.LocalPosition.Z);
    }

    void EndFlight()
    {
        isInFlight = false;
        for (var i = 0; i < 2; i++)
        {
            var look = Transform.Children[i].Object;
            look.First<WFCAirportSoundsManager>()?.Stop(0);
            look.Active = false;
        }
    }

    Steps Fly()
    {
        while (!restrictFlight)
        {
            yield return Chance.Float(minWait, maxWait);
            isInFlight = true;
            var takesOff = Chance.Float(0, 1) < 0.5f;
            Transform.LocalScale = new(takesOff ? 1 : -1, 1, 1);
            var look = Chance.Int(0, 2);
            Transform.Children[look].Object.Active = true;
            Transform.Children[look].Object.First<WFCAirportSoundsManager>()?.Play(0);
            if (takesOff)
            {
                yield return Wait.Inner(new PlaneWay(landingPos, flyingPos, new(0, 6), animationTime).Up(Transform));
                yield return Wait.Inner(new PlaneWay(landingPos2, flyingPos2, new(6, 18), animationTime2).Up(Transform));
            }
            else
            {
                yield return Wait.Inner(new PlaneWay(flyingPos2, landingPos2, new(-15, -8), animationTime2).Down(Transform));
                yield return Wait.Inner(new PlaneWay(flyingPos, landingPos, new(-8, 0), animationTime).Down(Transform));
            }
            EndFlight();
        }
        bigPlane.Live()?.TurnAround();
    }
}
