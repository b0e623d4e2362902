namespace Wrenfold.Custom;

/// <summary>What passes the lights of a strength tester: they go on when it rises and off when it falls.</summary>
public abstract class WFCFrimble1HammerGameIndicator : Behaviour
{
    public bool isMovingUp;
}
