namespace Wrenfold.Harness;

/// <summary>Holds what is saved of a room and what is not, for a look at it.</summary>
public sealed class SpritesChecker : Behaviour
{
    public List<SceneObject> SaveHierarchy = [], NonSaveHierarchy = [];
}
