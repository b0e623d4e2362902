namespace Wrenfold.Extensions;

/// <summary>Hair in a face. Whatever colours that on the head colours it too.</summary>
public sealed class Beard : Behaviour
{
    internal static SpriteDisplay? Of(SceneObject person) => person.FirstBelow<Beard>(inactiveToo: true)?.Object.First<SpriteDisplay>();
}
