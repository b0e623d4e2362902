namespace Wrenfold.Custom;

/// <summary>A tap lights it or blows it out.</summary>
public sealed class CandleBehaviour : TapReaction
{
    public SceneObject? flameSprite;
    public SoundClip? onSound, offSound;

    protected override void Tapped(Vector2 position)
    {
        if (flameSprite.Live() is not { } flame) return;
        WFSoundManager.Instance?.Play(flame.Active ? offSound : onSound);
        flame.Active = !flame.Active;
    }
}
