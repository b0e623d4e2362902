namespace Wrenfold.Custom.Street;

/// <summary>Drives to what has fallen down, takes it away, and drives back.</summary>
public sealed class WFCStreetVacuumRobot : WFBehaviour
{
    public SceneObject? theVacuumRobot;

    /// <summary>Units a second.</summary>
    public float speed = 2;
    public SoundClip? workingSound;

    OwnedSound? motor;
    float startXPos;
    WFCStreetVacuumRobotCollider? floor;
    WFDraggableObject? target;

    protected override void Started()
    {
        if (theVacuumRobot.Live() is not { } robot) return;
        startXPos = robot.Transform.Position.X;
        floor = Object.FirstBelow<WFCStreetVacuumRobotCollider>();
        motor = new(this, workingSound, loop: true);
        SaveCare.Of(this).Settle(() =>
        {
            Glide.Stop(this);
            motor.Stop();
            robot.Transform.Position = robot.Transform.Position with { X = startXPos };
        });
    }

    /// <summary>Only for what still lies there and can be had again.</summary>
    public void GoHere(float xPos)
    {
        if (floor.Live()?.draggableOnCollider is not { canBeDestroyed: true } thing || !floor!.LiesHere(thing)) return;
        // Something else may land while it drives.
        target = thing;
        motor!.Set(true);
        Drive(xPos, FinishedGoingHere);
    }

    public void FinishedGoingHere()
    {
        if (target.Live() is { canBeDestroyed: true } thing && floor!.LiesHere(thing)) thing.DestroyMe();
        target = null;
        Drive(startXPos, motor!.Stop);
    }

    void Drive(float x, Action then)
    {
        if (theVacuumRobot.Live() is { } robot) Glide.Place(this, robot, robot.Transform.Position.Flat() with { X = x }, speed: speed, ease: Ease.OutSine, then: then);
    }
}
