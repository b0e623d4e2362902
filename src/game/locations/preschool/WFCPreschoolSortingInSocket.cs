namespace Wrenfold.Custom;

/// <summary>A tray on which what reaches higher lies in front, and dishes lie below everything.</summary>
public sealed class WFCPreschoolSortingInSocket : WFBehaviour
{
    const float OrdersPerUnit = 100;

    static readonly NameWords dishes = new(["dish"], ignoreCase: true);

    readonly OneRun sorting;
    WFSocket? socket;

    public WFCPreschoolSortingInSocket() => sorting = new(this);

    protected override void Started()
    {
        if (!Fill(out socket)) return;
        Sockets.Hear(this, socket, SortSoon, SortSoon);
        sorting.Start(Sort());
    }

    void SortSoon(object sender, WFDraggableObject thing) => sorting.Start(Sort());

    /// <summary>After the socket has given them its own order.</summary>
    Steps Sort()
    {
        yield return Wait.EndOfFrame;
        foreach (var thing in socket!.DraggablesList)
            if (thing.Live() != null) thing.SortingOrder = dishes.FindIn(thing.Name) ? 0 : (int)(thing.WorldPositionY * OrdersPerUnit);
    }
}
