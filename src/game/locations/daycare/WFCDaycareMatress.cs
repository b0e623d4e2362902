namespace Wrenfold.Custom;

/// <summary>A store for mattresses, one upon the other. Nobody lies down on one that is put away.</summary>
public sealed class WFCDaycareMatress : WFResponse
{
    const string PillowPlace = "Sprites/Pillow_socket", SleepingPlace = "Sprites/MatressInStore_socket (1)";

    /// <summary>Where they lie in the scene, the lowest first.</summary>
    public Vector2[] listOfPos = [];

    readonly Hold shut = new();

    protected override void Started()
    {
        SocketPose.Row(this, GetObject<WFSocket>(), Array.ConvertAll(listOfPos, place => Transform.ToLocal(place.At(0)).Flat()));
        AtEnd(shut.Release);
        // In the morning each pillow was laid flat anew by its own place.
        foreach (var mattress in GetObject<WFSocket>()!.DraggablesList) Store(mattress, true);
    }

    protected override void OnReceivedObject(object sender, WFDraggableObject mattress) => Store(mattress, true);

    protected override void OnRemovedObject(object sender, WFDraggableObject mattress) => Store(mattress, false);

    void Store(WFDraggableObject mattress, bool isStored)
    {
        StoredLook.Show(mattress, isStored);
        // A pillow that is put away with it is plump again.
        if (mattress.Transform.Child(PillowPlace)?.Object.FirstBelow<WFDraggableObject>() is { } pillow) StoredLook.Show(pillow, !isStored);
        ShutStored();
    }

    void ShutStored()
    {
        shut.Release();
        foreach (var mattress in GetObject<WFSocket>()!.DraggablesList)
            foreach (var place in (string[])[PillowPlace, SleepingPlace])
                if (mattress.Transform.Child(place)?.Object.First<BoxCollider>() is { } touched) shut.Take(touched);
    }
}
