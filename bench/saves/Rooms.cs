namespace Wrenfold.Bench;

/// <summary>2,500 things to carry: each an object with its pictures on another one, and eight components on the two.</summary>
static class Rooms
{
    internal const int Things = 2500;

    internal static SceneObject Make()
    {
        var room = new SceneObject("room") { Active = false };
        for (var i = 0; i < Things; i++)
        {
            var thing = new SceneObject("thing " + i, room) { Layer = Layers.Number("L_INTERACTIVE") };
            thing.Transform.LocalPosition = new(i % 50, i / 50, 0);
            thing.Add<PhysicsBody>();
            thing.Add<BoxCollider>().IsTrigger = true;
            thing.Add<BoxCollider>().Size = new(0.8f, 0.2f);
            thing.Add<WFPhysics>();
            thing.Add<WFDraggableObject>().socketTags = [new(new(@"Kitchen\Cup"), Vector2.Zero, 0, false)];
            var pictures = new SceneObject("pictures", thing);
            pictures.Add<WFSprites>();
            pictures.Add<SpriteDisplay>().Color = Color.Blue;
            pictures.Add<SortGroup>().SortingOrder = i;
        }
        return room;
    }

    internal sealed class NoAssets : IAssetDatabase
    {
        public bool GetUniqueIdForAsset(EngineObject asset, out int uniqueId)
        {
            uniqueId = 0;
            return false;
        }

        public EngineObject? GetCachedLocalAsset(int uniqueId) => null;
        public EngineObject? GetCachedDiskAsset(int uniqueId) => null;
        public EngineObject? ReadDiskAsset(int uniqueId) => null;
        public void CacheObject(EngineObject asset, int uniqueId) { }
    }
}
