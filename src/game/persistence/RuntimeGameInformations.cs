namespace Wrenfold;

/// <summary>What identifies this app among its siblings.</summary>
public sealed class RuntimeGameInformations : DataAsset
{
    static RuntimeGameInformations? instance;

    public Sprite? loadingScreenMainSprite;

    public static RuntimeGameInformations? Instance =>
        instance.Live() ?? (instance = Resources.Get<RuntimeGameInformations>(nameof(RuntimeGameInformations)));
}

public static class CoreAppUtils
{
    /// <summary>Whether the location may load; not while the app that hosts the files asks for something.</summary>
    public static bool applicationLoaded = true;
}
