namespace Wrenfold.Custom.Airport;

/// <summary>A tunnel that looks into whatever lies before it, shows what it thinks of that, and lets it drop behind.</summary>
public sealed class WFCAirportMiniScanner : WFBehaviour
{
    const float WayTime = 2, PictureTime = 3;

    /// <summary>Drawn behind the tunnel.</summary>
    const int InTunnel = 11;

    /// <summary>The middle of the tunnel and its far end, in the world.</summary>
    static readonly Vector2 middlePos = new(97.373f, 2.95f), endPos = new(99.88f, 2.95f);

    public List<string> forbiddenNames = [];
    public Sprite? goodSprite, badSprite;
    public SoundClip? sound, goodAudio, badAudio;

    /// <summary>Ready, and busy.</summary>
    public SceneObject? redLight, greenLight;
    public SpriteDisplay? goodBadSR;

    /// <summary>What carries things through it. At other times a child can set it going.</summary>
    public WFEObjectAnimation? belt;

    readonly OneRun scan, picture;
    readonly WorkLock busy;
    OwnedSound? aud, goodAud, badAud;
    WFDraggableObject? draggableO;
    bool runsBelt;

    public WFCAirportMiniScanner() => (scan, picture, busy) = (new(this), new(this), new(this));

    protected override void Started()
    {
        (aud, goodAud, badAud) = (new(this, sound, loop: true), new(this, goodAudio), new(this, badAudio));
        Picture(null);
        ShowBusy(false);
        foreach (var socket in Object.AllBelow<WFSocket>()) Sockets.Hear(this, socket, OnReceivedSocket);
        SaveCare.Of(this).Settle(SetDynamic).Settle(() => Picture(null));
    }

    void OnReceivedSocket(object sender, WFDraggableObject thing)
    {
        // Two hands may let go at once.
        SetDynamic();
        scan.Start(Scan((WFSocket)sender, thing));
    }

    Steps Scan(WFSocket from, WFDraggableObject thing)
    {
        draggableO = thing;
        from.Remove(thing);
        thing.Physics.Kinematic = true;
        busy.Take([.. Object.AllBelow<WFSocket>().ConvertAll(static socket => socket.Collider), thing.Physics.DraggableCollider, belt.Live()?.Object.First<Collider>()]);
        ShowBusy(true);
        if (thing.Object.First<SortGroup>() is { } group) (group.SortingLayer, group.SortingOrder) = (SortingLayer.S_INTERACTIVE, InTunnel);
        var isSuitcase = Luggage.IsSuitcase(thing);
        if (isSuitcase)
        {
            aud?.Set(true);
            thing.LocalRotation = -90;
        }
        var height = isSuitcase ? middlePos.Y : thing.WorldPositionY;
        Glide.Place(this, thing.Object, new(middlePos.X, height), WayTime, Ease.Linear);
        yield return WayTime;
        TestTheLuggage(thing);
        Glide.Place(this, thing.Object, new(endPos.X, height), WayTime, Ease.Linear);
        yield return WayTime;
        SetDynamic();
    }

    void TestTheLuggage(WFDraggableObject thing)
    {
        var isBad = Luggage.InsideOf(thing) is { } inside ? Luggage.IsAnyForbidden(inside.DraggablesList, forbiddenNames) : Luggage.IsForbidden(thing, forbiddenNames);
        (isBad ? badAud : goodAud)?.Play();
        picture.Start(Show(isBad ? badSprite : goodSprite));
    }

    Steps Show(Sprite? verdict)
    {
        Picture(verdict);
        yield return PictureTime;
        Picture(null);
    }

    /// <summary>Out at the far end, wherever it was.</summary>
    void SetDynamic()
    {
        if (draggableO.Live() is not { } thing) return;
        draggableO = null;
        Glide.Stop(this);
        aud?.Set(false);
        ShowBusy(false);
        busy.Release();
        thing.WorldPositionX = endPos.X;
        thing.LocalRotation = 0;
        // It hides none of those that came out before.
        thing.isFresh = true;
        thing.BeginDrop();
        scan.Stop();
    }

    void Picture(Sprite? verdict)
    {
        if (goodBadSR.Live() is { } monitor) monitor.Sprite = verdict;
    }

    void ShowBusy(bool on)
    {
        OneShown.Either(!on, redLight, greenLight);
        if (on == runsBelt || belt.Live() is not { } frames || on && frames.isPlaying) return;
        runsBelt = on;
        if (on) frames.PlayTheAnimation();
        else frames.StopAnimation(true);
    }
}
