/*
 * Sets a filter on the socket of its own object when it starts, and does nothing if there is no
 * socket.
 */
namespace Wrenfold.Custom.FarmHouse;

/// <summary>Its socket takes nothing but eggs.</summary>
public sealed class WFCFarmHouseOnlyEggs : WFBehaviour
{
    protected override void Started()
    {
        if (Object.First<WFSocket>() is { } socket) SocketFilter.Refuse(this, socket, static thing => !IsEgg(thing));
    }

    /// <summary>
    /// Both the component and the name must fit: a food item called "Egg_1" passes, one called
    /// "Eggplant_1" does not.
    /// </summary>
    static bool IsEgg(WFDraggableObject thing) => (thing.Object.Has<WFEFoodItem>() || thing.Object.Has<WFEEgg>()) && IsEgg(thing.Name);

    /// <summary>An eggplant is none.</summary>
    internal static bool IsEgg(string name) =>
        name.Contains("egg", StringComparison.OrdinalIgnoreCase) && !name.Contains("eggplant", StringComparison.OrdinalIgnoreCase);
}
