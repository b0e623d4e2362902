namespace Wrenfold.Custom.Street;

/// <summary>Holds what belongs to the library, which looks different there, and drops everything else.</summary>
public sealed class WFCStreetCardHolder : WFBehaviour
{
    static readonly NameWords library = new(["library"], ignoreCase: true);

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        DelegateDraggable take = (_, thing) =>
        {
            if (library.FindIn(thing.Name)) Show(thing, isHeld: true);
            else socket.Discard(thing);
        };
        DelegateDraggable release = (_, thing) => Show(thing, isHeld: false);
        Sockets.Hear(this, socket, before: take, leave: release);
    }

    /// <summary>The first look is for a free card, the second for one that is held.</summary>
    static void Show(WFDraggableObject card, bool isHeld)
    {
        if (card.NumOfChilds == 0 || card.Transform.Children[0].Children is not { Count: > 1 } looks) return;
        looks[0].Object.Active = !isHeld;
        looks[1].Object.Active = isHeld;
        card.Physics.Refit();
    }
}
