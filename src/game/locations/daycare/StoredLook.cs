namespace Wrenfold.Custom;

/// <summary>What looks different in its place than about the room: two frames, the first one for the room.</summary>
static class StoredLook
{
    public static void Show(WFDraggableObject thing, bool isStored)
    {
        if (thing.Object.First<WFEObjectAnimation>() is not { } look) return;
        look.Put(open: isStored);
        thing.Physics.UpdateDragCollider(true, true);
        thing.Physics.UpdateSupportCollider();
    }
}
