namespace Wrenfold.Extensions;

/// <summary>
/// A box to wrap a present in. A tap opens and closes it. What is dropped into it while it is open shrinks, and the lid closes
/// over it; when the box opens again, out it jumps.
/// </summary>
public sealed class WFEMallGiftBox : WFBehaviour, IContainer
{
    const float TapPause = 1, Haste = 6, Rise = 1.5f, Speck = 0.1f, Jump = 12, FlightTime = 0.2f;

    /// <summary>Orders of the socket: behind the front of the box, and before its lid.</summary>
    const int Inside = 5, OnLid = 15;

    public WFSocket? socket;

    /// <summary>The lid, from closed to open.</summary>
    public WFEClickObjectAnimation? anim;

    /// <summary>A press on it does what a tap on the box does.</summary>
    public WFClickableObject? click;
    public SoundClip? putSound, getSound;

    /// <summary>Shows when something comes out.</summary>
    public WFEInstantiateParticleSystem? part;

    /// <summary>Something is on its way in or out.</summary>
    [Unsaved] public bool isAnim;

    /// <summary>What lies in it, unlike what was put onto its closed lid.</summary>
    [Stored] List<WFDraggableObject> wrapped = [];

    readonly WorkLock taps, hidden;
    WFDraggableObject? draggable;
    Routine? way;
    Action? arrive;

    public WFEMallGiftBox() => (taps, hidden) = (new(this), new(this));

    bool IsOpen => anim.Live() is { objects: [.., var last] } && last.Live() is { Active: true };

    protected override void Started()
    {
        if (Fill(out draggable))
        {
            Things.Hear(this, draggable, gone: HandleDestroy);
            draggable.OnTapped += HandleClick;
            AtEnd(() => draggable.OnTapped -= HandleClick);
        }
        Touches.Hear(this, click, down: HandleClick);
        FrameEnds.Hear(this, anim, last: HandleEnd);
        if (socket.Live() is { } place)
        {
            Sockets.Hear(this, place, HandleRecieve, HandleRemoved);
            SocketFilter.Refuse(this, place, Packing.IsRefused);
        }
        SaveCare.Of(this).Settle(Finish).Settle(GiveOut).Settle(Close);
        Close();
        Wrap();
    }

    // Whatever is hidden shows at its full size afterwards.
    protected override void SwitchedOn() => Wrap();

    protected override void SwitchedOff() => Finish();

    /// <summary>The lid lies on the box, whatever it did before.</summary>
    void Close()
    {
        if (anim.Live() is not { } lid) return;
        lid.StopAnimation(false);
        (lid.index, lid.inverse) = (0, false);
        lid.LoadedStaticData();
    }

    /// <summary>Small and out of reach, however it came there.</summary>
    void Wrap()
    {
        hidden.Release();
        foreach (var item in wrapped)
        {
            if (item.Live() == null) continue;
            hidden.Take(item.Physics.DraggableCollider);
            item.LocalPosition = Vector2.Zero;
            // With all that stands in it: the flowers of a jar would look out of the box.
            item.Scale = new(Speck);
            if (item.Sprites is { } looks) looks.Scale = new(Speck);
        }
    }

    /// <summary>Under a lid that was on its way up, a present lies before the box on the next morning.</summary>
    void GiveOut()
    {
        if (anim.Live() is not { isPlaying: true, inverse: false } || socket.Live()?.FirstChild is not { } item || !wrapped.Contains(item)) return;
        socket!.Remove(item);
        LetFall(item);
        item.WorldPositionY += draggable!.Physics.SupportBottom - item.Physics.SupportBottom;
        item.SettleDown();
    }

    void HandleClick(object sender, Vector2 position)
    {
        if (isAnim || taps.Busy) return;
        PauseTaps();
        if (!IsHeldInTray) anim.Live()?.PlayAnimation(true);
    }

    bool IsHeldInTray => draggable.Live()?.CurrentSocketParent?.Object.FirstAbove<WFECharacterController>() is { } holder && holder.IsInMenu();

    void PauseTaps()
    {
        if (anim.Live() is { objects: [var closed, .., var open] }) taps.For(TapPause, closed.Live()?.First<BoxCollider>(), open.Live()?.First<BoxCollider>());
    }

    void HandleRecieve(object sender, WFDraggableObject item)
    {
        draggable!.canBeDestroyed = item.canBeDestroyed;
        socket!.SortingOrder = IsOpen ? Inside : OnLid;
        if (IsOpen && socket.Object.IsShown) Begin(YPutInBag(item), () => Keep(item));
    }

    /// <summary>Lays a thing into the closed box.</summary>
    public void Pack(WFDraggableObject item)
    {
        if (socket.Live() is not { } inside || item.ContainsSocketTag(inside.socketTag) is not { } tag || !inside.Receive(item, tag, false, null, true)) return;
        wrapped.Add(item);
        Wrap();
    }

    void HandleRemoved(object sender, WFDraggableObject item)
    {
        draggable!.canBeDestroyed = CanDestroy();
        if (!wrapped.Remove(item)) return;
        Wrap();
        // A hat measures itself as soon as it is free, and that was as a speck.
        if (item.Live()?.Object.Has<WFFitColliders>() == true) item.Physics.FitAll();
    }

    void HandleEnd(object sender)
    {
        if (IsOpen && socket.Live() is { Object.IsShown: true, FirstChild: { } item }) Begin(YGetFromBag(item), () => LetFall(item));
    }

    /// <param name="end">What is true afterwards, also when the way there is cut short.</param>
    void Begin(Steps steps, Action end)
    {
        Finish();
        isAnim = true;
        arrive = end;
        way = Run(steps);
    }

    void Finish()
    {
        if (!isAnim) return;
        isAnim = false;
        way?.Stop();
        arrive?.Invoke();
    }

    /// <summary>Up over the box, and down into it.</summary>
    Steps YPutInBag(WFDraggableObject item)
    {
        WFSoundManager.Instance?.Play(putSound, is3D: true, target: Transform);
        hidden.Take(item.Physics.DraggableCollider);
        item.SortingOrder = socket!.SortingOrder + 1;
        var from = item.WorldPosition;
        for (var share = 0f; share < 2;)
        {
            yield return Wait.Frame;
            if (!socket.DraggablesList.Contains(item)) break;
            share = MathF.Min(share < 1 ? 1 : 2, share + Haste * Clock.FrameTime);
            var above = socket.WorldPosition + new Vector2(0, Rise);
            item.WorldPosition = share <= 1 ? Vector2.Lerp(from, above, share) : Vector2.Lerp(above, socket.WorldPosition, share - 1);
            if (share > 1) item.Scale = new(1 - 0.45f * (share - 1));
        }
        Finish();
    }

    void Keep(WFDraggableObject item)
    {
        if (socket.Live()?.DraggablesList.Contains(item) == true) wrapped.Add(item);
        Wrap();
        PauseTaps();
        anim.Live()?.PlayAnimation(true);
    }

    Steps YGetFromBag(WFDraggableObject item)
    {
        Log.Info("drop from bag", this);
        WFSoundManager.Instance?.Play(getSound, is3D: true, target: Transform);
        part.Live()?.Play();
        socket!.Remove(item);
        hidden.Take(item.Physics.DraggableCollider);
        item.SortingOrder = draggable!.SortingOrder + 1;
        item.Physics.Kinematic = false;
        // Heavy or light, it jumps equally high.
        item.Physics.AddForce(new(0, Jump * item.Physics.Body.Mass), ForceMode.Kick);
        yield return FlightTime;
        Finish();
    }

    void LetFall(WFDraggableObject item)
    {
        Wrap();
        if (item.Live() != null)
        {
            item.BeginDrop();
            // A tall one would land at the wall, half behind the box, and from a hand behind whoever sits there.
            var holder = draggable!.CurrentSocketParent?.Object.FirstAbove<Creature>()?.DraggableObject;
            item.ExpectedHeight = WFDraggableObject.FootOf(holder ?? draggable) ?? draggable.Physics.SupportBottom;
            item.IgnoreHeightInterval(item.Physics.SupportBottom, item.ExpectedHeight, draggable);
        }
        socket.Live()?.SetCollider(true);
    }

    bool CanDestroy() => socket.Live() is not { } place || place.DraggablesList.TrueForAll(static held => held.Live() is not { canBeDestroyed: false });

    /// <summary>What is in it leaves play together with it.</summary>
    void HandleDestroy(object sender)
    {
        Finish();
        taps.Release();
        Close();
        if (socket.Live() is not { } place) return;
        foreach (var item in place.Object.AllBelow<WFDraggableObject>()) item.DestroyMe();
    }
}
