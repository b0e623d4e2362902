namespace Wrenfold.Custom.Airport;

/// <summary>A belt between the ground and the hold of a plane. One arrow runs it up and the other one down, until it is pressed again.</summary>
public sealed class WFCAirportConveyorCar : WFBehaviour
{
    const float Step = 0.25f, LeastPause = 0.5f, MostPause = 1.5f, Width = 0.85f, FallTime = 0.3f, GrowTime = 0.3f;
    const int InRow = 5;

    /// <summary>Where luggage comes out of the hold, in the world.</summary>
    public Vector3 spawnHere;

    /// <summary>How everything lies on the belt.</summary>
    public Vector3 rotation;

    /// <summary>The way up to the plane and the way down, as the belt lies. A quarter of it is one step.</summary>
    public Vector3 goLeft, goRight;

    /// <summary>The heights of both ends in the world.</summary>
    public float minPosY, maxPosY;
    public SceneObject? arrowLightR, arrowLightL;
    public WFClickableObject? arrowR, arrowL;
    public WFSocket? socket;

    /// <summary>The hold of the plane.</summary>
    public RComponent rpoolSocket = new();
    public SoundClip? movingBaggagesSound;

    /// <summary>It runs up, or down. What runs in the evening runs on in the morning.</summary>
    public bool holdingL, holdingR;

    [Stored] int dropped;

    readonly OneRun running;
    OwnedSound? ac;

    public WFCAirportConveyorCar() => running = new(this);

    WFSocket? Hold => rpoolSocket.GetTarget<WFSocket>();

    protected override void Started()
    {
        ac = new(this, movingBaggagesSound, loop: true);
        Turn(holdingL, holdingR);
        Taps.Hear(this, arrowL, () => Turn(!holdingL, false));
        Taps.Hear(this, arrowR, () => Turn(false, !holdingR));
        Sockets.Hear(this, socket, (_, item) => Lie(item));
        foreach (var item in socket!.DraggablesList) Lie(item);
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
    }

    void Lie(WFDraggableObject item)
    {
        item.Transform.Angles = rotation;
        item.LocalPositionY = 0;
    }

    /// <summary>Before it drives away: nothing on it goes along.</summary>
    internal void Halt()
    {
        Turn(false, false);
        foreach (var item in socket!.DraggablesList.ToArray()) PutInto(Hold, item);
    }

    void Turn(bool up, bool down)
    {
        (holdingL, holdingR) = (up, down);
        (arrowLightL!.Active, arrowLightR!.Active) = (up, down);
        ac!.Set(up || down);
        if (up) running.Start(ClickedLeft());
        else if (down) running.Start(ClickedRight());
        else running.Stop();
    }

    /// <summary>One thing at a time leaves it at the upper end.</summary>
    Steps ClickedLeft()
    {
        while (true)
        {
            if (Move(goLeft, static (height, belt) => height > belt.maxPosY) is { } item) PutInto(Hold, item);
            yield return Wait.Frame;
        }
    }

    Steps ClickedRight()
    {
        for (var wait = Chance.Float(LeastPause, MostPause); ; wait -= Clock.FrameTime)
        {
            if (wait <= 0 && Hold?.FirstChild is { } next && socket!.HasRoomFor(next))
            {
                wait = Chance.Float(LeastPause, MostPause);
                PutInto(socket, next);
                next.WorldPosition = spawnHere.Flat();
                Lie(next);
                ComeOut(next);
            }
            if (Move(goRight, static (height, belt) => height < belt.minPosY) is { } item) DropLuggage(item);
            yield return Wait.Frame;
        }
    }

    void ComeOut(WFDraggableObject item)
    {
        var size = item.Scale;
        item.Scale *= 0.1f;
        Glide.Scale(this, item.Object, size, GrowTime);
    }

    /// <summary>Side by side, as many in a row as a plane brings.</summary>
    void DropLuggage(WFDraggableObject item)
    {
        var place = item.WorldPositionX - Width * (dropped++ % InRow);
        socket!.Discard(item);
        Tweens.MoveTo(item.Object, new() { X = place, Time = FallTime, Ease = Ease.Linear, Owner = this });
    }

    /// <summary>Answers the last one that has come to the end.</summary>
    WFDraggableObject? Move(Vector3 way, Func<float, WFCAirportConveyorCar, bool> isOver)
    {
        WFDraggableObject? leaving = null;
        foreach (var item in socket!.DraggablesList)
            if (isOver(item.WorldPositionY, this)) leaving = item;
            else item.Transform.LocalPosition += way * Step;
        return leaving;
    }

    /// <summary>It glides into the hold, and is on the belt at once.</summary>
    void PutInto(WFSocket? place, WFDraggableObject item)
    {
        if (place.Live() == null || item.ContainsSocketTag(place!.socketTag) is not { } tag) return;
        item.CurrentSocketParent?.Remove(item);
        place.Receive(item, tag, false, null, disableAnimation: place == socket);
    }
}
