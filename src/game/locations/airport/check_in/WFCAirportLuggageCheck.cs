namespace Wrenfold.Custom.Airport;

/// <summary>
/// A belt that carries suitcases past the luggage check. Each one tells by a sign whether something forbidden is packed in
/// it. What comes to the left end goes back to the hall.
/// </summary>
public sealed class WFCAirportLuggageCheck : WFBehaviour
{
    /// <summary>Units in a second, and how near one suitcase comes to another.</summary>
    const float Speed = 1, Gap = 1;

    /// <summary>Seconds after a load until what is packed is back in its suitcase.</summary>
    const float Unpacking = 0.1f;

    public WFEObjectAnimation[] normalAnims = [], reverseAnims = [];

    /// <summary>Places of the world: how far the belt carries to the left and to the right, and from where it drops.</summary>
    public float minPos, maxPos, mostLeftPosition;
    public Vector3 mainHallwayPos;
    public SoundClip? conveyorSound;

    /// <summary>A tap on a suitcase has it looked through again.</summary>
    public SoundClip? tapSound;

    /// <summary>Words that no name in a suitcase may contain.</summary>
    public List<string> forbiddenNames = [];
    public RComponent conveyorSocket = new();

    /// <summary>The first two are hidden at the start.</summary>
    public SceneObject[] spritesToChange = [];
    public Sprite? goodSprite, badSprite, emptySprite;

    [Unsaved] public bool holdingRight, holdingLeft;
    OwnedSound? aud;
    WFSocket? belt;

    protected override void Started()
    {
        aud = new(this, conveyorSound, loop: true);
        for (var i = 0; i < 2 && i < spritesToChange.Length; i++) spritesToChange[i].Active = false;
        SaveCare.Of(this).Settle(Rest).Resume(() =>
        {
            if (holdingRight) HoldingRight();
            else if (holdingLeft) HoldingLeft();
        }).Refresh(_ => TestAll(), Unpacking);
        RefWait.When(this, Join, conveyorSocket);
    }

    /// <summary>Each day begins with the first pictures of the belt.</summary>
    void Rest()
    {
        Glide.Finish(this);
        foreach (var animation in (ReadOnlySpan<WFEObjectAnimation>)[.. reverseAnims, .. normalAnims])
        {
            animation.StopAnimation(false);
            animation.ResetAnimation(false);
        }
    }

    void Join()
    {
        if ((belt = conveyorSocket.GetTarget<WFSocket>()) is not { } socket) return;
        Sockets.Hear(this, socket, Test, SocketRemove);
        AtEnd(() =>
        {
            foreach (var suitcase in socket.DraggablesList) suitcase.OnTapped -= TestAgain;
        });
        SocketFilter.Refuse(this, socket, static thing => !Luggage.IsSuitcase(thing));
    }

    void TestAll()
    {
        if (belt.Live() is not { } socket) return;
        foreach (var suitcase in socket.DraggablesList) Test(socket, suitcase);
    }

    void Test(object sender, WFDraggableObject suitcase)
    {
        if (suitcase.Object.First<WFEScannedSuitcase>() is not { } check) return;
        suitcase.OnTapped -= TestAgain;
        suitcase.OnTapped += TestAgain;
        var packed = Luggage.ContentOf(suitcase);
        check.isOk = !Luggage.IsAnyForbidden(packed, forbiddenNames);
        if (check.triggerCollider.Live() is { } trigger) trigger.Enabled = true;
        Luggage.ShowSign(suitcase, packed.Count == 0 ? emptySprite : check.isOk ? goodSprite : badSprite);
    }

    void TestAgain(object sender, Vector2 position)
    {
        if (sender is not WFDraggableObject suitcase) return;
        WFSoundManager.Instance?.Play(tapSound, is3D: true, target: suitcase.Transform);
        Tweens.PunchScale(suitcase.Object, new() { InPlane = new(0.12f), Time = 0.5f, Owner = this });
        Test(sender, suitcase);
    }

    void SocketRemove(object sender, WFDraggableObject suitcase)
    {
        if (suitcase.Live() == null) return;
        suitcase.OnTapped -= TestAgain;
        if (suitcase.Object.First<WFEScannedSuitcase>()?.triggerCollider.Live() is { } trigger) trigger.Enabled = false;
        Luggage.ShowSign(suitcase, null);
    }

    public void HoldingRight() => Begin(normalAnims, reverseAnims);

    public void HoldingLeft() => Begin(reverseAnims, normalAnims);

    void Begin(WFEObjectAnimation[] runs, WFEObjectAnimation[] rests)
    {
        foreach (var animation in rests) animation.StopAnimation(true);
        foreach (var animation in runs)
            if (!animation.isPlaying) animation.PlayTheAnimation();
        aud?.Set(true);
    }

    public void StopSound()
    {
        holdingRight = holdingLeft = false;
        foreach (var animation in normalAnims) animation.StopAnimation(true);
        foreach (var animation in reverseAnims) animation.StopAnimation(true);
        aud?.Set(false);
    }

    protected override void Frame()
    {
        if (holdingRight == holdingLeft || belt.Live() is not { } socket) return;
        var way = (holdingRight ? 1 : -1) * Speed * Clock.FrameTime;
        WFDraggableObject? last = null;
        foreach (var suitcase in socket.DraggablesList)
        {
            var x = suitcase.WorldPositionX;
            if ((holdingRight ? x <= maxPos : x >= minPos) && IsFree(socket, suitcase, way)) suitcase.WorldPositionX = x + way;
            if (holdingLeft && suitcase.WorldPositionX <= mostLeftPosition) last = suitcase;
        }
        if (last != null) RoomHop.To(last.Object, Luggage.BesideLoose(mainHallwayPos.Flat()), withCamera: false);
    }

    /// <summary>At the end of the belt they queue.</summary>
    static bool IsFree(WFSocket socket, WFDraggableObject suitcase, float way)
    {
        foreach (var other in socket.DraggablesList)
            if (other != suitcase && (other.WorldPositionX - suitcase.WorldPositionX) * MathF.Sign(way) is > 0 and < Gap) return false;
        return true;
    }
}
