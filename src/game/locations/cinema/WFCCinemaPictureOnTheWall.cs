namespace Wrenfold.Custom.Cinema;

/// <summary>A picture that comes to life for a moment.</summary>
public sealed class WFCCinemaPictureOnTheWall : WFBehaviour
{
    const float Length = 2.1f;

    public SoundClip? sound;

    protected override void Started()
    {
        var anim = Object.First<AnimatorComponent>();
        _ = new TapShow(this, Object.First<IInput>(), Play, () => anim?.Play("Default", 0));

        Steps Play()
        {
            anim?.Play("Play", 0);
            WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);
            yield return Length;
        }
    }
}
