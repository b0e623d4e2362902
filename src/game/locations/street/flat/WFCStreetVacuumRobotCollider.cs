namespace Wrenfold.Custom.Street;

/// <summary>The part of the floor that the robot keeps clean.</summary>
public sealed class WFCStreetVacuumRobotCollider : WFBehaviour
{
    const float LookInterval = 0.4f;

    static readonly List<Hit> hits = [];

    /// <summary>Seconds from a landing until the robot leaves.</summary>
    public float waitTime = 2;

    /// <summary>What has landed last.</summary>
    [Unsaved] public WFDraggableObject? draggableOnCollider;

    /// <summary>As far as the robot drives for a look.</summary>
    internal float FarEnd => area!.Bounds.Left;

    readonly HashSet<WFDraggableObject> lying = [], before = [];
    BoxCollider? area;

    protected override void Started()
    {
        if (Fill(out area) && Object.FirstAbove<WFCStreetVacuumRobot>() is { } robot) Run(Watch(robot));
    }

    /// <summary>Free, at rest, with nobody on it, and with its foot within the area: a tall thing stands as far back as a flat one.</summary>
    internal bool LiesHere(WFDraggableObject thing) =>
        thing is { IsRemoved: false, IsLoose: true, IsMoving: false, IsFalling: false } && thing.Object.IsShown
        && thing.Object.FirstBelow<Creature>() == null && area!.Contains(new(thing.WorldPositionX, thing.Physics.SupportBottom));

    Steps Watch(WFCStreetVacuumRobot robot)
    {
        // What lies there in the morning may stay.
        Look();
        while (true)
        {
            yield return LookInterval;
            before.Clear();
            before.UnionWith(lying);
            Look();
            foreach (var thing in lying)
                if (!before.Contains(thing)) Run(Call(robot, thing));
        }
    }

    void Look()
    {
        lying.Clear();
        if (!Object.IsShown) return;
        Probe.Box(hits, area!.Bounds.Centre.Flat(), area.Bounds.Size.Flat(), layers: PhysicsLayer.InteractiveMask);
        foreach (var hit in hits)
            if (hit.Collider!.Object.First<WFDraggableObject>() is { } thing && LiesHere(thing)) lying.Add(thing);
    }

    Steps Call(WFCStreetVacuumRobot robot, WFDraggableObject thing)
    {
        draggableOnCollider = thing;
        yield return waitTime;
        if (draggableOnCollider.Live() is { } last) robot.GoHere(last.WorldPositionX);
    }
}
