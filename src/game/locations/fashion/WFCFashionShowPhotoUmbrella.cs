namespace Wrenfold.Custom;

/// <summary>An umbrella for photographs: a press opens it, and the next one closes it and puts its lamp out.</summary>
public sealed class WFCFashionShowPhotoUmbrella : WFBehaviour
{
    /// <summary>The string of the lamp, and the lamp.</summary>
    public RObject stringSwitch = new(), lightt = new();
    public RObject umbrellaOn = new(), umbrellaOff = new();
    public bool isOn;

    /// <summary>Heard when it closes, and when it opens.</summary>
    public SoundClip? open, close;

    protected override void Started()
    {
        var (closing, opening) = (new OwnedSound(this, open), new OwnedSound(this, close));
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, Show, on =>
        {
            if (!on && stringSwitch.Target?.First<WFCFashionShowUmbrellaString>() is { } cord) cord.isOn = false;
            if (lightt.Target is { } lamp) lamp.Active = false;
            (on ? opening : closing).Play();
        });
    }

    void Show(bool on)
    {
        isOn = on;
        OneShown.Either(on, umbrellaOn.Target, umbrellaOff.Target);
    }
}
