namespace Wrenfold.Custom;

/// <summary>The fuel of a car, and the socket for the nozzle of a pump.</summary>
public sealed class WFCGarageGasFillUp : WFBehaviour
{
    public const float Full = 100;

    const float Interval = 0.5f, Tilt = 25.5f;

    /// <summary>Where a held nozzle hangs, beside the socket.</summary>
    static readonly Vector2 beside = new(1.05f, 0);

    /// <summary>From 0 to 100.</summary>
    public float gasLvl = Full;
    public SceneObject? car;

    /// <summary>The lid. It opens for a nozzle.</summary>
    public WFEClickObjectAnimation? anim;

    readonly OneRun filling;

    public WFCGarageGasFillUp() => filling = new(this);

    protected override void Started()
    {
        car = car.Live() ?? Object.FirstAbove<WFCGarageCarTire>()?.Object;
        Sockets.HearOver(this, Object.First<WFSocket>(), enter: Enter, hold: Hold, exit: Exit);
    }

    void Enter(object sender, WFDraggableObject nozzle, Vector2 finger)
    {
        if (anim.Live() is { index: 0 } lid) lid.PlayAnimation(true);
        StartFill();
    }

    void Hold(object sender, WFDraggableObject nozzle, Vector2 finger) => (nozzle.LocalRotation, nozzle.WorldPosition) = (Tilt, WorldPosition + beside);

    void Exit(object sender, WFDraggableObject nozzle, Vector2 finger)
    {
        StopFill();
        nozzle.LocalRotation = 0;
    }

    /// <summary>One more stream runs into the tank, until it is full.</summary>
    public void StartFill() => filling.Start(Fill(), WhileRunning.Beside);

    public void StopFill() => filling.Stop();

    Steps Fill()
    {
        while (gasLvl < Full)
        {
            gasLvl++;
            yield return Interval;
        }
    }
}
