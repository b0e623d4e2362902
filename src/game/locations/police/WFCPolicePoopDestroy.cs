namespace Wrenfold.Custom.Police;

/// <summary>When this was the last one that lay about, the bag dispenser is quiet again.</summary>
public sealed class WFCPolicePoopDestroy : WFBehaviour
{
    /// <summary>So many wait while one is out.</summary>
    const int AllButOne = 3;

    public RComponent spawner = new();

    /// <summary>What rings.</summary>
    public RObject anim = new();

    protected override void Started()
    {
        if (Fill<WFDraggableObject>(out var poop)) Things.Hear(this, poop, gone: Draggable_OnDestroyEvent);
    }

    void Draggable_OnDestroyEvent(object sender)
    {
        if (spawner.GetTarget<WFClickSpawner>()?.AvailItemsCount == AllButOne) anim.Target.Live()?.First<WFCPoliceBagMachineRing>()?.Ring(false);
    }
}
