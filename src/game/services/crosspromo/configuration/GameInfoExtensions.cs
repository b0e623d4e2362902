namespace CrossPromo.Features;

/// <summary>Finds the pictures of a place, and opens it.</summary>
public static class GameInfoExtensions
{
    const string UrlSchemeKey = "url_scheme";

    /// <summary>The picture that falls to this child.</summary>
    /// <param name="Multiple">Whether there were several to choose from.</param>
    public readonly record struct Choice(bool Found, string? Value, int Index, bool Multiple);

    public static Choice TryGetIcon(this GameInfo gameInfo) => gameInfo.TryGetAbTexture("game_icon");
    public static Choice TryGetGameBanner(this GameInfo gameInfo) => gameInfo.TryGetAbTexture("game_banner");
    public static Choice TryGetHorizontalBanner(this GameInfo gameInfo) => gameInfo.TryGetAbTexture("horizontal_banner_icon");

    public static Choice TryGetAbTexture(this GameInfo gameInfo, string key)
    {
        if (!gameInfo.TryGetProperty<ABTextureAssetDynamicProperty>(key, out var option) || option.Values.Length == 0) return default;
        var entry = option.GetEntry(CrossPromoUtils.ABIdentifier, out var index);
        return new(true, entry.Value, index, option.Values.Length > 1);
    }

    /// <summary>False when it is not here and has to be fetched first.</summary>
    public static bool TryOpenApp(this GameInfo gameInfo) => GetIdentifier(gameInfo) is { } identifier && ApplicationHandler.IsAppInstalled(identifier) && ApplicationHandler.OpenApp(identifier);

    /// <summary>
    /// For those who tell installed places from others. Where all of them come together there is no difference to tell,
    /// and whoever leaves installed ones out would have none to show.
    /// </summary>
    public static bool IsAppInstalled(this GameInfo gameInfo) =>
        Device.Facts.Platform != Platform.Desktop && GetIdentifier(gameInfo) is { } identifier && ApplicationHandler.IsAppInstalled(identifier);

    /// <summary>What the device knows it by.</summary>
    static string? GetIdentifier(GameInfo gameInfo)
    {
        if (Device.Facts.Platform != Platform.Apple) return gameInfo.BundleIdentifier;
        if (gameInfo.TryGetProperty<StringDynamicProperty>(UrlSchemeKey, out var scheme)) return scheme.Value;
        Log.Error($"Could not get url scheme for {gameInfo.PublicName} expected key \"{UrlSchemeKey}\"");
        return null;
    }
}
