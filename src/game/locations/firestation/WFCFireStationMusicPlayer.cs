namespace Wrenfold.Custom.FireStation;

/// <summary>
/// Plays its tracks round and round. The left half of the other button goes on to the next one, the right half back. The music
/// only falls silent when it is switched off, and goes on unheard.
/// </summary>
public sealed class WFCFireStationMusicPlayer : WFBehaviour
{
    const float Beat = 0.4f;

    public RComponent SwitchButton = new();

    /// <summary>The first of its pictures is for silence.</summary>
    public RComponent PlayButton = new();

    /// <summary>A lamp for music, and one for silence.</summary>
    public RObject indicators = new();
    public bool isOn = true;
    public List<SoundClip> musicList = [];
    public List<RComponent> speakers = [];
    [Unsaved] public int index;

    /// <summary>How high a bar can be; the first is where it rests.</summary>
    public List<float> heightList = [];
    public RObject[] equalizerSprites = [];

    /// <summary>Notes that fly about.</summary>
    public WFEInstantiateParticleSystem? particleInstantiate, particleInstantiate2;

    readonly OneRun dancing;
    OwnedSound? ac;

    public WFCFireStationMusicPlayer() => dancing = new(this);

    protected override void Started()
    {
        if (musicList.Count == 0) return;
        ac = new(this, musicList[0], loop: true, volume: 0);
        ac.Play();
        SaveCare.Of(this).Settle(ResetEqualizerPositions);
        RefWait.When(this, Join, [SwitchButton, PlayButton, indicators, .. equalizerSprites]);
    }

    void Join()
    {
        _ = new TapSwitch(this, PlayButton.GetTarget<WFClickableObject>(), isOn, Show);
        Touches.Hear(this, SwitchButton.GetTarget<WFClickableObject>(), down: HandleSwitchButtonOnPointerDown);
    }

    void Show(bool on)
    {
        isOn = on;
        if (ac!.Controller is { } music) music.Volume = on ? 1 : 0;
        SpeakerFrames.Set(speakers, on);
        ShowOne(PlayButton.GetTarget<WFClickableObject>()?.Transform, on ? 1 : 0);
        ShowOne(indicators.Target?.Transform, on ? 0 : 1);
        if (particleInstantiate.Live() is { } left) left.Set(on);
        if (particleInstantiate2.Live() is { } right) right.Set(on);
        if (on) dancing.Start(EqualizerAnimation());
        else
        {
            dancing.Stop();
            ResetEqualizerPositions();
        }
    }

    static void ShowOne(Transform? pair, int shown)
    {
        for (var i = 0; i < 2 && i < pair?.Children.Count; i++) pair.Children[i].Object.Active = i == shown;
    }

    void HandleSwitchButtonOnPointerDown(object sender, Vector2 position)
    {
        var tracks = new Ring(musicList.Count);
        index = position.X < ((WFBehaviour)sender).WorldPositionX ? tracks.Next(index) : tracks.Previous(index);
        if (ac?.Controller is not { Source: { } source } music) return;
        music.Stop();
        source.Clip = musicList[index];
        music.Play();
    }

    Steps EqualizerAnimation()
    {
        while (heightList.Count > 0)
        {
            foreach (var bar in equalizerSprites) Raise(bar, Chance.Int(0, heightList.Count));
            yield return Beat;
        }
    }

    void ResetEqualizerPositions()
    {
        foreach (var bar in equalizerSprites) Raise(bar, 0);
    }

    void Raise(RObject bar, int height)
    {
        if (height < heightList.Count && bar.Target is { } shown) shown.Transform.LocalPosition = new Vector2(shown.Transform.LocalPosition.X, heightList[height]).At(0);
    }
}
