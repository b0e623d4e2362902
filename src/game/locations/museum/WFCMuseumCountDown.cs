namespace Wrenfold.Custom;

/// <summary>Counts down, lamp by lamp. With the last but one the planets begin to pass by, since the rocket flies.</summary>
public sealed class WFCMuseumCountDown : WFBehaviour
{
    /// <summary>By lamp, and for the start.</summary>
    public SoundClip?[] sounds = [];
    public SoundClip? moveForwardsound;
    public RObject rButton = new();

    /// <summary>Has the lamps below it.</summary>
    public Transform? animations;
    public float animSpeed = 1;
    public RObject particle = new();

    readonly OneRun counting;

    public WFCMuseumCountDown() => counting = new(this);

    public void StartAnimation() => counting.Start(PlayingAnimation());

    public void StopAnimation()
    {
        counting.Stop();
        ShowFrame(-1);
    }

    Steps PlayingAnimation()
    {
        var frames = animations!.Children.Count;
        for (var curr = 0; curr < frames; curr++)
        {
            ShowFrame(curr);
            if (curr < sounds.Length) WFSoundManager.Instance?.Play(sounds[curr], is3D: true, target: Transform);
            if (curr > 0 && curr == frames - 2) LiftOff();
            yield return animSpeed;
        }
        rButton.Target?.First<WFCMuseumLaunchButton>()?.StopEverything();
    }

    void LiftOff()
    {
        WFSoundManager.Instance?.Play(moveForwardsound, is3D: true, target: Transform.Parent);
        if (Scenes.All<WFEScrollableObjectList>().Find(static list => list.Name == "PlanetsScroll") is not { } planets) return;
        planets.ShowNext(this, Vector2.Zero);
        particle.Target?.FirstBelow<ParticleEffect>()?.Play();
    }

    void ShowFrame(int shown)
    {
        for (var i = 0; i < animations!.Children.Count; i++) animations.Children[i].Object.Active = i == shown;
    }
}
