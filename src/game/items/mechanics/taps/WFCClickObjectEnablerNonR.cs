namespace Wrenfold.Custom.Common;

/// <summary>Switches things that stay with it.</summary>
public sealed class WFCClickObjectEnablerNonR : ThingSwitch
{
    public SceneObject?[] objectsToSet = [];

    protected override IEnumerable<SceneObject?> Things => objectsToSet;
}
