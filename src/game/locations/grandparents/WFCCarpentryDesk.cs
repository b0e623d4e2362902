/*
 * Keeps the ContentMachine of the log that was last put on the desk. Started subscribes to the
 * socket, and the handler runs before the socket takes the log in.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>A workbench that knows what lies on it.</summary>
public sealed class WFCCarpentryDesk : WFBehaviour
{
    public enum Tools { saw, handSaw, hammer, axe, screwDriver, planer }

    [Record]
    public sealed class Combinations
    {
        public Tools tool1;
        public bool hasBeenWorkedTool1;
        public Tools tool2;
        public bool hasBeenWorkedTool2;
        public Sprite? result;
    }

    [Unsaved] public ContentMachine? currentLogStateMachine;
    [Unsaved] public WFSocket? socket;
    public Tools tool;
    public Combinations[] combinations = [];

    protected override void Started()
    {
        if (Fill(out socket)) Sockets.Hear(this, socket, before: HandleOnBeforeReceivedObject);
    }

    /// <summary>
    /// Becomes null for a thing without a ContentMachine, so readers have to check it.
    /// </summary>
    void HandleOnBeforeReceivedObject(object sender, WFDraggableObject log) => currentLogStateMachine = log.Object.First<ContentMachine>();
}
