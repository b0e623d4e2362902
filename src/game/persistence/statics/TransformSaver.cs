/*
 * Saves position, scale and rotation relative to the parent, and sets them again on loading. The
 * parent itself isn't recorded, so the object returns to the same place in the world only if its
 * parent stands as it did. A block that can't be read leaves the transform alone.
 */
namespace Wrenfold.Core;

/// <summary>Keeps where its object is.</summary>
public sealed class TransformSaver : StaticSaverBase
{
    [Record]
    public struct TransformData
    {
        public Vector3 LocalPosition, LocalScale;
        public Quaternion LocalRotation;
    }

    protected override void Save(USerializer serializer, SerializerOutput output) => serializer.Serialize(output, new TransformData
    {
        LocalPosition = Transform.LocalPosition,
        LocalScale = Transform.LocalScale,
        LocalRotation = Transform.LocalTurn,
    });

    protected override void Load(USerializer serializer, SerializerInput input)
    {
        var data = new TransformData();
        if (!serializer.TryDeserialize(input, ref data)) return;
        Transform.LocalPosition = data.LocalPosition;
        Transform.LocalScale = data.LocalScale;
        Transform.LocalTurn = data.LocalRotation;
    }
}
