namespace Wrenfold.Extensions;

/// <summary>One pair is enough for a drum, whichever hand has it.</summary>
public sealed class WFEDrumSticks : WFInteractive
{
    internal static int In(WFECharacterController player) => Count(player.socketData.leftHand) + Count(player.socketData.rightHand);

    static int Count(WFSocket? hand)
    {
        var sticks = 0;
        if (hand.Live() is { } held)
            foreach (var thing in held.DraggablesList)
                if (thing.Live()?.Object.Has<WFEDrumSticks>() == true) sticks++;
        return sticks;
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.Object.FirstAbove<WFECharacterController>() is { } player && In(player) > 0 && WFEDrum.Of(player) is { isPlaying: false } drum) drum.PlayMusic();
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (socket.Object.FirstAbove<WFECharacterController>() is { } player && In(player) == 0) WFEDrum.Of(player)?.StopMusic();
    }
}
