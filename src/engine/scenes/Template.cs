namespace Wrenfold.Engine;

/// <summary>A thing to make copies of. It belongs to no scene and never changes.</summary>
public sealed class Template(SceneObject root) : EngineObject
{
    public SceneObject Root => root;

    public override string Name { get => root.Name; set => root.Name = value; }

    /// <summary>A copy with the template's own placement, under a parent or at the top of the scene.</summary>
    public SceneObject Copy(SceneObject? parent = null) => Copying.Copy(root, parent);

    /// <summary>A copy at a place of the world.</summary>
    public SceneObject Copy(Vector3 place, Vector3 angles = default, SceneObject? parent = null) => Copying.Copy(root, parent, place, angles);
}
