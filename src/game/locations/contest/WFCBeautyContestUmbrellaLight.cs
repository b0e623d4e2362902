/*
 * Keeps two stored flags, open and lit, and derives everything visible from them. Both buttons
 * change the flags, play the matching sound and call Show, which Started also calls so that the
 * stored state appears again.
 */
namespace Wrenfold.Custom.BeautyContest;

/// <summary>A photographer's umbrella: one button opens and shuts it, the other one switches the lamp of an open one.</summary>
public sealed class WFCBeautyContestUmbrellaLight : WFBehaviour
{
    public WFClickableObject? lightClickable, closeClickable;
    public SceneObject? umbrellaLightOn, umbrellaLightOff, umbrellaClosed;
    public SoundClip? openSound, closeSound, onSound, offSound;

    [Stored] bool isOn, isOpen;
    StateGate? gate;

    protected override void Started()
    {
        gate = new StateGate(this).WhenOpen(lightClickable.Live()?.Object.First<BoxCollider>());
        Taps.Hear(this, lightClickable, HandleLightClickable);
        Taps.Hear(this, closeClickable, HandleCloseClickable);
        Show();
    }

    /// <summary>
    /// Either way the lamp goes out, so an umbrella shut while lit opens again dark.
    /// </summary>
    void HandleCloseClickable()
    {
        (isOpen, isOn) = (!isOpen, false);
        Play(isOpen ? openSound : closeSound);
        Show();
    }

    void HandleLightClickable()
    {
        isOn = !isOn;
        Play(isOn ? onSound : offSound);
        Show();
    }

    void Play(SoundClip? sound) => WFSoundManager.Instance?.Play(sound, is3D: true, target: Transform);

    /// <summary>
    /// One picture at a time: shut, open and dark, or open and lit. The gate follows isOpen too, so
    /// the lamp's button works only on an open umbrella.
    /// </summary>
    void Show()
    {
        gate!.Set(isOpen);
        umbrellaClosed.Live()?.Active = !isOpen;
        umbrellaLightOff.Live()?.Active = isOpen && !isOn;
        umbrellaLightOn.Live()?.Active = isOpen && isOn;
    }
}
