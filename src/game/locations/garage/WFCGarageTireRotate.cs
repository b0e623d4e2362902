namespace Wrenfold.Custom;

/// <summary>Turns the place of a wheel, and the wheel with it, while a finger drives the car. A flat one only slides.</summary>
public sealed class WFCGarageTireRotate : WFBehaviour
{
    public SceneObject? car;

    /// <summary>Degrees for a unit.</summary>
    [Unsaved] public float speed = 20;

    WFSocket? socket;
    WFCGarageCarWheel? wheel;
    Vector2 prevPos;

    protected override void Started()
    {
        socket = Object.First<WFSocket>();
        if (car.Live() == null) car = Object.FirstAbove<WFCGarageCarTire>()?.Object;
        Touches.Hear(this, car.Live()?.First<WFClickableObject>(), down: Take, hold: Turn, up: Release);
        Sockets.Hear(this, socket, Mount);
    }

    /// <summary>The car has rolled since, and its hub stands anyhow.</summary>
    void Mount(object sender, WFDraggableObject thing)
    {
        wheel = thing.Object.First<WFCGarageCarWheel>();
        LayFlat();
    }

    void Take(object sender, Vector2 finger) => wheel = socket.Live()?.FirstChild.Live()?.Object.First<WFCGarageCarWheel>();

    void Release(object sender, Vector2 finger)
    {
        LayFlat();
        wheel = null;
    }

    /// <summary>A flat wheel lies on its flat side.</summary>
    bool LayFlat()
    {
        if (wheel.Live() is not { isDeflated: true }) return false;
        LocalRotation = 0;
        return true;
    }

    void Turn(object sender, Vector2 finger)
    {
        var place = car!.Transform.Position.Flat();
        if (!LayFlat() && wheel.Live() != null && place.X != prevPos.X) LocalRotation -= speed * MathF.Abs(prevPos.X - finger.X);
        prevPos = place;
    }
}
