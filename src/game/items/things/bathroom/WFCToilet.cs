namespace Wrenfold.Custom;

/// <summary>A toilet. While its lid is open, people sit on it, things fall into it and a brush dips in. Whoever stands up flushes.</summary>
public sealed class WFCToilet : WFBehaviour
{
    const string Flush = "flush";
    const float FrameTime = 0.1f, FlushTime = 0.6f;

    /// <summary>Shows the flush.</summary>
    public RComponent rbutton = new();

    /// <summary>The pictures of the lid, from open to closed.</summary>
    public RObject[] seat = [];

    /// <summary>Of the lid: up closes it, down opens it.</summary>
    public SoundClip? upSound, downSound;
    public SoundClip? flushSound;

    /// <summary>Heard now and then while somebody sits.</summary>
    public SoundClip? sound;
    public WFSocket? toiletSocket, sitSocket;
    public WFClickableObject? button, seatButton;

    /// <summary>In the world: how deep the brush dips in, and how far it comes up.</summary>
    public float minY, maxY;

    /// <summary>How far behind whoever sits the brush is.</summary>
    public int sortingOffset;
    public SpriteLayer sortingLayer;
    public bool isClosed;

    readonly OneRun lid;
    readonly WorkLock moving, occupied, shut;
    AnimatorComponent? anim;

    public WFCToilet()
    {
        lid = new(this);
        (moving, occupied, shut) = (new(this), new(this), new(this));
    }

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        for (var frame = 0; frame < 10 && !rbutton.IsAssigned(); frame++) yield return Wait.EndOfFrame;
        rbutton.GetTarget(out anim);
        if (toiletSocket.Live() is { } bowl) Sockets.Hear(this, bowl, before: HandleRecieve);
        else Log.Info("TOILET == no toilet socket", this);
        if (sitSocket.Live() is { } place)
        {
            Sockets.Hear(this, place, before: HandleSit, leave: HandleRemove);
            Sockets.HearGone(this, place, _ => PlayFlush());
            // What is let go over the seat is not told to have left.
            Sockets.HearOver(this, place, hold: HandleHold, exit: HandleExit, drop: HandleExit);
            // Who sat here in the evening sits here in the morning.
            if (place.FirstChild is { } sitting) HandleSit(place, sitting);
        }
        else Log.Info("TOILET == no toiletseat socket", this);
        if (seatButton.Live() is { } cover) Touches.Hear(this, cover, up: HandleSeatClick);
        else Log.Info("TOILET == no toilet button", this);
        if (button.Live() is { } flush) Touches.Hear(this, flush, up: HandleClick);
        else Log.Info("TOILET == no toilet flush button", this);
        SetSeat(!isClosed);
    }

    void HandleSeatClick(object sender, Vector2 position)
    {
        SetSeat(isClosed);
        isClosed = !isClosed;
    }

    void SetSeat(bool open)
    {
        moving.Take(seatButton.Live()?.EventCollider);
        lid.Start(YSetSeat(open));
    }

    Steps YSetSeat(bool open)
    {
        Play(open ? downSound : upSound);
        if (open) ShowSunk(true);
        for (var step = 0; step < seat.Length; step++)
        {
            yield return FrameTime;
            ShowLid(open ? seat.Length - 1 - step : step);
        }
        shut.Release();
        if (!open)
        {
            Close(sitSocket);
            yield return Wait.EndOfFrame;
            StandUp();
            Close(toiletSocket);
            ShowSunk(false);
        }
        yield return FrameTime;
        moving.Release();
    }

    void ShowLid(int shown)
    {
        for (var i = 0; i < seat.Length; i++)
            if (seat[i].Target is { } picture) picture.Active = i == shown;
    }

    /// <summary>No head looks out of a closed lid.</summary>
    void ShowSunk(bool shown)
    {
        foreach (var sunk in toiletSocket.Live()?.DraggablesList ?? []) sunk.Active = shown;
    }

    void Close(WFSocket? place)
    {
        foreach (var region in place.Live()?.Object.All<Collider>() ?? []) shut.Take(region);
    }

    void StandUp()
    {
        if (sitSocket.Live()?.FirstChild is not { } sitting) return;
        sitSocket!.Discard(sitting);
        sitting.Object.First<WFECharacterController>()?.ChangeToStanding();
    }

    void HandleSit(object sender, WFDraggableObject draggable)
    {
        foreach (var touched in seatButton.Live()?.Object.All<Collider>() ?? []) occupied.Take(touched);
        CallEvery(nameof(PlaySound), Chance.Int(3, 7), Chance.Int(3, 7));
    }

    void HandleRemove(object sender, WFDraggableObject draggable)
    {
        CancelCalls();
        occupied.Release();
    }

    void HandleRecieve(object sender, WFDraggableObject draggable) => draggable.UpdateSorting(sitSocket!.SortingOrder - 2, SpriteLayer.S_INTERACTIVE);

    void HandleHold(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (DippedBrush.Is(draggable)) DippedBrush.Hold(sitSocket!, draggable, minY, maxY, sortingOffset, sortingLayer);
    }

    void HandleExit(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (DippedBrush.Is(draggable)) DippedBrush.TakeOut(draggable);
    }

    void HandleClick(object sender, Vector2 position) => PlayFlush();

    void PlayFlush()
    {
        Play(flushSound);
        anim.Live()?.Play(Flush);
        CallLater(nameof(TakePaperAway), FlushTime);
    }

    /// <summary>What is never kept anyway goes with the water.</summary>
    void TakePaperAway()
    {
        foreach (var sunk in toiletSocket.Live()?.DraggablesList.ToArray() ?? []) sunk.Object.First<WFEDraggableAutoDestroy>()?.DestroyDraggable();
    }

    /// <summary>Nobody is heard here who waits in the tray.</summary>
    void PlaySound()
    {
        if (sitSocket.Live()?.FirstPresent != null) Play(sound);
    }

    void Play(SoundClip? clip) => WFSoundManager.Instance?.Play(clip, is3D: true, target: Transform);
}
