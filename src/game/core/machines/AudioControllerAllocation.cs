/*
 * On entering its state, asks WFSoundManager for a controller for the clip, stores it in a machine
 * variable and finishes at once, whether or not that worked.
 */
namespace Wrenfold.Core;

/// <summary>Gives a content machine a controller for a clip. The machine plays it itself.</summary>
public sealed class AudioControllerAllocation : MachineAction
{
    public ObjectVariable? clip, controller;
    public SceneObjectVariable? target;
    public SwitchVariable? lockController, is3D, playOnAwake;

    protected override void Entered()
    {
        Allocate();
        Finish();
    }

    void Allocate()
    {
        // Checked first, so that no controller is allocated without a variable to receive it.
        if (Linked(controller) is not { } result) return;
        if (Linked(clip)?.Value.Live() is not SoundClip sound)
        {
            Log.Warning("Missing Audio Clip!", Machine);
            return;
        }
        if (WFSoundManager.Instance is not { } sounds)
        {
            Log.Warning("WFSoundManager not initialised!", Machine);
            return;
        }
        // An unset target means the machine's own object; one that is set but yields nothing live
        // ends the allocation instead of falling back.
        var place = target == null ? Object : Linked(target)?.Value.Live();
        if (place == null || sounds.AllocForCustomUse(sound, IsOn(lockController), IsOn(is3D), place.Transform) is not { } allocated) return;
        result.Value = allocated;
        allocated.Source!.PlaysWhenShown = IsOn(playOnAwake);
    }

    bool IsOn(SwitchVariable? variable) => Linked(variable)?.Value ?? false;
}
