namespace Wrenfold.Custom.Airport;

/// <summary>A scale that swallows suitcases: they come out on the belt of the security room. Everything else is only weighed.</summary>
public sealed class WFCAirportWeightMachine : WFBehaviour
{
    /// <summary>Seconds until a suitcase is inside, and until it is at the door.</summary>
    const float SlideTime = 2, DoorTime = 1, PictureTime = 2;

    /// <summary>Swallowed, it is this small.</summary>
    const float SizeInside = 0.05f;

    /// <summary>How far the needle swings, in degrees, and how fast, in seconds.</summary>
    const float Weight = -150, SwingTime = 0.7f;

    /// <summary>The door, in the world.</summary>
    static readonly Vector2 goToPos = new(89.39f, 5.05f);

    public SoundClip? sound;

    /// <summary>For a thing, and for a suitcase.</summary>
    public Sprite? okSprite, notOkSprite;

    /// <summary>Whoever leaves by it sends the suitcase on at once.</summary>
    public WFRoomNavigator? arrowClickable;
    public RComponent socketSecurityRoom = new();

    /// <summary>Where a suitcase comes out, in the world.</summary>
    public Vector2 arrival;
    public SpriteDisplay? monitor;
    public SceneObject? needle;
    public WFEObjectAnimation? doorAnim;
    public WFSocket? socket;

    /// <summary>The order in which a suitcase is drawn on its way.</summary>
    public int draggableSorting = 50;

    readonly OneRun course;
    readonly WorkLock busy;
    OwnedSound? aud;
    WFDraggableObject? draggableObject;

    public WFCAirportWeightMachine() => (course, busy) = (new(this), new(this));

    protected override void Started()
    {
        aud = new(this, sound, loop: true);
        Picture(null);
        if (needle.Live() is { } hand) hand.Transform.LocalAngles = Vector3.Zero;
        doorAnim.Put(open: false);
        Taps.Hear(this, arrowClickable, TPToOtherRoom);
        SaveCare.Of(this).Settle(TPToOtherRoom);
        Sockets.Hear(this, socket, SocketReceive);
    }

    void SocketReceive(object sender, WFDraggableObject thing)
    {
        // Two hands may let go at once.
        TPToOtherRoom();
        if (Luggage.IsSuitcase(thing)) course.Start(Swallow(thing));
        else course.Start(Weigh());
    }

    Steps Weigh()
    {
        Picture(okSprite);
        yield return PictureTime;
        Picture(null);
    }

    Steps Swallow(WFDraggableObject suitcase)
    {
        draggableObject = suitcase;
        socket!.Remove(suitcase);
        suitcase.Physics.Kinematic = true;
        busy.Take(socket.Collider, suitcase.Physics.DraggableCollider);
        aud?.Set(true);
        Picture(notOkSprite);
        doorAnim.Put(open: true);
        if (suitcase.Object.First<SortGroup>() is { } group) (group.SortingLayer, group.SortingOrder) = (SortingLayer.S_INTERACTIVE, draggableSorting);
        var side = LayDown(suitcase);
        Glide.Place(this, suitcase.Object, goToPos + side, DoorTime, Ease.InOutSine);
        yield return DoorTime;
        Glide.Place(this, suitcase.Object, goToPos, SlideTime - DoorTime, Ease.InOutSine);
        Glide.Scale(this, suitcase.Object, new(SizeInside), SlideTime - DoorTime, Ease.InOutSine);
        yield return SlideTime - DoorTime;
        doorAnim.Put(open: false);
        TPToOtherRoom();
    }

    /// <summary>On its side, with its middle where that was.</summary>
    /// <returns>The way from its middle to its foot.</returns>
    static Vector2 LayDown(WFDraggableObject suitcase)
    {
        var half = (suitcase.Physics.DraggableCollider?.Bounds.Size.Y ?? 0) / 2;
        suitcase.LocalRotation = -90;
        suitcase.WorldPosition += new Vector2(-half, half);
        return new(-half, 0);
    }

    /// <summary>Whatever is on its way inside arrives.</summary>
    void TPToOtherRoom()
    {
        if (draggableObject.Live() is not { } suitcase) return;
        draggableObject = null;
        course.Stop();
        Glide.Stop(this);
        busy.Release();
        Picture(null);
        doorAnim.Put(open: false);
        aud?.Set(false);
        (suitcase.Scale, suitcase.LocalRotation) = (Vector2.One, 0);
        var belt = socketSecurityRoom.GetTarget<WFSocket>();
        RoomHop.To(suitcase.Object, FreePlace(belt), withCamera: false);
        belt?.Receive(suitcase);
    }

    /// <summary>From a full belt it falls to the floor.</summary>
    Vector2 FreePlace(WFSocket? belt) => belt is { IsFull: false } ? Luggage.Beside(belt.DraggablesList, arrival) : Luggage.BesideLoose(arrival);

    void Picture(Sprite? sprite)
    {
        if (monitor.Live() is { } shown) shown.Sprite = sprite;
        if (needle.Live() is { } hand) Glide.Angle(this, hand, sprite == null ? 0 : Weight, SwingTime, Ease.OutBack);
    }
}
