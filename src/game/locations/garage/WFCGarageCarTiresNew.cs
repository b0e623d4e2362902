namespace Wrenfold.Custom;

/// <summary>Knows whether both wheels of a car are on, and tells the lift.</summary>
public sealed class WFCGarageCarTiresNew : WFBehaviour
{
    public WFSocket? tireSocketFront, tireSocketBack;

    /// <summary>How many are on. Only told: the places themselves know it.</summary>
    public int tireCounter;

    public event Action? tireRemovedEvent, tireReceivedEvent;

    public bool HasBoth => Count == 2;

    int Count => (tireSocketFront.Live()?.Count ?? 0) + (tireSocketBack.Live()?.Count ?? 0);

    protected override void Started()
    {
        foreach (var one in (ReadOnlySpan<WFSocket?>)[tireSocketFront, tireSocketBack]) Sockets.Hear(this, one, Take, Lose);
        tireCounter = Count;
    }

    void Take(object sender, WFDraggableObject tire)
    {
        tireCounter = Count;
        if (HasBoth) tireReceivedEvent?.Invoke();
    }

    void Lose(object sender, WFDraggableObject tire)
    {
        tireCounter = Count;
        tireRemovedEvent?.Invoke();
    }

    /// <summary>Blocked wheels stay on.</summary>
    public void SetTireBlock(bool value) => Object.First<WFCGarageCarTire>()?.OpenWheels(!value);
}
