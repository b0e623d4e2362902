/*
 * Counts presses while the drawer is shut, and opens it at the one that reaches clickTimeNeeded. A
 * press on the open drawer only shuts it and is not counted. Set keeps isOpen, the animator and
 * the gate on the spawner's socket in step, and an item is asked for after the drawer has opened.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>A till: at the third press its drawer jumps out with something in it, and the next press shuts it.</summary>
public sealed class WFCBakeryCashRegister : WFInteractive
{
    public SoundClip? openSound, closeSound, catchingSound;
    public WFClickSpawner? spawner;
    public int numberTimesClicked, clickTimeNeeded = 3;

    /// <summary>The states of its animator.</summary>
    public string open = "open", close = "close";
    public bool isOpen;

    AnimatorComponent? anim;
    StateGate? drawer;

    protected override void Started()
    {
        anim = Object.First<AnimatorComponent>();
        anim.Live()?.Play(isOpen ? open : close, 1);
        drawer = new StateGate(this, isOpen).WhenOpen(spawner.Live()?.spawnTarget.Live()?.Object.First<WFSocket>());
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        base.OnPointerDown(sender, position);
        if (isOpen)
        {
            Set(false);
            WFSoundManager.Instance?.Play(closeSound);
            return;
        }
        // With clickTimeNeeded at 3, the counts 1 and 2 return here and 3 goes on, starting again
        // from 0.
        if (++numberTimesClicked < clickTimeNeeded) return;
        numberTimesClicked = 0;
        Set(true);
        if (openSound.Live() != null)
        {
            WFSoundManager.Instance?.Play(openSound);
            WFSoundManager.Instance?.Play(catchingSound);
        }
        spawner.Live()?.GenerateNewItem();
    }

    void Set(bool on)
    {
        isOpen = on;
        anim.Live()?.Play(on ? open : close);
        drawer?.Set(on);
    }
}
