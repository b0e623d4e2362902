using System.Runtime.CompilerServices;

namespace Wrenfold.Core;

/// <summary>
/// Writes the identity of a sprite, and for one whose picture lies in the asset database how it is cut out of it: then it is
/// made again where nobody brought it along.
/// </summary>
public sealed class SpriteSerializer : ObjectSerializer
{
    const int LargestSmallSide = 512, AtlassSize = 1024;

    /// <summary>What a sprite was before its picture moved to an atlas. It is saved as that.</summary>
    sealed record OriginalData(int TextureUniqueId, bool IsBig, Rect Rect, Vector4 Border, Vector2 Pivot);

    static readonly ConditionalWeakTable<Sprite, OriginalData> originals = [];

    /// <summary>Takes the pictures of small sprites while many things are loaded; none at other times.</summary>
    public static AtlassBuilder? AtlassBuilder { get; private set; }

    /// <summary>Small pictures that come with what is loaded share a few atlases.</summary>
    internal static void IntoAtlasses(Action load)
    {
        AtlassBuilder = new(AtlassSize, AtlassSize);
        try
        {
            load();
        }
        finally
        {
            AtlassBuilder = null;
        }
    }

    public override void Write(EngineObject thing, bool isRoot, SerializerOutput output, IAssetDatabase assets)
    {
        var sprite = (Sprite)thing;
        if (!assets.GetUniqueIdForAsset(sprite, out var identity)) Log.Warning($"Sprite {sprite} was not in the asset database and was generated, skipping serialization!");
        output.WriteInt(identity);
        if (identity == 0) return;
        if (!originals.TryGetValue(sprite, out var from)) from = Describe(sprite, assets);
        output.WriteInt(from.TextureUniqueId);
        if (from.TextureUniqueId == 0) return;
        output.WriteString(sprite.Name);
        output.WriteBool(from.IsBig);
        output.WriteFloat(sprite.PixelsPerUnit);
        output.WriteVector4(from.Border);
        output.WriteRect(from.Rect);
        output.WriteFloat(from.Pivot.X);
        output.WriteFloat(from.Pivot.Y);
    }

    static OriginalData Describe(Sprite sprite, IAssetDatabase assets)
    {
        assets.GetUniqueIdForAsset(sprite.Texture, out var texture);
        var isBig = Math.Max(sprite.Texture.Width, sprite.Texture.Height) > LargestSmallSide;
        return new(texture, isBig, sprite.Rect, sprite.Border, sprite.Pivot * sprite.Rect.Size / sprite.Texture.Size);
    }

    public override void Read(SerializerInput input, IAssetDatabase assets, ref EngineObject? made)
    {
        var identity = input.ReadInt();
        if (identity == 0) return;
        made = assets.GetCachedLocalAsset(identity) as Sprite;
        if (made != null || input.ReadInt() is var textureIdentity && textureIdentity == 0) return;
        var name = input.ReadString() ?? "";
        var isBig = input.ReadBool();
        var pixelsPerUnit = input.ReadFloat();
        var (border, rect) = (input.ReadVector4(), input.ReadRect());
        var pivot = new Vector2(input.ReadFloat(), input.ReadFloat());
        var atlasses = isBig ? null : AtlassBuilder;
        var picture = atlasses == null ? assets.GetCachedDiskAsset(textureIdentity) : assets.ReadDiskAsset(textureIdentity);
        if (picture is not Texture texture || !IsWithin(rect, texture)) return;

        var ownPivot = pivot * texture.Size / rect.Size;
        var sprite = atlasses == null
            ? new Sprite(texture, rect, ownPivot, pixelsPerUnit, border) { Name = name }
            : atlasses.CreateSprite(texture, rect, name, ownPivot, pixelsPerUnit, border);
        if (sprite.Texture != texture)
        {
            originals.Add(sprite, new(textureIdentity, isBig, rect, border, pivot));
            texture.RemoveNow();
        }
        assets.CacheObject(sprite, identity);
        made = sprite;
    }

    static bool IsWithin(Rect rect, Texture texture) =>
        rect is { X: >= 0, Y: >= 0, Width: > 0, Height: > 0 } && rect.Right <= texture.Width && rect.Top <= texture.Height;
}
