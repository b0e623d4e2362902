namespace Wrenfold.Custom.Airport;

/// <summary>Where a mask waits above the ceiling. It comes down with the mask, lets go of it, and goes up again when that is back.</summary>
public sealed class WFCAirportOxygenMask : WFResponse
{
    const float Time = 0.5f;

    public Transform? o2Set;

    /// <summary>Heights in its parent: above the ceiling, and below it.</summary>
    public float o2SetTopPos = 0.97f, o2SetBotPos = 0.254f;
    public WFCAirportOxygenMaskDoor? door;

    /// <summary>The one that belongs here, wherever it is.</summary>
    [Unsaved] internal WFCAirportOxygenDraggable? mask;

    readonly WorkLock stored;
    TwoPlaces? drop;

    public WFCAirportOxygenMask() => stored = new(this);

    internal bool IsOut => GetObject<WFSocket>() is { Count: 0 };

    protected override void Started()
    {
        var x = o2Set.Live()?.LocalPosition.X ?? 0;
        drop = new TwoPlaces(this, IsOut, Time, reached: Reached).Slide(o2Set, new(x, o2SetTopPos), new Vector2(x, o2SetBotPos));
        if (!IsOut) Store();
        SaveCare.Of(this).Settle(Finish);
    }

    public void ReleaseMask() => drop?.Open();

    protected override void OnReceivedObject(object sender, WFDraggableObject draggable)
    {
        if (drop == null) return;
        Log.Info("start recover mask", this);
        Store();
        drop.Shut();
    }

    /// <summary>One movement leads to the next: all of them at once.</summary>
    void Finish()
    {
        mask.Live()?.Arrive();
        door.Live()?.Finish();
        drop?.Finish();
        door.Live()?.Finish();
        mask.Live()?.Hang();
    }

    void Reached(bool isDown)
    {
        if (isDown)
        {
            stored.Release();
            GetObject<WFSocket>()?.DiscardAll();
        }
        else door.Live()?.CloseDoor();
    }

    /// <summary>Nobody reaches through the ceiling.</summary>
    void Store()
    {
        if (!stored.Busy) stored.Take(GetObject<WFSocket>()?.FirstChild?.Physics.DraggableCollider);
    }
}
