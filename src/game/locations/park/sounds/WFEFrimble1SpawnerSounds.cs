/*
 * Ties four events of a spawner to a clip each. All of them go through one method, which plays the
 * clip at the spawner and then sets how far it carries. A spawner that is missing at the start
 * leaves everything silent.
 */
namespace Wrenfold.Custom;

/// <summary>What is heard when a spawner hands something out or gets it back. The last thing has a sound of its own.</summary>
public sealed class WFEFrimble1SpawnerSounds : WFBehaviour
{
    public WFSpawnerBase? spawner;
    public SoundClip? spawnSound, addSound, haveItemSound, emptySound;
    public float volume = 1;
    public bool is3D;
    public float minDistance = 0.1f, maxDistance = 5;

    protected override void Started()
    {
        if (spawner.Live() is not { } source) return;
        source.OnDraggableSpawned += Spawned;
        source.OnDraggableAdded += Added;
        source.OnHaveItemsAgain += HaveItems;
        source.OnRanOutOfItems += Empty;
        // Holds on to the spawner found at the start, so the handlers come off the same one they
        // were put on.
        AtEnd(() =>
        {
            source.OnDraggableSpawned -= Spawned;
            source.OnDraggableAdded -= Added;
            source.OnHaveItemsAgain -= HaveItems;
            source.OnRanOutOfItems -= Empty;
        });
    }

    void Spawned(object sender, WFDraggableObject item)
    {
        // With one item left the usual sound is heard. At 0 it keeps quiet, so that it doesn't
        // sound together with the one for running out.
        if (spawner!.AvailItemsCount > 0) Play(spawnSound);
    }

    void Added(object sender, WFBehaviour item) => Play(addSound);

    void HaveItems(object sender) => Play(haveItemSound);

    void Empty(object sender) => Play(emptySound);

    void Play(SoundClip? clip)
    {
        // The distances belong to the sound being played, so they can only be set once there is a
        // controller.
        if (clip.Live() == null || WFSoundManager.Instance?.Play(clip, volume, is3D: is3D, target: spawner!.Transform) is not { } controller) return;
        (controller.Distance, controller.MaxDistance) = (minDistance, maxDistance);
    }
}
