/*
 * Plays one random sound, if it has any, and removes its object after the caller's delay.
 */
namespace Wrenfold.Custom;

/// <summary>A burst that sounds once, and goes.</summary>
public sealed class WFCFrimble1DestroyParticle : WFBehaviour
{
    public SoundClip[] sounds = [];

    public void DestroyMe(float delay)
    {
        if (sounds.Length > 0 && WFSoundManager.Instance?.Play(sounds[Chance.Int(0, sounds.Length)], is3D: true, target: Transform) is { } controller)
        {
            // Hung under the surface, the sound does not depend on this object, which is soon
            // removed.
            if (Object.FirstAbove<WFClickableObject>() is { } surface) controller.Parent = surface.Transform;
            controller.LockZToCamera = true;
        }
        Object.RemoveAfter(delay);
    }
}
