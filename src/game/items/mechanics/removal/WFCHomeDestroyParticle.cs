namespace Wrenfold.Custom;

/// <summary>Ends an effect that shows for a moment. Its sound goes on.</summary>
public sealed class WFCHomeDestroyParticle : WFBehaviour
{
    public SoundClip? sound;

    public void DestroyMe(float delay)
    {
        if (WFSoundManager.Instance?.Play(sound, 1, 0, false, true, Transform, false, false, 1) is { } played)
        {
            if (Object.FirstAbove<WFClickableObject>() is { } owner) WFUtilities.SetParent(played.Object, owner.Object);
            played.LockZToCamera = true;
        }
        Object.RemoveAfter(delay);
    }
}
