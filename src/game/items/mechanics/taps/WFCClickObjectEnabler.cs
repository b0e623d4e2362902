namespace Wrenfold.Custom.Common;

/// <summary>Switches things that may be somewhere else on the next day.</summary>
public sealed class WFCClickObjectEnabler : ThingSwitch
{
    public RObject[] objectsToSet = [];

    protected override IEnumerable<SceneObject?> Things => objectsToSet.Select(static thing => thing.Target);
}
