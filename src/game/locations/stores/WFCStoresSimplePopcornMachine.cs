/*
 * Leaves the filling to a PopcornRun, made in Started, which switches sound, particles and lamps
 * through its callback. A press calls generatePopcorn, which hands over colour and picture and
 * raises OnPopcornGenerated if the run accepts the start.
 */
namespace Wrenfold.Custom;

/// <summary>Fills an empty box with popcorn of its colour, a handful each second.</summary>
public sealed class WFCStoresSimplePopcornMachine : WFBehaviour
{
    public enum whatPopCornIsSelected { blue, red, yellow }

    public WFClickableObject? popcornButton;

    /// <summary>How a heap of this colour looks in a box.</summary>
    public Sprite? popcornSprite;
    public RComponent popcornSocket = new();
    public WFEInstantiateParticleSystem? popcornInst;
    public SoundClip? loopSound;
    public whatPopCornIsSelected selectedPopcornColor;
    public RObject machineOn = new(), machineOff = new();

    PopcornRun? popping;

    public event Action? OnPopcornGenerated;

    /// <summary>
    /// Null until Started has made the run.
    /// </summary>
    public WFEPopcornBox? popcornBox => popping?.Box;

    public bool isPlaying => popping is { IsRunning: true };

    protected override void Started()
    {
        var sound = new OwnedSound(this, loopSound);
        popping = new(this, popcornSocket, on =>
        {
            sound.Set(on);
            popcornInst.Live()?.Set(on);
            OneShown.Either(on, machineOn.Target, machineOff.Target);
        });
        Taps.Hear(this, popcornButton, generatePopcorn);
    }

    public void generatePopcorn()
    {
        // The cast goes by number, so blue, red and yellow, 0 to 2, must mean the same in both
        // enums.
        if (popping!.Start((WFEPopcornBox.whatPopCornIsSelected)selectedPopcornColor, popcornSprite)) OnPopcornGenerated?.Invoke();
    }
}
