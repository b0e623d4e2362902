namespace Wrenfold.Custom.Grandparents;

/// <summary>
/// The old television. Each press looks for the next channel in the snow, and the one after the last channel turns it off.
/// The channels are its children. How clear they are is up to the aerial.
/// </summary>
public sealed class WFCGrandparentsTVChannel : WFInteractive
{
    const float SearchTime = 2, LeastDistance = 7, GreatestDistance = 25;

    public SoundClip? tvOn, tvOff, buzzingSound;

    /// <summary>One for each channel. They play all the time, and one is heard.</summary>
    public SoundClip[] sounds = [];

    /// <summary>Turned so far, the aerial brings nothing but snow.</summary>
    public float maximumAngle = 60;
    public Transform? rotateThisAntena;
    public WFCGrandparentsBuzzingEffect? buzz;

    [Unsaved] public int currentChannel;

    readonly OneRun switching;
    OneShown? channels;
    Stations? soundsAc;
    OwnedSound? buzzingSoundAc;

    public WFCGrandparentsTVChannel() => switching = new(this);

    public bool hasBeenClicked { get; private set; }

    public bool isSearching { get; private set; }

    protected override void Started()
    {
        buzzingSoundAc = new(this, buzzingSound, loop: true);
        soundsAc = new(this, sounds, loop: true, LeastDistance, GreatestDistance, SoundFalloff.Linear);
        channels = new(NumOfChilds, (channel, shown) => Transform.Children[channel].Object.Active = shown) { Index = -1 };
        buzz.Live()?.Show(0);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        buzzingSoundAc?.Stop();
        switching.Start(Delay());
    }

    /// <summary>Without a click: the power is gone.</summary>
    public void TurnOff()
    {
        switching.Stop();
        buzzingSoundAc?.Stop();
        (hasBeenClicked, isSearching, currentChannel) = (false, false, 0);
        Hide();
        buzz.Live()?.Show(0);
    }

    Steps Delay()
    {
        if (!hasBeenClicked)
        {
            WFSoundManager.Instance?.Play(tvOn);
            hasBeenClicked = true;
        }
        else if (++currentChannel >= NumOfChilds)
        {
            TurnOff();
            WFSoundManager.Instance?.Play(tvOff);
            yield break;
        }
        Hide();
        isSearching = true;
        buzz.Live()?.Show(1);
        buzzingSoundAc?.Play();
        yield return SearchTime;
        isSearching = false;
        buzzingSoundAc?.Stop();
        buzz.Live()?.Show(SnowAt(rotateThisAntena.Live()?.LocalAngles.Z ?? 0, maximumAngle));
        channels!.Index = currentChannel;
        soundsAc?.Hear(currentChannel, 1);
        Transform.Children[currentChannel].Object.First<AnimatorComponent>()?.Play("Play");
    }

    void Hide()
    {
        channels!.Index = -1;
        StopAllSounds();
    }

    public void StopAllSounds() => soundsAc?.Hear(-1, 0);

    /// <summary>How much snow lies over the picture: none with an aerial that stands upright.</summary>
    internal static float SnowAt(float angle, float maximum) => Math.Clamp(MathF.Abs(MathF.IEEERemainder(angle, 360)) / maximum, 0, 1);
}
