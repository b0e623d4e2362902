/// <summary>A globe that turns from one tap to the next, while its room shows: its land slides by, and begins anew.</summary>
public sealed class WFCAirportGlobeMover : TapReaction
{
    public SceneObject? globe;

    /// <summary>Where the land sets out and where it begins anew, in the world.</summary>
    public Vector3 spawnPos, endPos;

    /// <summary>Seconds for the whole way.</summary>
    public float maxTurnTime = 5;
    public WFGeneralGameManager.RoomInformations? room;

    readonly OneRun turning;
    InRoom? view;
    bool toMove;

    public WFCAirportGlobeMover() => turning = new(this);

    protected override void Started() => view = new(this, name => name == room?.RoomName, _ => Turn());

    protected override void Tapped(Vector2 position)
    {
        toMove = !toMove;
        Turn();
    }

    void Turn()
    {
        if (toMove && view is not { Shows: false }) turning.Start(YStartAnimation());
        else turning.Stop();
    }

    Steps YStartAnimation()
    {
        while (true)
        {
            var start = globe!.Transform.Position;
            var time = maxTurnTime * MathF.Abs((endPos.X - start.X) / (endPos.X - spawnPos.X));
            for (var share = 0f; share < 1;)
            {
                share = time > 0 ? MathF.Min(1, share + Clock.FrameTime / time) : 1;
                globe.Transform.Position = Vector3.Lerp(start, endPos, share);
                yield return Wait.Frame;
            }
            globe.Transform.Position = spawnPos;
        }
    }
}
