namespace Wrenfold.Custom;

/// <summary>A hook that takes rackets of any size, but of other things only what is smaller than itself.</summary>
public sealed class WFCSchoolRacketsGoBack : WFBehaviour
{
    /// <summary>Is in the name of a racket, in small letters.</summary>
    public string draggableEnters = "";

    protected override void Started()
    {
        var socket = Object.First<WFSocket>()!;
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
            if (thing.Name.Contains(draggableEnters, StringComparison.OrdinalIgnoreCase)) socket.RemoveIfDraggableIsBigger = strict;
        }
    }
}
