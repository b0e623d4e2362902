/*
 * Translates between a ticket's value and its pictures through one static table, which a component
 * fills from its own list when it starts. TrySetTicketValue writes a value into a ticket by giving
 * it the matching sprites. No number is stored on the ticket, so GetTicketValue reads the drag
 * sprite back and GetValue judges it by its height. Before the table is filled, setting fails and
 * reading gives 0.
 */
namespace Wrenfold.Custom;

/// <summary>What tickets are worth, which shows in their pictures: the higher, the more.</summary>
public sealed class WFCFrimble1GameTicket : WFBehaviour
{
    const float TooDifferent = 999.99f;

    public static Ticket[] ticketTypes = [];

    public Ticket[] _ticketTypes = [];

    protected override void Started() => ticketTypes = _ticketTypes;

    public static bool TryGetSprite(int value, out Sprite? hold, out Sprite? folded)
    {
        foreach (var type in ticketTypes)
            if (type.value == value)
            {
                (hold, folded) = (type.sprite_hold, type.sprite_folded);
                return true;
            }
        hold = folded = null;
        return false;
    }

    public static bool TrySetTicketValue(WFDraggableObject ticket, int value)
    {
        // The lookup comes first, so an unknown value leaves the ticket as it was.
        if (!TryGetSprite(value, out var hold, out var folded)) return false;
        if (ticket.Sprites?.MainSprite is { } picture) picture.Sprite = hold;
        if (ticket.Object.FirstBelow<WFESpriteManager>(inactiveToo: true) is { } looks) (looks.onDrag, looks.onGround, looks.inSocket) = (hold, folded, hold);
        ticket.Physics.UpdateDragCollider(true, true);
        return true;
    }

    public static int GetTicketValue(WFDraggableObject? ticket) => ticket.Live()?.Object.First<WFESpriteManager>()?.onDrag.Live() is { } sprite ? GetValue(sprite) : 0;

    public static int GetValue(Sprite sprite)
    {
        WFCDebugLogDisplayer.OwnPrinter($"{ticketTypes.Length}");
        if (ticketTypes.Length == 0) return 0;
        var (value, least) = (ticketTypes[0].value, TooDifferent);
        // The nearest height wins. For a sprite 48 high and types 40 and 60 high, the differences
        // are 8 and 12, so the first type's value is returned. On a tie the earlier type stays,
        // and if none is close enough the first type's value stands.
        foreach (var type in ticketTypes)
            if (type.sprite_hold.Live() is { } hold && MathF.Abs(sprite.Rect.Height - hold.Rect.Height) is var difference && difference < least)
                (value, least) = (type.value, difference);
        return value;
    }

    public static bool TryGetValue(Sprite? sprite, out int value)
    {
        foreach (var type in ticketTypes)
            if (type.sprite_hold == sprite)
            {
                value = type.value;
                return true;
            }
        value = 0;
        return false;
    }
}
