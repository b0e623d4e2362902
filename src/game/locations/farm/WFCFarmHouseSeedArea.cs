namespace Wrenfold.Custom.FarmHouse;

/// <summary>A small plot. A tap or a spade digs it, and then it takes seeds from a packet; another one closes it, unless something lives there.</summary>
public sealed class WFCFarmHouseSeedArea : WFBehaviour, IDug
{
    const int Places = 3;

    public bool isPlowed;
    public WFClickableObject? clickable;
    public SoundClip? digHoleSound;

    /// <summary>Covers the plot while nobody has dug.</summary>
    SpriteDisplay? dirt;
    WFSocket? seedArea;

    /// <summary>A packet stays only while it is poured out.</summary>
    bool IsReceivingSeeds => seedArea!.Count > 0;

    protected override void Started()
    {
        Fill(out seedArea);
        dirt = Transform.Children[0].Object.First<SpriteDisplay>();
        SetPlowed(isPlowed);
        Taps.Hear(this, clickable, Dig);
    }

    public void Dig()
    {
        if (!isPlowed) Plow();
        else if (IsReceivingSeeds || Object.FirstBelow<WFESprout>() is { isDead: false }) return;
        else UnPlow();
        WFSoundManager.Instance?.Play(digHoleSound);
    }

    public void Plow() => SetPlowed(true);

    public void UnPlow()
    {
        SetPlowed(false);
        Object.FirstBelow<WFESprout>()?.Destroy();
    }

    void SetPlowed(bool plowed)
    {
        isPlowed = plowed;
        seedArea!.maxAcceptedItems = plowed ? Places : 0;
        dirt!.Object.Active = !plowed;
    }
}
