namespace CrossPromo;

public interface IDynamicProperties
{
    IEnumerable<DynamicProperty> GetOptions();
}

[Record]
public abstract class HaveDynamicProperties : IDynamicProperties
{
    public List<BooleanDynamicProperty> BooleanOptions = [];
    public List<TextureAssetDynamicProperty> AssetOptions = [];
    public List<StringDynamicProperty> StringOptions = [];
    public List<ABBooleanDynamicProperty> ABBooleanOptions = [];
    public List<ABTextureAssetDynamicProperty> ABAssetOptions = [];
    public List<ABStringDynamicProperty> ABStringOptions = [];

    /// <summary>Of two with the same key the first one counts.</summary>
    public IEnumerable<DynamicProperty> GetOptions() =>
        StringOptions.Concat<DynamicProperty>(BooleanOptions).Concat(AssetOptions).Concat(ABStringOptions).Concat(ABBooleanOptions).Concat(ABAssetOptions);
}

/// <summary>What one place tells of the others.</summary>
[Record]
public sealed class CrossPromoConfiguration : HaveDynamicProperties
{
    public string? PublicName;
    public List<GamesGroup> Groups = [];
}

/// <summary>What one banner or one part of a screen shows.</summary>
[Record]
public sealed class GamesGroup : HaveDynamicProperties
{
    public string GroupKey = "";
    public List<GameInfoReference> Items = [];
}

/// <summary>A place within a group. Its options count there alone.</summary>
[Record]
public sealed class GameInfoReference : HaveDynamicProperties
{
    public string GameInfoKey = "";
}

/// <summary>A place of the family, with its pictures.</summary>
[Record]
public sealed class GameInfo : HaveDynamicProperties
{
    public string BundleIdentifier = "";
    public string? PublicName;
}

public readonly struct ResolvedGameInfo(GameInfoReference reference, GameInfo info)
{
    public GameInfoReference Reference { get; } = reference ?? throw new ArgumentNullException(nameof(reference));
    public GameInfo Info { get; } = info ?? throw new ArgumentNullException(nameof(info));
}
