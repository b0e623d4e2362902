/*
 * Sends whoever is put in the socket down the piece that hangs at socket2. FindWay looks the piece
 * up by name at each use, so a changed piece counts at once. Without a known piece there is no
 * way: the socket is emptied before it receives, and Move does nothing.
 */
namespace Wrenfold.Custom;

/// <summary>Where one climbs on a frame: down a ladder or down a slide, whichever piece hangs there.</summary>
public sealed class WFCDaycareSlide : WFBehaviour
{
    public SoundClip? sound;

    /// <summary>The hook: what hangs there lies right below it.</summary>
    public SceneObject? socket2;

    OwnedSound? soundCtrl;
    Ride? way;

    protected override void Started()
    {
        if (Object.First<WFSocket>() is not { } socket) return;
        (soundCtrl, way) = (new(this, sound), new(this, socket));
        Sockets.Hear(this, socket, Move, before: Socket_OnBeforeReceivedObject);
        // Whoever is there from the start belongs at the foot, without a ride.
        if (FindWay() is [.., var foot]) way.PutAtEnd(foot);
    }

    void Socket_OnBeforeReceivedObject(object sender, WFDraggableObject rider)
    {
        if (FindWay() == null) ((WFSocket)sender).DiscardAll();
    }

    void Move(object sender, WFDraggableObject rider)
    {
        if (FindWay() is not { } legs) return;
        way!.MakeRoomFor(rider, legs[^1].To!.Value);
        if (way.Start(rider, null, legs)) soundCtrl!.Play();
    }

    /// <summary>
    /// The ladder is one leg of 1 second; the slide takes 0.1 + 0.3 + 0.1, and its last leg runs
    /// out level.
    /// </summary>
    Leg[]? FindWay()
    {
        if (Hangs("BridgeLogLather") || Hangs("BridgeLather")) return [Leg.Within(Transform, new(0.8f, -0.65f), 1)];
        if (!Hangs("BridgeGreenSlide")) return null;
        return [Leg.Within(Transform, new(0.43f, 0), 0.1f), Leg.Within(Transform, new(0.734f, -0.6f), 0.3f), Leg.Within(Transform, new(1.17f, -0.6f), 0.1f)];
    }

    bool Hangs(string piece)
    {
        if (socket2.Live() is { } hook)
            foreach (var child in hook.Transform.Children)
                if (child.Name == piece) return true;
        return false;
    }
}
