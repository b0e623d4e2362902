namespace Wrenfold.Custom.Common;

/// <summary>Switches things that may be somewhere else on the next day.</summary>
public sealed class WFCClickObjectEnabler : ThingSwitch
{
    public RObject[] objectsToSet = [];

    protected override IEnumerable<SceneObject?> Things => objectsToSet.Select(static thing => thing.Target);
}

/// <summary>Switches things that stay with it.</summary>
public sealed class WFCClickObjectEnablerNonR : ThingSwitch
{
    public SceneObject?[] objectsToSet = [];

    protected override IEnumerable<SceneObject?> Things => objectsToSet;
}
