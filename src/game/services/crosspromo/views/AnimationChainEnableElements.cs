/*
 * Hides its things when switched on, then lets a routine show them in array order. With
 * elementsPerSecond at 4 the pause is 0.25 seconds. Switching off stops the routine, so the next
 * time begins again from the first.
 */
namespace CrossPromo;

/// <summary>Shows its things one after the other each time it is switched on.</summary>
public sealed class AnimationChainEnableElements : Behaviour
{
    public SceneObject[] objectsToEnable = [];
    public float elementsPerSecond;

    Routine? chainEnableRoutine;

    protected override void SwitchedOn()
    {
        foreach (var thing in objectsToEnable) thing.Active = false;
        chainEnableRoutine = Run(ChainEnableElements());
    }

    protected override void SwitchedOff()
    {
        chainEnableRoutine?.Stop();
        chainEnableRoutine = null;
    }

    Steps ChainEnableElements()
    {
        foreach (var thing in objectsToEnable)
        {
            thing.Active = true;
            yield return 1 / elementsPerSecond;
        }
    }
}
