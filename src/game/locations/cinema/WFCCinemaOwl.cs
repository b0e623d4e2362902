namespace Wrenfold.Custom.Cinema;

/// <summary>An owl with film clappers for wings. It claps them, and says something.</summary>
public sealed class WFCCinemaOwl : WFBehaviour
{
    const float Length = 2.2f;

    public SoundClip? onClick1, onClick2, wingsClapping;

    protected override void Started()
    {
        var anim = Object.First<AnimatorComponent>();
        _ = new TapShow(this, Object.First<IInput>(), Clap, () => anim?.Play("Default", 0));

        Steps Clap()
        {
            anim?.Play("Owl", 0);
            WFSoundManager.Instance?.Play(wingsClapping, is3D: true, target: Transform);
            WFSoundManager.Instance?.Play(Chance.Int(0, 2) == 0 ? onClick1 : onClick2, is3D: true, target: Transform);
            yield return Length;
        }
    }
}
