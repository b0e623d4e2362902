/*
 * Reacts to parts put into a head socket and two hand sockets. Both hands share Hear, which looks
 * the part up in the list for its side, poses it by that entry and starts its animation or
 * particles if the entry says so. Heads need no list: SetHead decides by name alone.
 */
namespace Wrenfold.Custom;

/// <summary>A robot that takes other heads and hands. Each hand sits in its own way, and some of them begin to move.</summary>
public sealed class WFCSchoolRobotMechanism : WFBehaviour
{
    /// <summary>The head that lights up the robot itself.</summary>
    const string BrightHead = "171_others";

    [Record]
    public sealed class HandAndRotation
    {
        public RComponent hand = new();
        public bool flip, anim, partsys;
        public float rotation;
        public Vector2 positionInSocket;
    }

    public WFSocket? headSocket, leftHandSocket;
    public List<HandAndRotation> leftHands = [];
    public WFSocket? rightHandSocket;
    public List<HandAndRotation> rightHands = [];
    public WFEInstantiateParticleSystem? headParticle;

    protected override void Started()
    {
        WhileHeld.In(this, headSocket, head => SetHead(head, true), head => SetHead(head, false));
        Hear(leftHandSocket, leftHands);
        Hear(rightHandSocket, rightHands);
    }

    void Hear(WFSocket? socket, List<HandAndRotation> hands)
    {
        // A part that is not in the list gets null instead of a pose. A flip is a horizontal scale
        // of -1, which mirrors the hand.
        SocketPose.In(this, socket, part => HandOf(part, hands) is { } hand ? new(hand.positionInSocket, Angle: hand.rotation, Scale: new(hand.flip ? -1 : 1, 1)) : null);
        WhileHeld.In(this, socket, part =>
        {
            if (HandOf(part, hands) is not { } hand) return;
            if (hand.anim) Move(part, true);
            if (hand.partsys) part.Object.FirstBelow<WFEInstantiateParticleSystem>()?.Play();
        }, part =>
        {
            // Stops without a look at the list, so this also runs for parts that have no entry.
            Move(part, false);
            part.Object.FirstBelow<WFEInstantiateParticleSystem>()?.Set(false);
        });
    }

    /// <summary>
    /// An id of 0 counts as no id, so it cannot match an entry whose hand has the ID 0.
    /// </summary>
    static HandAndRotation? HandOf(WFDraggableObject part, List<HandAndRotation> hands) => (int)part is not 0 and var id ? hands.Find(hand => hand.hand.ID == id) : null;

    void SetHead(WFDraggableObject head, bool on)
    {
        // This head works the robot's own particle effect; other heads play the animation below
        // themselves, if they have one.
        if (head.Name.Contains(BrightHead)) headParticle.Live()?.Set(on);
        else Move(head, on);
    }

    static void Move(WFDraggableObject part, bool on)
    {
        if (part.Object.FirstBelow<WFEObjectAnimation>() is not { } pictures) return;
        if (on) pictures.PlayTheAnimation();
        else pictures.StandStill();
    }
}
