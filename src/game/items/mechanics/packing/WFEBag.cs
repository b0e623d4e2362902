namespace Wrenfold.Extensions;

/// <summary>
/// A bag. What is dropped into it flies in, shrinks until it fits and looks out at the top. When it is full, it spits out
/// what comes next.
/// </summary>
public sealed class WFEBag : WFBehaviour, IContainer
{
    const float FallsIn = 0.5f, DipSpeed = 6.1f, Dip = 0.2f;

    /// <summary>How high above the socket the middle of what it holds lies.</summary>
    public float socketOffset;
    public SoundClip? fullSound, recieveSound;

    /// <summary>How many things it holds.</summary>
    public int itemNum;

    /// <summary>The room inside; 0 = as large as the socket.</summary>
    public float width, height;

    /// <summary>How much of each step of a thing's way in is done in a second.</summary>
    public float speed = 7.7f;

    readonly Dictionary<WFDraggableObject, Routine?> placing = [];
    readonly WorkLock closed;
    WFSocket? _socket;
    WFDraggableObject? draggable;
    OwnedSound? aud, aud2;
    WorldText? rtext;

    public WFEBag() => closed = new(this);

    public WFSocket? socket => _socket.Live() ?? (_socket = Object.FirstOwn<WFSocket>(inactiveToo: true));

    /// <summary>What comes there is meant for its wearer, so it is packed before.</summary>
    bool IsOnABack => draggable.Live()?.CurrentSocketParent is { } place && place.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharAccessory);

    protected override void Created()
    {
        if (socket is { } inside) SocketFilter.Refuse(this, inside, thing => thing.HasMovedOn && IsOnABack || Packing.IsRefused(thing));
    }

    protected override void Started()
    {
        aud = new(this, fullSound);
        aud2 = new(this, recieveSound);
        if (!Fill(out draggable) || socket is not { } inside) return;
        Things.Hear(this, draggable, gone: ThrowAwayContents);
        inside.LocalPosition = Vector2.Zero;
        if (inside.Collider is BoxCollider box)
        {
            if (width <= 0) width = box.Size.X;
            if (height <= 0) height = box.Size.Y;
        }
        Sockets.Hear(this, inside, Receive, LetGo);
        SaveCare.Of(this).Refresh(Setup, 0.3f);
    }

    protected override void Removed()
    {
        foreach (var way in placing.Values) way?.Stop();
    }

    /// <summary>What lay in it overnight takes its place again, at once and in silence.</summary>
    void Setup(bool isNew)
    {
        if (Device.Facts.IsDebugBuild) rtext = rtext.Live() ?? MakeLabel();
        SetNum();
        // Closed while something flew in, it was saved as one that stays.
        UpdateDestroyable();
        if (!isNew) return;
        foreach (var item in socket!.DraggablesList.ToArray()) Place(item, atOnce: true);
    }

    void Receive(object sender, WFDraggableObject item)
    {
        WFCDebugLogDisplayer.OwnPrinter($"recieve s={sender} {item.Name} {width} {height}");
        if (socket!.Count > itemNum) closed.Until(WFGameManager.Instance!.Run(YSpitOut(item)), socket.Collider);
        else Place(item, atOnce: false);
    }

    void Place(WFDraggableObject item, bool atOnce)
    {
        StopPlacing(item);
        // On the game manager, since whoever carries the bag may go to the tray meanwhile.
        placing[item] = WFGameManager.Instance!.Run(YPlace(item, atOnce));
    }

    void StopPlacing(WFDraggableObject item)
    {
        if (placing.Remove(item, out var way)) way?.Stop();
    }

    Steps YPlace(WFDraggableObject item, bool atOnce)
    {
        SetNum();
        if (!atOnce) yield return 0.1f;
        if (item.Live() == null || this.Live() == null || item.Sprites is not { } pictures) yield break;
        pictures.Scale = item.Scale = Vector2.One;
        pictures.LocalRotation = item.LocalRotation = 0;
        SetStackable(item, false);
        draggable!.canBeDestroyed = false;
        foreach (var body in InnerBodies(item)) (body.Kind, body.Simulated) = (BodyKind.Kinematic, false);
        if (!atOnce) aud2!.Play();

        var rate = atOnce ? float.PositiveInfinity : speed;
        var from = item.WorldPosition;
        yield return Wait.Inner(Blend(item, rate, share => item.WorldPosition = Vector2.Lerp(from, socket!.WorldPosition + new Vector2(0, FallsIn), share)));
        if (item.Live() == null) yield break;

        var measured = WFUtilities.CalculateBoundsFromRenderers(item.Object, item.Physics.customBounds);
        WFCDebugLogDisplayer.OwnPrinter($"name={item.Name} x1={measured.width} y1={measured.height} w={width} h={height}");
        var (scale, turns) = Fit(measured.width, measured.height);
        var turn = pictures.LocalRotation + 90;
        if (NotedOn(item) is { } note)
        {
            var angle = (int)MathF.Abs(note.floats);
            var fixedScale = (MathF.Abs(note.floats) - angle) * 10;
            if (fixedScale >= 0.1f) scale = fixedScale;
            if (note.floats >= 0) turn = angle;
            turns = true;
        }

        var size = item.Scale;
        yield return Wait.Inner(Blend(item, rate, share => item.Scale = Vector2.Lerp(size, new(scale), share)));
        if (item.Live() == null) yield break;
        if (turns)
        {
            var upright = pictures.LocalRotation;
            yield return Wait.Inner(Blend(item, rate * 3, share => pictures.LocalRotation = Maths.Blend(upright, turn, share)));
            if (item.Live() == null) yield break;
        }

        measured = WFUtilities.CalculateBoundsFromRenderers(item.Object, item.Physics.customBounds);
        var middle = (measured.center - item.WorldPosition) * scale;
        from = item.LocalPosition;
        var place = new Vector2(from.X - middle.X, socketOffset - middle.Y);
        yield return Wait.Inner(Blend(item, rate, share => item.LocalPosition = Vector2.Lerp(from, place, share)));
        if (item.Live() == null) yield break;
        RefitTouch(item);
        placing.Remove(item);
        UpdateDestroyable();
    }

    static Steps Blend(WFDraggableObject item, float rate, Action<float> show)
    {
        for (var share = 0f; share < 1;)
        {
            yield return Wait.Frame;
            if (item.Live() == null) yield break;
            share = MathF.Min(1, share + rate * Clock.FrameTime);
            show(share);
        }
    }

    /// <summary>How much smaller something becomes in here, and whether it is put in upright.</summary>
    internal (float Scale, bool Turns) Fit(float itemWidth, float itemHeight)
    {
        var (scale, turns) = FitLoosely(itemWidth, itemHeight);
        return (MathF.Min(1, scale), turns);
    }

    (float Scale, bool Turns) FitLoosely(float w, float h)
    {
        if (h > height && w <= width) return (height / h, false);
        if (h < height && w > width)
        {
            var isLong = w > h && w > 2.6f * width;
            return isLong ? (w > height ? height / w : width / h, true) : (width / w, false);
        }
        if (h >= height && w >= width)
        {
            if (height / h >= width / w) return (width / w, false);
            return h > 1.5f * w ? (width / h, true) : (height / h, false);
        }
        return (1, w > h && h < socketOffset);
    }

    /// <summary>The bag dips, and out it comes.</summary>
    Steps YSpitOut(WFDraggableObject item)
    {
        yield return Wait.EndOfFrame;
        if (this.Live() == null || item.Live() == null) yield break;
        socket!.Remove(item);
        item.BeginDrop();
        aud!.Play();
        for (var way = 0f; way < 2 && this.Live() != null;)
        {
            way = MathF.Min(2, way + DipSpeed * Clock.FrameTime);
            socket.LocalPositionY = -Dip * (1 - MathF.Abs(way - 1));
            yield return Wait.Frame;
        }
    }

    void LetGo(object sender, WFDraggableObject item)
    {
        if (item.Live() == null) return;
        StopPlacing(item);
        foreach (var body in InnerBodies(item)) body.Simulated = true;
        SetStackable(item, true);
        RefitTouch(item);
        SetNum();
        item.Scale = Vector2.One;
        UpdateDestroyable();
    }

    /// <summary>What is in it leaves play together with it.</summary>
    void ThrowAwayContents(object sender)
    {
        foreach (var item in socket!.Object.AllBelow<WFDraggableObject>())
        {
            StopPlacing(item);
            foreach (var body in InnerBodies(item)) body.Simulated = true;
            SetStackable(item, true);
            item.DestroyMe();
        }
    }

    /// <summary>It can be thrown away when all that it holds can be.</summary>
    void UpdateDestroyable()
    {
        if (draggable.Live() is { } bag) bag.canBeDestroyed = socket!.DraggablesList.TrueForAll(static held => held.Live() is not { canBeDestroyed: false });
    }

    static List<PhysicsBody> InnerBodies(WFDraggableObject item)
    {
        var bodies = item.Object.AllBelow<PhysicsBody>(inactiveToo: true);
        bodies.RemoveAll(body => body.Object == item.Object);
        return bodies;
    }

    static void SetStackable(WFDraggableObject item, bool on)
    {
        if (item.Object.First<WFEStackable>() is { } stackable) stackable.Enabled = on;
    }

    static WFEDataHolder? NotedOn(WFDraggableObject item) => item.Object.First<WFEDataHolder>() is { bools: true } note ? note : null;

    static void RefitTouch(WFDraggableObject item)
    {
        var flags = NotedOn(item)?.boolsArray ?? [];
        item.Physics.UpdateDragCollider(flags is not [false, ..], flags is [_, true, ..]);
    }

    /// <summary>For whoever builds rooms: how many things it holds.</summary>
    WorldText MakeLabel()
    {
        var text = new SceneObject("text", socket!.Object.Parent) { NeverSaved = true };
        text.Transform.LocalPosition = Vector3.Zero;
        text.Transform.LocalScale = new(0.25f);
        var group = text.Add<SortGroup>();
        (group.SortingLayer, group.SortingOrder) = (SortingLayer.S_INTERACTIVE, 100);
        var label = text.Add<WorldText>();
        (label.Anchor, label.Alignment, label.Color, label.FontSize) = (TextAnchor.MiddleCentre, TextAlignment.Centre, Color.Black, 27);
        return label;
    }

    void SetNum()
    {
        if (rtext.Live() is { } label) label.Text = socket!.Count.ToString();
    }
}
