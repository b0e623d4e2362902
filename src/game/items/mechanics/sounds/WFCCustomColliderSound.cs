namespace Wrenfold.Custom;

/// <summary>Sounds where something hits it.</summary>
public sealed class WFCCustomColliderSound : WFBehaviour
{
    public SoundClip? collisionSound;
    public float volume = 1, dropPitch = 1;

    protected override void ContactBegan(Contact contact)
    {
        if (WFSoundManager.Instance?.Play(collisionSound, volume, is3D: true, target: contact.Object.Transform) is not { } controller) return;
        controller.Pitch = dropPitch;
        controller.WorldPositionZ = WFCameraBounds.Instance?.WorldPositionZ ?? 0;
    }
}
