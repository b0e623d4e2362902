/*
 * Turns a component's type into the members that are saved of it. The dictionary holds a function
 * for each listed type; called with a serializer, it runs the fill method named there and collects
 * what that adds. ComponentSerializer asks Find first and goes by the fields of the class where it
 * gets null.
 */
namespace Wrenfold.Core;

/// <summary>
/// The settings of the engine's components that saves keep, each under a number that stays for ever. Older and other apps
/// know the same numbers and kinds of values, also of settings that mean nothing here.
/// </summary>
static partial class ComponentTables
{
    /// <summary>
    /// Types are compared exactly: a class derived from one of these is not found under its base
    /// and needs an entry of its own.
    /// </summary>
    static readonly Dictionary<Type, Func<USerializer, MemberSerializer>> tables = new()
    {
        [typeof(BoxCollider)] = Table<BoxCollider>(Box),
        [typeof(CapsuleCollider)] = Table<CapsuleCollider>(Capsule),
        [typeof(CircleCollider)] = Table<CircleCollider>(Circle),
        [typeof(EdgeCollider)] = Table<EdgeCollider>(Edge),
        [typeof(PolygonCollider)] = Table<PolygonCollider>(Polygon),
        [typeof(PhysicsBody)] = Table<PhysicsBody>(Body),
        [typeof(AnchoredJoint)] = Table<AnchoredJoint>(Anchored),
        [typeof(HingeJoint)] = Table<HingeJoint>(Hinge),
        [typeof(DistanceJoint)] = Table<DistanceJoint>(Distance),
        [typeof(TargetJoint)] = Table<TargetJoint>(Target),
        [typeof(AreaEffector)] = Table<AreaEffector>(Area),
        [typeof(PlatformEffector)] = Table<PlatformEffector>(Platform),
        [typeof(SurfaceEffector)] = Table<SurfaceEffector>(Surface),
        [typeof(LayoutRect)] = Table<LayoutRect>(Layout),
        [typeof(SpriteDisplay)] = Table<SpriteDisplay>(Sprite),
        [typeof(SpriteClipMask)] = Table<SpriteClipMask>(Mask),
        [typeof(SortGroup)] = Table<SortGroup>(Group),
        [typeof(LineDisplay)] = Table<LineDisplay>(Line),
        [typeof(MeshDisplay)] = Table<MeshDisplay>(Mesh),
        [typeof(WorldText)] = Table<WorldText>(Text),
        [typeof(AnimatorComponent)] = Table<AnimatorComponent>(Animator),
        [typeof(SoundSource)] = Table<SoundSource>(Sound),
    };

    /// <summary>
    /// Null for a type without a table. Otherwise each call builds a new MemberSerializer, as
    /// nothing is kept here.
    /// </summary>
    internal static MemberSerializer? Find(Type type, USerializer serializer) => tables.GetValueOrDefault(type)?.Invoke(serializer);

    /// <summary>
    /// The fill method runs only when the returned function is called, because the adder needs the
    /// serializer given then.
    /// </summary>
    static Func<USerializer, MemberSerializer> Table<T>(Action<ClassMemberAdder<T>> fill) where T : Component => serializer =>
    {
        var members = new ClassMemberAdder<T>(serializer);
        fill(members);
        return members.GetMembers();
    };
}
