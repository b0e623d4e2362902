namespace Wrenfold.Engine;

/// <summary>A thing to make copies of. It belongs to no scene and never changes.</summary>
public sealed class Template : EngineObject
{
    public SceneObject Root { get; }

    public Template(SceneObject root)
    {
        Root = root;
        root.Template = this;
    }

    public override string Name { get => Root.Name; set => Root.Name = value; }

    /// <summary>A copy with the template's own placement, under a parent or at the top of the scene.</summary>
    public SceneObject Copy(SceneObject? parent = null) => Copying.Copy(Root, parent);

    /// <summary>A copy at a place of the world.</summary>
    public SceneObject Copy(Vector3 place, Vector3 angles = default, SceneObject? parent = null) => Copying.Copy(Root, parent, place, angles);
}
