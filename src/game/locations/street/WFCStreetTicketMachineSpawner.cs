namespace Wrenfold.Custom.Street;

/// <summary>The slot: hands out one ticket with the next number, and nothing more until the button is pressed again.</summary>
public sealed class WFCStreetTicketMachineSpawner : WFBehaviour
{
    const int Highest = 999;

    public WFEObjectAnimation? statesAnim, buttonAnim;

    /// <summary>Tells the number of the next ticket.</summary>
    public WorldText? display;

    /// <summary>What is out, the oldest first: that goes back when the machine is empty.</summary>
    public List<int> poolChildren = [];

    readonly WorkLock closed;
    [Stored] bool isOpen;
    int index = 1;

    public WFCStreetTicketMachineSpawner() => closed = new(this);

    public bool IsOpen => isOpen;

    protected override void Started()
    {
        var spawner = Object.First<WFClickSpawner>()!;
        _ = new OldestBack(this, spawner, poolChildren);
        HandOut.Of(this, spawner)!.OnOut(Print);
        SetOpen(isOpen);
    }

    public void Open() => SetOpen(true);

    void Print(WFDraggableObject ticket)
    {
        ticket.Object.FirstBelow<WorldText>()!.Text = $"{index}";
        index = index == Highest ? 0 : index + 1;
        statesAnim.Live()?.ResetAnimation(true);
        buttonAnim.Live()?.ResetAnimation(true);
        SetOpen(false);
    }

    void SetOpen(bool open)
    {
        isOpen = open;
        display.Live()?.Text = $"{index:00}";
        closed.Release();
        if (!open) closed.Take(Object.First<WFClickableObject>());
    }
}
