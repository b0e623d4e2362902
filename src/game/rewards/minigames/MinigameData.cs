namespace Wrenfold.Core;

/// <summary>Names the scene of a close-up game.</summary>
public sealed class MinigameData : DataAsset
{
    public string gameSceneName = "";
}
