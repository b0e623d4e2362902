namespace Wrenfold.Custom;

/// <summary>Watches over the eggs. When four have hatched she sings, and all flowers open for a while.</summary>
public sealed class WFCPreschoolMotherBird : SceneSingleton<WFCPreschoolMotherBird>
{
    const int Clutch = 4;

    /// <summary>What lies below them: the flowers, and the eggs.</summary>
    public Transform? decorations, eggs;
    public Sprite[] frames = [];
    public SoundClip? soundOnAllEggsHatch;

    /// <summary>Seconds until the flowers close and the eggs begin anew.</summary>
    public float despawnTime = 10;
    public float animationSpeed = 0.15f;

    [Unsaved] public int eggsHatched;
    readonly OneRun celebration;
    SpriteDisplay? spr;
    Eyelid? eye;

    public WFCPreschoolMotherBird() => celebration = new(this);

    protected override void Started()
    {
        if (Instance != this)
        {
            Object.Remove();
            return;
        }
        Fill(out spr);
        if (frames.Length > 0) spr!.Sprite = frames[0];
        eye = new(this, Transform.Children[0].Object.First<SpriteDisplay>());
        eye.Start();
    }

    public void EggHatched()
    {
        if (++eggsHatched < Clutch) return;
        eggsHatched = 0;
        celebration.Start(Celebrate());
        WFSoundManager.Instance?.Play(soundOnAllEggsHatch);
        foreach (var flower in decorations.Live()?.Object.AllBelow<WFCPreschoolFlower>() ?? []) flower.TriggerBlossom(despawnTime);
        foreach (var egg in eggs.Live()?.Object.AllBelow<WFCPreschoolEgg>() ?? []) egg.Despawn(despawnTime);
    }

    Steps Celebrate()
    {
        eye!.Stop();
        yield return Wait.Inner(SpriteFrames.Play(spr, frames, 0, frames.Length - 1, animationSpeed));
        yield return Wait.Inner(SpriteFrames.Play(spr, frames, frames.Length - 1, 0, animationSpeed));
        eye.Start();
    }
}
