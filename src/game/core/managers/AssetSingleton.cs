namespace Wrenfold.Core;

/// <summary>A data asset that publishes itself when it is loaded.</summary>
public abstract class AssetSingleton<T> : DataAsset where T : AssetSingleton<T>
{
    static T? instance;

    public static T? Instance => instance.Live();

    protected override void SwitchedOn() => instance = this as T;
}
