namespace Wrenfold.Extensions;

/// <summary>The clapper of a film: one press opens its top, the next one shuts it.</summary>
public sealed class WFEActionBoard : WFInteractive
{
    const float OpenAngle = -10.5f;

    public SpriteDisplay? topSprite;
    public SoundClip? sound;
    [Stored] bool isOpen;

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        isOpen = !isOpen;
        if (topSprite.Live() is { } top) top.Transform.LocalAngles = new(0, 0, isOpen ? OpenAngle : 0);
        if (isOpen) WFSoundManager.Instance?.Play(sound);
    }
}
