/*
 * Touching the car fixes which obstacle counts for that drag, and each hold then checks whether
 * the car is within one of two stretches of the road. Each stretch stands for one wheel, and
 * SelectObsticle passes that wheel on to the damage for the obstacle. Holds repeat while the car
 * stays there, so the damage to battery, oil and wheel is guarded by the state it changes.
 */
namespace Wrenfold.Custom;

/// <summary>What a hole, nails or a puddle do to a car that a finger drives over them.</summary>
public sealed class WFCGarageObsticleDetection : WFBehaviour
{
    public enum Obsticle { potHole, nails, mud, nothing }

    public enum Tire { front, back }

    public RObject potHole = new(), nails = new(), mud = new();
    public WFCGarageOilFunellSocket? oil;
    public WFCGarageCharged? charger;
    public WFCGarageScrech? screch;
    public WFSocket? FrontWheelSocket, BackWheelSocket;

    WFCGarageCarRepairTool? repairManager;
    Obsticle obsticle;

    protected override void Started()
    {
        repairManager = Object.First<WFCGarageCarRepairTool>();
        Touches.Hear(this, Object.First<WFClickableObject>(), down: Look, hold: Drive);
    }

    /// <summary>
    /// If several are active, mud wins over nails and nails over the hole. An obstacle that appears
    /// during a drag is not seen until the next touch.
    /// </summary>
    void Look(object sender, Vector2 finger) =>
        obsticle = mud.Target is { Active: true } ? Obsticle.mud
            : nails.Target is { Active: true } ? Obsticle.nails
            : potHole.Target is { Active: true } ? Obsticle.potHole
            : Obsticle.nothing;

    void Drive(object sender, Vector2 finger)
    {
        if (obsticle == Obsticle.nothing || WorldPositionY is not (> 0.7f and < 1.5f)) return;
        var isMirrored = Transform.LocalScale.X == -1;
        // A car with an X scale of -1 has its wheels swapped: at X 68 it is the front wheel that
        // is hit, otherwise the back one.
        if (WorldPositionX is > 67.75f and < 69.6f) SelectObsticle(isMirrored ? Tire.front : Tire.back);
        if (WorldPositionX is > 71.6f and < 73.3f) SelectObsticle(isMirrored ? Tire.back : Tire.front);
    }

    public void SelectObsticle(Tire tire)
    {
        switch (obsticle)
        {
            case Obsticle.potHole:
                HoleBreake(tire);
                break;
            case Obsticle.nails:
                NailsBrake(tire);
                break;
            case Obsticle.mud:
                repairManager.Live()?.MakeMudy();
                break;
        }
    }

    public void HoleBreake(Tire tire)
    {
        if (charger.Live() is { charged: true } battery)
        {
            // The charge is cleared before the blinkers start, so later holds over the same hole
            // skip this block.
            battery.charged = false;
            repairManager.Live()?.StartBlinkers();
        }
        if (screch.Live() is { IsSeen: false } paint)
        {
            paint.scrached = true;
            repairManager.Live()?.MakeScratch();
        }
        Flatten(tire);
    }

    public void NailsBrake(Tire tire)
    {
        if (oil.Live() is { oil: true } tank)
        {
            tank.oil = false;
            repairManager.Live()?.StartSmokeParticle();
        }
        Flatten(tire);
    }

    void Flatten(Tire tire)
    {
        var socket = tire == Tire.front ? FrontWheelSocket : BackWheelSocket;
        // An empty socket or a wheel that is already flat is left alone.
        if (socket.Live()?.FirstChild.Live()?.Object.First<WFCGarageCarWheel>() is { isDeflated: false } wheel) wheel.Deflate();
    }
}
