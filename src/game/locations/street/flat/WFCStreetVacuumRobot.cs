namespace Wrenfold.Custom.Street;

/// <summary>Drives to what has fallen down, takes it away, and drives back. A tap sends it out at once.</summary>
public sealed class WFCStreetVacuumRobot : WFBehaviour
{
    public SceneObject? theVacuumRobot;
    public WFClickableObject? button;

    /// <summary>Units a second.</summary>
    public float speed = 2;
    public SoundClip? workingSound;

    OwnedSound? motor;
    float startXPos;
    WFCStreetVacuumRobotCollider? floor;
    WFDraggableObject? target;
    bool isOut;

    protected override void Started()
    {
        if (theVacuumRobot.Live() is not { } robot) return;
        startXPos = robot.Transform.Position.X;
        floor = Object.FirstBelow<WFCStreetVacuumRobotCollider>();
        motor = new(this, workingSound, loop: true);
        Taps.Hear(this, button, Press);
        SaveCare.Of(this).Settle(() =>
        {
            Glide.Stop(this);
            Rest();
            robot.Transform.Position = robot.Transform.Position with { X = startXPos };
        });
    }

    /// <summary>With nothing to fetch it drives along its floor.</summary>
    void Press()
    {
        if (isOut) return;
        if (floor.Live()?.draggableOnCollider is { } last) GoHere(last.WorldPositionX);
        if (!isOut && floor.Live() is { } area) SetOut(area.FarEnd);
    }

    void SetOut(float x)
    {
        isOut = true;
        motor!.Set(true);
        Drive(x, FinishedGoingHere);
    }

    void Rest()
    {
        isOut = false;
        motor!.Stop();
    }

    /// <summary>Only for what still lies there and can be had again. What is back in its own place is in order.</summary>
    public void GoHere(float xPos)
    {
        if (floor.Live()?.draggableOnCollider is not { canBeDestroyed: true, IsWhereItBegan: false } thing || !floor!.LiesHere(thing)) return;
        // Something else may land while it drives.
        target = thing;
        SetOut(xPos);
    }

    public void FinishedGoingHere()
    {
        if (target.Live() is { canBeDestroyed: true } thing && floor!.LiesHere(thing)) thing.DestroyMe();
        target = null;
        Drive(startXPos, Rest);
    }

    void Drive(float x, Action then)
    {
        if (theVacuumRobot.Live() is { } robot) Glide.Place(this, robot, robot.Transform.Position.Flat() with { X = x }, speed: speed, ease: Ease.OutSine, then: then);
    }
}
