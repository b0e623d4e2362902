/*
 * One TapSwitch callback keeps the lid, the tray's socket and the looped music in step with
 * isOpen, which is also the switch's starting value. The lid's click has a callback of its own,
 * apart from the one that sets the state.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>Plays its tune as long as it is open, and only then takes jewels.</summary>
public sealed class WFCGrandparentsJewelryBox : WFBehaviour
{
    const float Volume = 0.5f;

    public SoundClip? music;
    public bool isOpen;

    protected override void Started()
    {
        var lidAnim = Object.FirstOwn<WFEObjectAnimation>();
        var ac = new OwnedSound(this, music, loop: true, volume: Volume);
        var tray = new StateGate(this).WhenOpen(Object.FirstOwn<WFSocket>());
        _ = new TapSwitch(this, Object.FirstOwn<WFClickableObject>(), isOpen, on =>
        {
            isOpen = on;
            lidAnim.Put(on);
            tray.Set(on);
            ac.Set(on);
        }, _ => WFSoundManager.Instance?.Play(lidAnim?.clickSound), TapMoment.Release);
    }
}
