namespace Wrenfold.Custom.Airport;

/// <summary>The car that pulls luggage from the security check to the apron and back.</summary>
public sealed class WFCAirportLuggageCar : GateCar
{
    const float DriveTime = 1.5f;

    public RComponent rGateDoorAnim = new();
    public SoundClip? driveSound;
    public WFEClickObjectAnimation? carDoorAnim;
    public WFSocket? carSeat;

    /// <summary>Inside: where it parks, and its gate.</summary>
    public Vector3 securityAPos, securityBPos;

    /// <summary>Outside: the gate, and where it parks.</summary>
    public Vector3 runwayAPos, runwayBPos;
    public RComponent rArrowToDisable2 = new(), rArrowToDisable3 = new();
    public bool isOutside;

    private protected override bool IsOutside { get => isOutside; set => isOutside = value; }

    private protected override Trip Next =>
        isOutside ? new(runwayAPos, securityBPos, securityAPos, DriveTime, DriveTime) : new(securityBPos, runwayAPos, runwayBPos, DriveTime, DriveTime);

    private protected override IEnumerable<WFClickableObject?> Arrows => [rArrowToDisable2.GetTarget<WFClickableObject>(), rArrowToDisable3.GetTarget<WFClickableObject>()];

    protected override void Started() => Begin(carSeat, carDoorAnim, rGateDoorAnim.GetTarget<WFEClickObjectAnimation>(), driveSound, joined: true);
}
