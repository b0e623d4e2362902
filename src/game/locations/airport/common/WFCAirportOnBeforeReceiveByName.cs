namespace Wrenfold.Custom.Airport;

/// <summary>Lets things of one name into the socket beside it however large they are; others have to fit.</summary>
public sealed class WFCAirportOnBeforeReceiveByName : WFBehaviour
{
    /// <summary>A part of the name, in the same letters.</summary>
    public string nameToReceive = "";

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        DelegatePositionedDraggable enter = (_, thing, _) => SetStrict(thing, false), exit = (_, thing, _) => SetStrict(thing, true);
        socket.OnDraggableEnterOverMe += enter;
        socket.OnDraggableExitOverMe += exit;
        AtEnd(() =>
        {
            socket.OnDraggableEnterOverMe -= enter;
            socket.OnDraggableExitOverMe -= exit;
        });

        void SetStrict(WFDraggableObject thing, bool strict)
        {
            if (thing.Name.Contains(nameToReceive)) socket.RemoveIfDraggableIsBigger = strict;
        }
    }
}
