namespace Wrenfold.Core;

/// <summary>The screen on which gifts are offered.</summary>
public sealed class WFGiftSystem : SceneSingleton<WFGiftSystem>
{
    public bool IsVisible => false;
}
