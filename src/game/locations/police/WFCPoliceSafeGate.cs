namespace Wrenfold.Custom.Police;

/// <summary>
/// A sliding gate. A key in its lock sets it free, and taken out while the gate is shut locks it again, unless somebody is behind it.
/// </summary>
public sealed class WFCPoliceSafeGate : WFBehaviour
{
    /// <summary>From here on the gate stands before what is behind it.</summary>
    const float Covers = 4.05f;

    const float SlideTime = 0.5f, Pressed = 0.1f;

    /// <summary>How far the gate goes in the world. At the larger end it is shut.</summary>
    public float maxX, minX;

    /// <summary>The height of its rail.</summary>
    public float clampY;
    public RObject redLight = new(), greenLight = new();

    /// <summary>What keeps fingers off the things behind it, and goes with it.</summary>
    public RObject boxColl = new();

    /// <summary>The floor behind it: nothing can be put there while it is shut.</summary>
    public SceneObject? poly;
    public SoundClip? sound;
    [Stored] bool isFree;

    readonly WorkLock locked;
    OwnedSound? aud;
    StateGate? behind;
    WFClickableObject? dragPoint;
    Vector2 taken;
    float last;

    public WFCPoliceSafeGate() => locked = new(this);

    bool IsShut => WorldPositionX >= maxX;
    bool HasGuest => poly.Live()?.FirstBelow<Creature>() != null;

    protected override void Started()
    {
        aud = new(this, sound, loop: true);
        dragPoint = Object.FirstBelow<WFClickableObject>();
        DragLimits.On(this, dragPoint, place => new(Math.Clamp(place.X, minX, maxX), clampY), Moved, Transform);
        Touches.Hear(this, dragPoint, down: DragPoint_OnPointerDown, up: DragPoint_OnPointerUp);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        if (Object.FirstOwn<WFSocket>() is { } keySocket)
        {
            // A gate that was built anew since the last visit knows nothing of the key that still sits in it.
            isFree |= HasGuest || keySocket.Object.FirstBelow<WFDraggableObject>() != null;
            Sockets.Hear(this, keySocket, KeySocket_OnReceivedObject, KeySocket_OnRemovedObject);
        }
        behind = new(this);
        foreach (var place in poly.Live()?.AllOwn<WFSocket>() ?? []) behind.WhenOpen(place.Collider);
        RefWait.When(this, () =>
        {
            ShowLock();
            ShowPlace();
        }, redLight, greenLight, boxColl);
    }

    void Moved()
    {
        aud!.Set(WorldPositionX != last);
        last = WorldPositionX;
        ShowPlace();
    }

    void DragPoint_OnPointerDown(object sender, Vector2 position)
    {
        Glide.Stop(this);
        taken = position;
    }

    /// <summary>Only pressed, it slides all the way by itself.</summary>
    void DragPoint_OnPointerUp(object sender, Vector2 position)
    {
        aud!.Stop();
        if (Vector2.Distance(position, taken) < Pressed) Slide(WorldPositionX > (minX + maxX) / 2 ? minX : maxX);
    }

    void Slide(float goal) => Glide.Value(this, WorldPositionX, goal, x =>
    {
        WorldPositionX = x;
        Moved();
    }, SlideTime, then: aud!.Stop);

    void KeySocket_OnReceivedObject(object sender, WFDraggableObject key)
    {
        isFree = true;
        ShowLock();
    }

    void KeySocket_OnRemovedObject(object sender, WFDraggableObject key)
    {
        if (!IsShut || HasGuest) return;
        isFree = false;
        ShowLock();
    }

    void ShowLock()
    {
        locked.Release();
        if (!isFree) locked.Take(dragPoint.Live()?.EventCollider);
        OneShown.Either(!isFree, redLight.Target?.First<SpriteDisplay>(), greenLight.Target?.First<SpriteDisplay>());
    }

    void ShowPlace()
    {
        boxColl.Target?.Transform.Position = WorldPosition3;
        var isOpen = LocalPositionX < Covers;
        poly.Live()?.Layer = Layers.Number(isOpen ? "L_SHELF" : "Closed");
        behind!.Set(isOpen);
    }
}
