/*
 * Whoever the bottom socket receives waits a second, is taken out of it and handed to the top
 * socket, which moves the climber by its own animation. The lock named waiting holds the climber's
 * collider during that pause. The lock named busy holds the bottom socket's collider from the top
 * socket's before callback until its leave callback.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Whoever is put at its foot climbs to the top. As long as somebody is up there, nobody follows.</summary>
public sealed class WFCGrandparentsLadder : WFBehaviour
{
    const float Breath = 1, Climb = 5;

    public WFSocket? topSocket, bottomSocket;
    public SoundClip? ladderSound;

    readonly WorkLock waiting, busy;
    readonly OneRun climbing;

    public WFCGrandparentsLadder() => (waiting, busy, climbing) = (new(this), new(this), new(this));

    protected override void Started()
    {
        Sockets.Hear(this, bottomSocket, HandleOnReceive);
        Sockets.Hear(this, topSocket, leave: HandleOnRemove, before: (_, _) => busy.Take(bottomSocket!.Collider));
        // Picks up a state that is there from the start: a taken top locks the foot, and otherwise
        // somebody left at the foot sets out.
        if (topSocket!.Count > 0) busy.Take(bottomSocket!.Collider);
        else if (bottomSocket!.FirstChild.Live() is { } left) HandleOnReceive(this, left);
    }

    void HandleOnReceive(object sender, WFDraggableObject climber) => climbing.Start(MoveToTopSocket(climber));

    Steps MoveToTopSocket(WFDraggableObject climber)
    {
        waiting.For(Breath, climber.Physics.DraggableCollider);
        yield return Breath;
        // During the pause the climber may have gone or changed sockets, and then must not be sent
        // up.
        if (climber.Live() == null || climber.CurrentSocketParent != bottomSocket) yield break;
        bottomSocket!.RemoveAll();
        WFSoundManager.Instance?.Play(ladderSound);
        (topSocket!.MoveAnimation, topSocket.AnimSpeed) = (true, Climb);
        // A refused climber has already left the bottom socket, so it is dropped instead.
        if (!topSocket.Receive(climber)) climber.BeginDrop();
    }

    void HandleOnRemove(object sender, WFDraggableObject climber)
    {
        busy.Release();
        (topSocket!.MoveAnimation, topSocket.AnimSpeed) = (false, 1);
    }
}
