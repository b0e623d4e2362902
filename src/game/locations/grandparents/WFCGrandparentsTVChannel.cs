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
        // Not below the set: whatever is there is a channel.
        var cabinet = Transform.Parent!;
        buzzingSoundAc = new(cabinet, buzzingSound, loop: true);
        soundsAc = new(cabinet, sounds, loop: true, LeastDistance, GreatestDistance, SoundFalloff.Linear);
        channels = new(NumOfChilds, (channel, shown) => Transform.Children[channel].Object.Active = shown) { Index = -1 };
        // In the morning it is off.
        SaveCare.Of(this).Settle(ShowNothing).Resume(ShowAgain);
        ShowNothing();
        PowerCut.Hear(this, TurnOff);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (hasBeenClicked && currentChannel + 1 >= NumOfChilds)
        {
            TurnOff();
            WFSoundManager.Instance?.Play(tvOff);
            return;
        }
        if (hasBeenClicked) currentChannel++;
        else WFSoundManager.Instance?.Play(tvOn);
        hasBeenClicked = true;
        switching.Start(Delay());
    }

    /// <summary>Without a click: the power is gone.</summary>
    public void TurnOff()
    {
        switching.Stop();
        (hasBeenClicked, isSearching, currentChannel) = (false, false, 0);
        ShowNothing();
    }

    Steps Delay()
    {
        isSearching = true;
        ShowAgain();
        yield return SearchTime;
        isSearching = false;
        ShowAgain();
        Transform.Children[currentChannel].Object.First<AnimatorComponent>()?.Play("Play");
        WFCDebugLogDisplayer.OwnPrinter($"{NumOfChilds} {currentChannel}");
    }

    void ShowAgain()
    {
        ShowNothing();
        if (!hasBeenClicked) return;
        buzz.Live()?.Show(isSearching ? 1 : SnowAt(rotateThisAntena.Live()?.LocalAngles.Z ?? 0, maximumAngle));
        buzzingSoundAc?.Set(isSearching);
        if (isSearching) return;
        channels!.Index = currentChannel;
        soundsAc?.Hear(currentChannel, 1);
    }

    void ShowNothing()
    {
        channels!.Index = -1;
        buzz.Live()?.Show(0);
        buzzingSoundAc?.Stop();
        StopAllSounds();
    }

    public void StopAllSounds() => soundsAc?.Hear(-1, 0);

    /// <summary>How much snow lies over the picture: none with an aerial that stands upright.</summary>
    internal static float SnowAt(float angle, float maximum) => Math.Clamp(MathF.Abs(MathF.IEEERemainder(angle, 360)) / maximum, 0, 1);
}
