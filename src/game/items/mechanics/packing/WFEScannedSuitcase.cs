namespace Wrenfold.Extensions;

/// <summary>
/// A suitcase. A tap opens it, and what is packed shows as one of its six pictures: each half holds two small things or a
/// large one. More taps take out what went in last, and the next one closes it.
/// </summary>
public sealed class WFEScannedSuitcase : Behaviour, IContainer
{
    const float Speck = 0.08f, TapPause = 0.3f, CarriedAway = 0.3f, Reach = 0.61f, Beside = 1.1f, Apart = 0.5f, Shake = 5, ShakingTime = 0.4f;

    /// <summary>One thing in the suitcase, and the picture that stands for it.</summary>
    [Record]
    public sealed class Module
    {
        public SceneObject? visual;
        public WFDraggableObject? draggable;

        /// <summary>1 for small, 2 for large.</summary>
        public int size;

        public Module() { }

        public Module(SceneObject visual, WFDraggableObject draggable, int size) => (this.visual, this.draggable, this.size) = (visual, draggable, size);

        public void Insert()
        {
            foreach (var part in draggable!.Object.AllBelow<WFBehaviour>()) part.StopAll();
            visual!.Active = true;
            draggable.LocalPosition = Vector2.Zero;
            draggable.Physics.SetTouchable(false);
            draggable.Scale = new(Speck);
        }

        public void Remove()
        {
            if (visual.Live() is { } picture) picture.Active = false;
            if (draggable.Live() is not { } item) return;
            item.Scale = Vector2.One;
            item.Physics.SetTouchable(true);
            if (item.HaveASocketParent()) item.CurrentSocketParent!.Discard(item);
            Log.Info($"dropped {item.Name} {item.Physics.DraggableCollider?.Enabled} {item.Physics.SupportCollider?.Enabled}");
            item.Object.First<ContentMachine>()?.Send("OnPointerUp");
        }
    }

    public SceneObject? topClosed, topOpen;
    public SoundClip? soundClose, soundOpen;

    /// <summary>What scanners and scales feel of it. It is off while a finger holds the suitcase.</summary>
    public Collider? triggerCollider;

    /// <summary>A press on it closes the suitcase.</summary>
    public WFClickableObject? lidClickable;

    /// <summary>The pictures of four small and two large things. Those that show are taken.</summary>
    public SceneObject[] smallContent = [], largeContent = [];

    /// <summary>What covers less than this is small.</summary>
    public float maxSmallSurface;
    public bool isOpen;

    /// <summary>It lies in the way of a machine that takes suitcases.</summary>
    public bool isStuck;

    /// <summary>A luggage check has let it pass.</summary>
    public bool isOk;
    public List<Module> modules = [];

    WFDraggableObject? draggable;
    WFSocket? socket;
    float lastTap;
    Vector2 pointerDownPosition;

    protected override void Created()
    {
        if (triggerCollider.Live() is { } trigger) trigger.Enabled = false;
        if (Object.First<WFDraggableObject>() is not { } suitcase || Object.FirstOwn<WFSocket>(inactiveToo: true) is not { } inside) return;
        (draggable, socket) = (suitcase, inside);
        Touches.Hear(this, suitcase, down: PickedUp, drag: Dragged);
        Things.Hear(this, suitcase, come: PutAway, gone: LeavePlay);
        suitcase.OnTapped += Tapped;
        suitcase.OnGroundDroped += Landed;
        suitcase.OnGroundPlaced += Placed;
        AtEnd(() =>
        {
            suitcase.OnTapped -= Tapped;
            suitcase.OnGroundDroped -= Landed;
            suitcase.OnGroundPlaced -= Placed;
        });
        Touches.Hear(this, lidClickable, down: LidPressed);
        inside.draggableIgnoreInterogations += IsRefused;
        Sockets.Hear(this, inside, Pack, TakenOut);
        AtEnd(() => inside.draggableIgnoreInterogations -= IsRefused);
        if (inside.Object.First<SortGroup>() is { } group) group.SortingLayer = SortingLayer.Default;
    }

    protected override void Started() => SaveCare.Of(this).Settle(() => Glide.Finish(this)).Refresh(CloseAfterLoad);

    public void Open() => Show(true, soundOpen);

    public void Close() => Show(false, soundClose);

    void Show(bool open, SoundClip? sound)
    {
        OneShown.Either(!open, topClosed, topOpen);
        WFSoundManager.Instance?.Play(sound, 1, is3D: true, target: Transform);
        isOpen = open;
    }

    void CloseIfOpen()
    {
        if (isOpen) Close();
    }

    /// <summary>It is found closed. The inside has to be seen once, so that the socket finds what lies in it.</summary>
    void CloseAfterLoad(bool isNew)
    {
        if (!isNew || socket.Live()?.Object.Parent is not { } inside || modules.Count == 0 && !isOpen) return;
        inside.Active = true;
        Run(YClose(inside));
    }

    Steps YClose(SceneObject inside)
    {
        yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        inside.Active = false;
        if (topClosed.Live() is { } closed) closed.Active = true;
        isOpen = false;
    }

    int GetSize(WFDraggableObject? item)
    {
        if (item.Live() == null) return 0;
        var bounds = WFUtilities.CalculateBoundsFromRenderers(item!.Object);
        return bounds.width * bounds.height < maxSmallSurface ? 1 : 2;
    }

    SceneObject? GetVisual(int size)
    {
        for (var half = 0; half < 2; half++)
        {
            var (one, other, large) = (smallContent[half * 2], smallContent[half * 2 + 1], largeContent[half]);
            if (large.Active) continue;
            if (size == 1 && !one.Active) return one;
            if (size == 1 && !other.Active) return other;
            if (size == 2 && !one.Active && !other.Active) return large;
        }
        return null;
    }

    bool IsRefused(WFDraggableObject item, Vector2 position) => !isOpen || GetVisual(GetSize(item)) == null || Packing.IsRefused(item);

    void Pack(object sender, WFDraggableObject item)
    {
        if (modules.Exists(module => module.draggable == item)) return;
        var size = GetSize(item);
        if (GetVisual(size) is not { } visual)
        {
            WFCDebugLogDisplayer.OwnPrinter("visual is null");
            ((WFSocket)sender).Discard(item);
            return;
        }
        var module = new Module(visual, item, size);
        modules.Add(module);
        module.Insert();
    }

    /// <summary>Down to where the suitcase stands.</summary>
    void TakenOut(object sender, WFDraggableObject item)
    {
        if (item.Live() == null) return;
        // Somebody else may have taken it, and then no picture stands for it any more.
        if (modules.Find(module => module.draggable == item) is { } left)
        {
            modules.Remove(left);
            if (left.visual.Live() is { } picture) picture.Active = false;
            item.Physics.SetTouchable(true);
        }
        item.IgnoreHeightInterval(draggable!.LocalPositionY + Reach, draggable.LocalPositionY - Reach, draggable);
    }

    void Tapped(object sender, Vector2 position)
    {
        if (draggable!.HaveASocketParent())
        {
            if (isOpen) Close();
            else Rattle();
            return;
        }
        if (Clock.Now - lastTap < TapPause) return;
        lastTap = Clock.Now;
        if (!isOpen)
        {
            if (draggable.LocalRotation == 0) Open();
        }
        else if (modules is [.., var last])
        {
            modules.RemoveAt(modules.Count - 1);
            LayBeside(last.draggable);
            last.Remove();
        }
        else Close();
    }

    /// <summary>On a belt or in a hold there is no room to open it.</summary>
    void Rattle()
    {
        Glide.Finish(this);
        if (topClosed.Live() is { } closed) Tweens.ShakeAngles(closed, new() { Z = Shake, Time = ShakingTime, Owner = this });
        WFSoundManager.Instance?.Play(soundClose, 1, is3D: true, target: Transform);
    }

    /// <summary>Towards the middle of the view, one next to the other: before the suitcase it would catch the next tap.</summary>
    void LayBeside(WFDraggableObject? item)
    {
        if (item.Live() is not { } thing || WFCameraBounds.Instance is not { } view) return;
        var side = draggable!.WorldPositionX > view.WorldPositionX ? -1 : 1;
        thing.WorldPositionX = draggable.WorldPositionX + side * (Beside + Apart * modules.Count);
    }

    void PickedUp(object sender, Vector2 position)
    {
        draggable!.LocalRotation = 0;
        pointerDownPosition = position;
        SetTrigger(false);
    }

    void Dragged(object sender, Vector2 position)
    {
        if (Vector2.Distance(position, pointerDownPosition) >= CarriedAway) CloseIfOpen();
    }

    void PutAway(object sender, WFSocket into) => CloseIfOpen();

    void LidPressed(object sender, Vector2 position) => CloseIfOpen();

    void Landed(object sender, Contact contact) => SetTrigger(true);

    void Placed(object sender, Collider surface) => SetTrigger(true);

    void LeavePlay(object sender) => StopAll();

    void SetTrigger(bool on)
    {
        if (triggerCollider.Live() is { } trigger) trigger.Enabled = on;
    }

    protected override void TriggerBegan(Collider other)
    {
        if (IsMachine(other)) isStuck = true;
    }

    protected override void TriggerEnded(Collider other)
    {
        if (IsMachine(other)) isStuck = false;
    }

    static bool IsMachine(Collider other) =>
        other.Name.Contains("trigger", StringComparison.OrdinalIgnoreCase) && other.Name.Contains("suitcase", StringComparison.OrdinalIgnoreCase);
}
