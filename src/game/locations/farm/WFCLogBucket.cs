namespace Wrenfold.Custom.FarmHouse;

/// <summary>A basket that shows a log for each one in it, as far as it has room. Whatever else comes falls out.</summary>
public sealed class WFCLogBucket : WFBehaviour
{
    const string Log = "Log";

    public WFSocket? socket;
    public SpriteDisplay[] logSprites = [];

    /// <summary>How many of them show.</summary>
    public int index;

    protected override void Started()
    {
        Sockets.Hear(this, socket, Receive, GiveOut);
        // Each lies where its picture is, so that a finger finds it there.
        SocketPose.Row(this, socket, [.. logSprites.Select(picture => socket!.Transform.ToLocal(picture.Transform.Position).Flat())]);
        foreach (var log in socket!.DraggablesList) SetSeen(log, false);
        ShowLogs();
    }

    void Receive(object sender, WFDraggableObject thing)
    {
        if (!thing.Name.Contains(Log, StringComparison.OrdinalIgnoreCase))
        {
            socket!.Discard(thing);
            return;
        }
        SetSeen(thing, false);
        ShowLogs();
    }

    void GiveOut(object sender, WFDraggableObject thing)
    {
        SetSeen(thing, true);
        ShowLogs();
    }

    /// <summary>The pictures of the basket stand for those that lie in it.</summary>
    static void SetSeen(WFDraggableObject log, bool seen)
    {
        if (log.Sprites is { } look) look.Active = seen;
    }

    void ShowLogs()
    {
        index = Math.Min(socket!.Count, logSprites.Length);
        for (var i = 0; i < logSprites.Length; i++) logSprites[i].Enabled = i < index;
    }
}
