/*
 * A tap plays the puff and its sound, and half a second later DestroySpawn tells the BackLater
 * that the heap is gone. That object is given Show, which switches picture and collider together,
 * so a hidden heap takes no touch.
 */
namespace Wrenfold.Custom;

/// <summary>A little heap that puffs away at a tap. The wind brings another one.</summary>
public sealed class WFCBakerySandTap : WFBehaviour
{
    const float Puff = 0.5f, NextHeap = 20;

    public SoundClip? tapSound;

    WFClickableObject? click;
    WFEInstantiateParticleSystem? puffPs;
    BackLater? heap;

    protected override void Started()
    {
        puffPs = Object.First<WFEInstantiateParticleSystem>();
        click = Object.First<WFClickableObject>();
        heap = new(this, NextHeap, false, Show);
        // The method is taken from the heap object here, so the line above must have made it.
        SaveCare.Of(this).Settle(heap.Return);
        Taps.Hear(this, click, HandlePointerDown);
    }

    void HandlePointerDown()
    {
        puffPs.Live()?.Play();
        WFSoundManager.Instance?.Play(tapSound, is3D: true, target: Transform);
        CallLater(nameof(DestroySpawn), Puff);
    }

    void DestroySpawn() => heap!.Go();

    void Show(bool gone)
    {
        if (Object.First<SpriteDisplay>() is { } picture) picture.Enabled = !gone;
        if (Object.First<Collider>() is { } touched) touched.Enabled = !gone;
    }
}
