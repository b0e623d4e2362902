namespace Wrenfold.Extensions;

/// <summary>A place for a whole pile, such as a dish rack: the first thing lies in it, and others of its kind lie on that one. Dishes come here empty.</summary>
public sealed class WFEStackInSocket : WFInteractive
{
    WFSocket? socket;
    WFDraggableObject? lastTaken;

    protected override void Created()
    {
        base.Created();
        if (!Fill(out socket)) return;
        Sockets.Hear(this, socket, before: OnBeforeReceive, leave: (_, dish) => lastTaken = dish);
        SocketFilter.Refuse(this, socket, IgnoreObject);
    }

    /// <summary>What lies here already says which kind is meant.</summary>
    bool IgnoreObject(WFDraggableObject thing)
    {
        if (thing.Object.First<WFEStackable>() is not { } stackable) return false;
        foreach (var held in socket!.DraggablesList)
            if (held.Object.First<WFEStackable>() is { } first) return first.ID != stackable.ID;
        return false;
    }

    void OnBeforeReceive(object sender, WFDraggableObject thing)
    {
        // What was only lifted keeps its meal.
        var isBack = thing == lastTaken && !thing.HasMovedOn;
        if (!isBack)
            foreach (var dish in socket!.DraggablesList.ToArray()) EmptyPlates(dish);
        if (thing.Object.First<WFEStackable>() is not { } stackable) return;
        foreach (var held in socket!.DraggablesList)
        {
            if (held == thing || held.Object.First<WFEStackable>() is not { } first || stackable.AddToStackParent(first, null) is not { } pile) continue;
            stackable.CustomMoveToPlace();
            pile.Parent_RefreshStack();
            socket.RemoveOnBeforeRecieveObject(thing);
            return;
        }
    }

    /// <summary>What lay on the dishes is gone.</summary>
    static void EmptyPlates(WFDraggableObject dish)
    {
        foreach (var plate in dish.Object.AllBelow<WFEPlate>())
            while (plate.PlateSocket?.FirstChild is { } food)
            {
                plate.PlateSocket.Remove(food);
                food.DestroyMe();
            }
    }
}
