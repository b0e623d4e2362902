namespace Wrenfold.Custom;

/// <summary>Whoever lies down beside the pharaoh falls asleep, until he has all his jewels.</summary>
public sealed class WFCMuseumPharaohWakeUp : WFBehaviour
{
    public WFSocket? leftSocket, rightSocket;

    /// <summary>How many jewels wake the sleepers.</summary>
    public int maxJewels;
    WFSocket? jewels;

    protected override void Started()
    {
        if (Fill(out jewels)) Sockets.Hear(this, jewels, HandleSocketReceive);
        Sockets.Hear(this, leftSocket, HandleLieDown);
        Sockets.Hear(this, rightSocket, HandleLieDown);
    }

    static void HandleLieDown(object sender, WFDraggableObject sleeper) => sleeper.Object.First<WFECharacterController>()?.CloseCharacterEyes(false);

    void HandleSocketReceive(object sender, WFDraggableObject jewel)
    {
        if (jewels!.Count != maxJewels) return;
        Wake(leftSocket);
        Wake(rightSocket);
    }

    static void Wake(WFSocket? bed)
    {
        if (bed.Live()?.FirstChild?.Object.First<WFECharacterController>() is not { } sleeper) return;
        sleeper.visualData.OpenEyes();
        sleeper.OpenCharacterEyes(false);
    }
}
