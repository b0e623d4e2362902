namespace Wrenfold.Custom.Street;

/// <summary>Its socket is not there for things whose names contain none of some words.</summary>
public sealed class WFCStreetNameSensitiveSocket : WFBehaviour
{
    /// <summary>In lower case.</summary>
    public List<string> names = [];

    protected override void Started()
    {
        if (!Fill<WFSocket>(out var socket)) return;
        socket.draggableIgnoreInterogations += CheckIfIgnoreDraggable;
        AtEnd(() => socket.draggableIgnoreInterogations -= CheckIfIgnoreDraggable);
    }

    public bool CheckIfIgnoreDraggable(WFDraggableObject draggable, Vector2 position)
    {
        var name = draggable.Name.ToLowerInvariant();
        foreach (var word in names)
            if (name.Contains(word)) return false;
        return true;
    }
}
