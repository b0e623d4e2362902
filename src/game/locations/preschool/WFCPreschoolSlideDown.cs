namespace Wrenfold.Custom.Preschool;

/// <summary>A slide on which everybody sits for a moment before the way down, and gets up at its foot.</summary>
public sealed class WFCPreschoolSlideDown : WFBehaviour
{
    const float Pause = 1, WayTime = 1.5f;

    /// <summary>Its top, and its foot.</summary>
    public WFSocket? socket;
    public Transform? endPos;
    public SoundClip? sound;

    Ride? slide;

    protected override void Started()
    {
        if (socket.Live() is not { } top) return;
        slide = new(this, top);
        Sockets.Hear(this, top, HandleRecieveSocket, HandleRemovedSocket);
        AtEnd(() =>
        {
            foreach (var rider in top.DraggablesList) HandleRemovedSocket(top, rider);
        });
        foreach (var rider in top.DraggablesList) WaitFor(rider);
        if (endPos.Live() is { } foot) slide.PutAtEnd(new(foot.Position.Flat(), 0), StandUp);
    }

    void HandleRecieveSocket(object sender, WFDraggableObject rider)
    {
        if (endPos.Live() is not { } foot) return;
        WaitFor(rider);
        slide!.MakeRoomFor(rider, foot.Position.Flat());
        slide.Start(rider, StandUp, new(null, Pause) { Then = () => WFSoundManager.Instance?.Play(sound) }, new(foot.Position.Flat(), WayTime, Ease.Linear) { Bend = TurnAndStretch });
    }

    void WaitFor(WFDraggableObject rider)
    {
        if (rider.Object.First<Creature>() is { } somebody) somebody.OnBecameVisible += HandleOnVisible;
    }

    void HandleRemovedSocket(object sender, WFDraggableObject rider)
    {
        if (rider.Live()?.Object.First<Creature>() is { } somebody) somebody.OnBecameVisible -= HandleOnVisible;
    }

    static void StandUp(WFDraggableObject rider) => rider.Object.First<Creature>()?.ChangeToStanding();

    /// <summary>Back from the tray, it stands at the foot and is free.</summary>
    void HandleOnVisible(object sender)
    {
        slide!.Finish();
        if (endPos.Live() is { } foot) ((WFBehaviour)sender).WorldPosition = foot.Position.Flat();
        socket.Live()?.DiscardAll();
    }

    /// <summary>Seen from the scene's origin the direction turns evenly and the distance grows evenly.</summary>
    static Vector2 TurnAndStretch(Vector2 from, Vector2 to, float share)
    {
        var (first, last) = (MathF.Atan2(from.Y, from.X), MathF.Atan2(to.Y, to.X));
        var (sine, cosine) = MathF.SinCos(first + (last - first) * share);
        return new Vector2(cosine, sine) * Maths.Blend(from.Length(), to.Length(), share);
    }
}
