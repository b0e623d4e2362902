namespace Wrenfold.Custom.Hotel;

/// <summary>A bed that opens out and folds up. Its places can be used while it is open, and it closes only when they are empty. Toys slide off.</summary>
public sealed class WFCRedbed : WFEBed
{
    public SoundClip? openSound, closeSound;

    /// <summary>With the states "Open" and "Close".</summary>
    public AnimatorComponent? Ranim;
    public bool open;

    readonly WorkLock touch;
    StateGate places = null!;
    WFPlacementCollider? top;

    public WFCRedbed() => touch = new(this);

    WFClickableObject? Click => Object.First<WFClickableObject>();

    protected override void Started()
    {
        top = Object.FirstOwn<WFPlacementCollider>(inactiveToo: true);
        places = new(this, open);
        foreach (var place in (ReadOnlySpan<WFSocket?>)[sleepSocket, .. sitSockets, pillowSocket]) places.WhenOpen(place.Live()?.Object.First<Collider>());
        base.Started();
        Touches.Hear(this, Click, up: HandleClick);
        Ranim.Live()?.Play(open ? "Open" : "Close", 1);
        if (!open) HideSockets();
    }

    void HandleClick(object sender, Vector2 position)
    {
        if (open && !Checksockets()) return;
        open = !open;
        ChangeBedState(open);
    }

    public void ChangeBedState(bool open)
    {
        if (!open && !Checksockets()) return;
        Ranim.Live()?.Play(open ? "Open" : "Close", 0);
        if (open) ShowSockets();
        else HideSockets();
        if ((open ? openSound : closeSound) is { } clip) WFSoundManager.Instance?.Play(clip);
    }

    /// <summary>Nothing lies, sits or rests on it.</summary>
    public bool Checksockets()
    {
        foreach (var place in (ReadOnlySpan<WFEMultipleSocketTarget?>)[target1, target2, pillowTarget1, pillowTarget2])
            if (place.Live() is { DraggablesList.Count: > 0 }) return false;
        foreach (var seat in sitSockets)
            if (seat.Live() is { Count: > 0 }) return false;
        return true;
    }

    public void ShowSockets()
    {
        top.Live()?.SetUsable(true);
        places.Set(true);
    }

    public void HideSockets()
    {
        top.Live()?.SetUsable(false);
        sleepSocket.Live()?.DiscardAll();
        foreach (var seat in sitSockets) seat.Live()?.DiscardAll();
        places.Set(false);
    }

    /// <summary>Whether a finger reaches an open bed with its places; for a closed one the other way round.</summary>
    public void SetColliderState(bool state)
    {
        if (open && state) ShowSockets();
        else HideSockets();
        touch.Release();
        if (open != state) touch.Take(Click);
    }
}
