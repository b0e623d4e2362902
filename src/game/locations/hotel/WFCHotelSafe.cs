/*
 * The socket refuses a thing when IgnoreDraggable returns true, which means that its name contains
 * none of the words.
 */
namespace Wrenfold.Custom.Hotel;

/// <summary>A safe that takes nothing but money.</summary>
public sealed class WFCHotelSafe : WFBehaviour
{
    /// <summary>
    /// Contains heeds case, so a name with only MONEY is refused.
    /// </summary>
    static readonly string[] words = ["Money", "money", "Cash", "cash"];

    protected override void Started()
    {
        if (Fill<WFSocket>(out var socket)) SocketFilter.Refuse(this, socket, thing => IgnoreDraggable(thing, default));
    }

    public static bool IgnoreDraggable(WFDraggableObject draggable, Vector2 position) => !Array.Exists(words, draggable.Name.Contains);
}
