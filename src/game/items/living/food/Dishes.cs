namespace Wrenfold.Extensions;

/// <summary>What machines and sinks do with cups, bowls and plates.</summary>
static class Dishes
{
    /// <summary>Nothing is left in it or on it.</summary>
    public static void Clean(WFDraggableObject dish)
    {
        dish.Object.First<WFECup>()?.Empty();
        dish.Object.First<WFECoffeeCup>()?.Empty();
        if (dish.Object.First<WFEBowl>() is { } bowl)
        {
            bowl.RemoveAll();
            bowl.Empty();
        }
        if (dish.Object.FirstBelow<WFEPlate>() is not { } plate) return;
        plate.RemoveSoup();
        if (plate.PlateSocket is not { } place) return;
        // What began its life on this plate would come back onto it, and not to where the plate stood then.
        var capacity = place.maxAcceptedItems;
        place.maxAcceptedItems = 0;
        foreach (var food in place.DraggablesList.ToArray()) food.DestroyMe();
        place.maxAcceptedItems = capacity;
    }

    /// <summary>What stands in a socket takes nothing in: no food onto a plate in the rack.</summary>
    public static void CloseIn(WFBehaviour owner, WFSocket? socket)
    {
        if (socket.Live() is not { } rack) return;
        var hold = new Hold();
        WFBehaviour.DelegateDraggable hear = (_, _) => Close();
        Sockets.Hear(owner, rack, hear, hear);
        owner.AtEnd(hold.Release);
        Close();

        void Close()
        {
            hold.Release();
            foreach (var dish in rack.DraggablesList)
                foreach (var place in dish.Object.AllBelow<WFSocket>()) hold.Take(place);
        }
    }
}
