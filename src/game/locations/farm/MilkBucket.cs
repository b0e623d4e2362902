namespace Wrenfold.Custom.FarmHouse;

/// <summary>A bucket as the cow and the milk machine see it: its milk is as high as the third of its pictures is scaled.</summary>
static class MilkBucket
{
    public const float Empty = 0.01f;

    public static Transform? LevelOf(WFDraggableObject thing) =>
        thing.Name.Contains("Bucket") && thing.Transform.Children is [{ Children: [_, _, var milk, ..] }, ..] ? milk : null;

    public static void Splash(WFDraggableObject bucket, string name, bool on)
    {
        foreach (var effect in bucket.Object.AllBelow<WFEInstantiateParticleSystem>())
            if (effect.Name.Contains(name)) effect.Set(on);
    }
}
