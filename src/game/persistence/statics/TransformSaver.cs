namespace Wrenfold;

/// <summary>Keeps where its object is.</summary>
public sealed class TransformSaver : StaticSaverBase
{
    [Record]
    public struct TransformData
    {
        public Vector3 LocalPosition, LocalScale, LocalAngles;
    }

    protected override void Save(USerializer serializer, SerializerOutput output) => serializer.Serialize(output, new TransformData
    {
        LocalPosition = Transform.LocalPosition,
        LocalScale = Transform.LocalScale,
        LocalAngles = Transform.LocalAngles,
    });

    protected override void Load(USerializer serializer, SerializerInput input)
    {
        var data = new TransformData();
        serializer.TryDeserialize(input, ref data);
        Transform.LocalPosition = data.LocalPosition;
        Transform.LocalScale = data.LocalScale;
        Transform.LocalAngles = data.LocalAngles;
    }
}
