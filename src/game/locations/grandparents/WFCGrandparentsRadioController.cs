namespace Wrenfold.Custom.Grandparents;

/// <summary>The old radio. Its buttons walk along a row of lamps, each time to another station; past either end it is off.</summary>
public sealed class WFCGrandparentsRadioController : WFBehaviour
{
    const float Volume = 0.7f, LeastDistance = 7, GreatestDistance = 25;

    /// <summary>The lamps, in the direction of the left button. Of the pictures of each the first one is dark and the second one lit.</summary>
    public Transform[] buttons = [];
    public WFClickableObject? left, right;
    public SoundClip? button, leftSound, rightSound;

    /// <summary>The notes that rise while it plays.</summary>
    public WFEInstantiateParticleSystem? part;
    public List<SoundClip> radioSounds = [];

    [Unsaved] public bool hasBeenClicked;
    [Unsaved] public int soundToPlay, current;

    Stations? ac;

    protected override void Started()
    {
        ac = new(this, [.. radioSounds], loop: true, LeastDistance, GreatestDistance, SoundFalloff.Linear);
        TurnOff();
        // In the morning it is off.
        SaveCare.Of(this).Settle(() => Show(false)).Resume(() => Show(hasBeenClicked));
        PowerCut.Hear(this, TurnOff);
        Taps.Hear(this, left, () => Step(1, leftSound));
        Taps.Hear(this, right, () => Step(-1, rightSound));
    }

    public void TurnOff()
    {
        hasBeenClicked = false;
        Show(false);
    }

    void Step(int way, SoundClip? extra)
    {
        var stations = new Ring(radioSounds.Count);
        soundToPlay = way > 0 ? stations.Next(soundToPlay) : stations.Previous(soundToPlay);
        WFSoundManager.Instance?.Play(button, is3D: true, target: Transform);
        WFSoundManager.Instance?.Play(extra, is3D: true, target: Transform);
        current = hasBeenClicked ? current + way : way > 0 ? 0 : buttons.Length - 1;
        hasBeenClicked = current >= 0 && current < buttons.Length;
        Show(hasBeenClicked);
    }

    void Show(bool on)
    {
        for (var i = 0; i < buttons.Length; i++) Light(i, on && i == current);
        ac!.Hear(on ? soundToPlay : -1, Volume);
        part.Live()?.Set(on);
    }

    void Light(int lamp, bool on)
    {
        var looks = buttons[lamp].Object.AllBelow<SpriteDisplay>(inactiveToo: true);
        for (var i = 0; i < looks.Count; i++) looks[i].Enabled = i > 0 == on;
    }
}
