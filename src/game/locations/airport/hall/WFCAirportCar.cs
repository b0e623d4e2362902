namespace Wrenfold.Custom.Airport;

/// <summary>The small car between the waiting room and the apron.</summary>
public sealed class WFCAirportCar : GateCar
{
    const float DriveTime = 3;

    public RComponent rGateInsideAnim = new();
    public WFEClickObjectAnimation? doorInsideAnim;
    public WFSocket? driverSeat;

    /// <summary>In the gate and behind it, on the way out and on the way in.</summary>
    public Vector3 goOutsidePos, outsidePos, goInsidePos, insidePos;
    public RComponent rArrowToDisable1 = new(), rArrowToDisable2 = new(), rArrowToDisable3 = new();

    /// <summary>The next drive leads out.</summary>
    public bool goOutside = true;

    private protected override bool IsOutside { get => !goOutside; set => goOutside = !value; }

    private protected override Trip Next => goOutside ? new(goOutsidePos, outsidePos, outsidePos, DriveTime, 0) : new(goInsidePos, insidePos, insidePos, DriveTime, 0);

    private protected override IEnumerable<WFClickableObject?> Arrows =>
        [rArrowToDisable1.GetTarget<WFClickableObject>(), rArrowToDisable2.GetTarget<WFClickableObject>(), rArrowToDisable3.GetTarget<WFClickableObject>()];

    protected override void Started() => Begin(driverSeat, doorInsideAnim, rGateInsideAnim.GetTarget<WFEClickObjectAnimation>(), null);
}
