namespace Wrenfold.Custom.BeautyContest;

/// <summary>A computer that chooses the backdrop. It shows which one hangs.</summary>
public sealed class WFCBeautyContestComputerScreen : TapReaction
{
    public Sprite[] computerBGs = [], photoScreenBGs = [];
    public SpriteDisplay? computerScreen, photoScreen;
    public SoundClip? tapSound;

    /// <summary>It is the same one in the morning.</summary>
    public int currentBackgroundIndex;

    protected override void Started() => Show();

    protected override void Tapped(Vector2 position)
    {
        WFSoundManager.Instance?.Play(tapSound);
        currentBackgroundIndex = new Ring(computerBGs.Length).Next(currentBackgroundIndex);
        Show();
    }

    void Show()
    {
        computerScreen.Live()?.Sprite = computerBGs[currentBackgroundIndex];
        photoScreen.Live()?.Sprite = photoScreenBGs[currentBackgroundIndex];
    }
}
