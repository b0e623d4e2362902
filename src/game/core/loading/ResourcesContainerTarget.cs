namespace Wrenfold.Core;

/// <summary>Marks the object that brings a container along: it is made with its scene, never out of a save.</summary>
public sealed class ResourcesContainerTarget : Behaviour
{
    protected override void Created() => Object.NeverSaved = true;
}
