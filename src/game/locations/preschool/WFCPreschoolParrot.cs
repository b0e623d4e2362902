namespace Wrenfold.Custom;

/// <summary>A parrot on its perch. It says something and flaps its wings.</summary>
public sealed class WFCPreschoolParrot : TappedFrames
{
    public SoundClip[] sounds = [];

    protected override void Started()
    {
        base.Started();
        new Eyelid(this, Transform.Children[0].Object.First<SpriteDisplay>()).Start();
    }

    protected override Steps Answer()
    {
        if (sounds.Length > 0) WFSoundManager.Instance?.Play(Chance.Pick(sounds));
        yield return Wait.Inner(Forwards());
        yield return Wait.Inner(Backwards(to: 0));
    }
}
