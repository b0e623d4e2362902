/*
 * Turns a tap into a pull of the string, which slides down, tries to switch the lamp at the bottom
 * and slides back. The umbrella's isOn decides whether the lamp may change, and the umbrella
 * clears isOn here when it closes.
 */
namespace Wrenfold.Custom;

/// <summary>The string of a lamp in an umbrella. It works only while that is open.</summary>
public sealed class WFCFashionShowUmbrellaString : WFBehaviour
{
    const float Rest = -0.7f, Pulled = -1, PullTime = 0.25f;

    public RObject umbrellaStatus = new(), lightOn = new();

    /// <summary>The lamp is lit.</summary>
    public bool isOn;
    public SoundClip? goingOn, goingOff;

    OwnedSound? contrOn, contrOff;

    protected override void Started()
    {
        (contrOn, contrOff) = (new(this, goingOn), new(this, goingOff));
        var button = Object.First<WFClickableObject>();
        var place = Transform.LocalPosition.X;
        // Declared first because the callback below has to call Shut on it.
        TwoPlaces? pull = null;
        pull = new TwoPlaces(this, false, PullTime, reached: isDown =>
        {
            // Coming back up is reported too, and must not switch the lamp again.
            if (!isDown) return;
            MoveStringBack();
            pull!.Shut();
        }).Slide(Transform, new(place, Rest), new Vector2(place, Pulled)).Locks(button);
        Taps.Hear(this, button, pull.Open);
    }

    void MoveStringBack()
    {
        // A missing umbrella counts as closed: only the off sound plays, and isOn stays.
        if (umbrellaStatus.Target?.First<WFCFashionShowPhotoUmbrella>() is not { isOn: true })
        {
            contrOff!.Play();
            return;
        }
        isOn = !isOn;
        if (lightOn.Target is { } lamp) lamp.Active = isOn;
        (isOn ? contrOn : contrOff)!.Play();
    }
}
