namespace Wrenfold.Custom;

/// <summary>Sings when she is tapped, and once by herself for whoever only looks at her.</summary>
public sealed class WFCBeachMermaid : WFBehaviour
{
    const float Patience = 10, Song = 5, Volume = 0.4f;

    public SoundClip[] mermaidSong = [];

    TapShow? singing;
    InRoom? near;
    WFEObjectAnimation? anim;
    WFEInstantiateParticleSystem? ps;

    protected override void Started()
    {
        Fill(out anim);
        FillFromCildren(out ps);
        singing = new(this, Object.First<WFClickableObject>(), Sing, Rest, moment: TapMoment.Release);
        var greets = new OneRun(this);
        near = new(this, shows =>
        {
            if (shows) greets.Start(StartAnimation());
            else greets.Stop();
        });
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            greets.Stop();
            near.Leave();
        }, TapMoment.Release);
    }

    Steps StartAnimation()
    {
        yield return Patience;
        near!.Leave();
        singing!.Play();
    }

    Steps Sing()
    {
        anim.Live()?.PlayTheAnimation();
        ps.Live()?.Play();
        if (mermaidSong.Length > 0) WFSoundManager.Instance?.Play(mermaidSong[Chance.Int(0, mermaidSong.Length)], Volume, is3D: true, target: Transform);
        yield return Song;
    }

    void Rest()
    {
        ps.Live()?.Set(false);
        anim.Live()?.StandStill();
    }
}
