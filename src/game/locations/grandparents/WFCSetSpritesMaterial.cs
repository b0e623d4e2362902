namespace Wrenfold.Custom;

/// <summary>Gives one material to all pictures of some things.</summary>
public sealed class WFCSetSpritesMaterial : Behaviour
{
    public Material? spriteMat;
    public SceneObject[] templates = [];

    protected override void Started()
    {
        foreach (var thing in templates)
            foreach (var sprite in thing.AllBelow<SpriteDisplay>(inactiveToo: true)) sprite.SharedMaterial = spriteMat;
    }
}
