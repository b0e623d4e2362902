namespace Wrenfold.Extensions;

/// <summary>What other things are packed into. One never goes into another.</summary>
public interface IContainer;

static class Packing
{
    /// <summary>People, pets, stacks and whatever is packed itself stay outside.</summary>
    public static bool IsRefused(WFDraggableObject thing)
    {
        var item = thing.Object;
        return item.Tag.Contains("BigCake") || item.Tag.Contains("bag")
            || item.FirstBelow<WFEPetController>() != null
            || item.First<WFEStackable>() is { stack.Count: > 0 }
            || item.FirstBelow<WFECharacterController>() != null
            || item.FirstBelow<IContainer>() != null;
    }
}
