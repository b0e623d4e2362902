namespace Wrenfold.Extensions;

/// <summary>
/// An axe that is put together out of its parts. Held over a log it strikes three times, and the wood inside comes out.
/// After a chop that was cut short it has to leave the log before it strikes again. Thrown away, it comes back in its parts.
/// </summary>
public sealed class WFEMakeAxe : WFBehaviour
{
    const int Strokes = 3;
    const float StrokeTime = 0.2f, Struck = -90;

    /// <summary>The blade.</summary>
    public Transform? targetPosition;
    public SoundClip? axeOneShot;

    /// <summary>How many parts make an axe.</summary>
    public int nrOfComponents;

    /// <summary>Takes the parts. They come to lie on its first two children.</summary>
    public RComponent sock = new();

    /// <summary>The picture of the finished axe, and what shows it.</summary>
    public Sprite? axe;
    public SpriteDisplay? axeSprite;
    public bool axeHasBeenMade;

    readonly OneRun chopping;

    /// <summary>No finger takes an axe that is not there yet, nor a part that has found its place.</summary>
    readonly WorkLock unfinished;
    WFDraggableObject? dho;
    bool hasBeenCalled;

    public WFEMakeAxe() => (chopping, unfinished) = (new(this), new(this));

    protected override void Started()
    {
        if (sock.GetTarget<WFSocket>() is { } place)
        {
            Sockets.Hear(this, place, HandleReceive);
            // It may have come apart in another place.
            if (!axeHasBeenMade) ReturnParts();
            foreach (var part in place.DraggablesList) unfinished.Take(part.Physics.DraggableCollider);
        }
        if (Fill(out dho))
        {
            Touches.Hear(this, dho, hold: HoweringOver, up: HandlePointerUp);
            Things.Hear(this, dho, gone: ComeApart);
            if (!axeHasBeenMade) unfinished.Take(dho.Physics.DraggableCollider);
        }
        SaveCare.Of(this).Settle(Straighten);
    }

    void HandleReceive(object sender, WFDraggableObject part)
    {
        unfinished.Take(part.Physics.DraggableCollider);
        var place = sock.GetTarget<WFSocket>()!;
        if (place.Transform.Children[0].Children.Count + place.Transform.Children[1].Children.Count < nrOfComponents) return;
        axeSprite!.Sprite = axe;
        axeHasBeenMade = true;
        unfinished.Release();
        foreach (var used in place.Object.AllBelow<WFDraggableObject>()) used.Object.Active = false;
    }

    void ComeApart(object sender)
    {
        if (!axeHasBeenMade) return;
        axeHasBeenMade = false;
        axeSprite!.Sprite = null;
        unfinished.Release();
        unfinished.Take(dho!.Physics.DraggableCollider);
        ReturnParts();
    }

    /// <summary>Those that were used up lie where they lay at first.</summary>
    void ReturnParts()
    {
        foreach (var part in sock.GetTarget<WFSocket>()?.Object.AllBelow<WFDraggableObject>(inactiveToo: true) ?? [])
        {
            if (part.Active) continue;
            part.Active = true;
            part.DestroyMe();
        }
    }

    void HoweringOver(object sender, Vector2 position)
    {
        if (!axeHasBeenMade) return;
        var log = UnderTool.Find(Object, targetPosition!.Position.Flat(), static touched => HasWood(touched) ? touched : null);
        if (log == null)
        {
            hasBeenCalled = false;
            Straighten();
        }
        else if (!hasBeenCalled)
        {
            hasBeenCalled = true;
            chopping.Start(ChoppingWood(log));
        }
    }

    static bool HasWood(SceneObject log) => log.FirstBelow<WFEChoppingWood>(inactiveToo: true) is { hasBeenChoppped: false } && log.FirstAbove<WFECharacterController>() == null;

    void HandlePointerUp(object sender, Vector2 position)
    {
        if (axeHasBeenMade) Straighten();
    }

    void Straighten()
    {
        if (!chopping.IsRunning) return;
        chopping.Stop();
        Transform.Children[0].LocalAngles = Vector3.Zero;
    }

    Steps ChoppingWood(SceneObject log)
    {
        for (var stroke = 0; stroke < Strokes; stroke++)
        {
            yield return Wait.Inner(Swing(Struck));
            WFSoundManager.Instance?.Play(axeOneShot);
            yield return Wait.Inner(Swing(0));
        }
        foreach (var wood in log.AllBelow<WFEChoppingWood>(inactiveToo: true)) wood.ComeOut(log);
        log.Active = false;
        hasBeenCalled = false;
    }

    Steps Swing(float end)
    {
        var picture = Transform.Children[0];
        var start = picture.LocalAngles.Z;
        for (var since = 0f; since < StrokeTime;)
        {
            since += Clock.FrameTime;
            picture.LocalAngles = new(0, 0, Maths.BlendAngle(start, end, since / StrokeTime));
            yield return Wait.Frame;
        }
    }
}
