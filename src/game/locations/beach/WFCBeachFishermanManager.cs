using Wrenfold.Custom.Beach;

namespace Wrenfold.Custom;

/// <summary>A seat on the pier with a quicker reel. What bites here lets itself be carried away.</summary>
public sealed class WFCBeachFishermanManager : FishingSeat
{
    const float time = 1;

    public SoundClip? goSound;

    protected override SoundClip? CastSound => goSound;
    protected override float WayTime => time;
}
