namespace Wrenfold.Custom.Hospital;

/// <summary>What somebody carries in another form, such as a folded chair, falls down as it was before when they come here.</summary>
public sealed class WFCRemoveShifter : WFBehaviour
{
    /// <summary>Hidden ones count too.</summary>
    public bool removeHiden;

    protected override void Started() => Sockets.Hear(this, Object.First<WFSocket>(), HandleRecieve);

    void HandleRecieve(object sender, WFDraggableObject guest)
    {
        if (Object.FirstAbove<WFRoom>()?.SaveHierarchy.Live() is not { } room) return;
        foreach (var shifter in guest.Object.AllBelow<WFEDraggableShifter>(inactiveToo: removeHiden))
        {
            if (shifter.Object.First<WFDraggableObject>() is not { } thing || thing == guest) continue;
            thing.Active = true;
            thing.CurrentSocketParent.Live()?.Remove(thing);
            WFUtilities.SetParent(thing.Object, room);
            thing.LocalRotation = thing.defaultRotation;
            thing.BeginDrop();
        }
    }
}
