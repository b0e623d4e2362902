/*
 * Judges what is held over the socket by its name: a match lights green, anything else red, each
 * with its own sound. Read switches the light on and books Darken, which puts out both lights
 * after Shining seconds, or earlier when a save settles.
 */
namespace Wrenfold.Custom.Street;

/// <summary>Green for a library card, and red for whatever else is held to it.</summary>
public sealed class WFCStreetCardReader : WFBehaviour
{
    const float Shining = 1;
    static readonly NameWords cards = new(["library card"], ignoreCase: true);

    public SpriteDisplay? greenLight, redLight;
    [Unsaved] public WFEInstantiateParticleSystem? inst;
    public SoundClip? greenSound, redSound;

    protected override void Started()
    {
        inst = Object.FirstOwn<WFEInstantiateParticleSystem>();
        inst.Live()?.Play();
        SaveCare.Of(this).Settle(Darken);
        Sockets.HearOver(this, Object.First<WFSocket>(), enter: Read);
    }

    void Read(object sender, WFDraggableObject thing, Vector2 position)
    {
        // The effect plays for either result, as the name is not checked yet.
        inst.Live()?.Play();
        var isCard = cards.FindIn(thing.Name);
        WFSoundManager.Instance?.Play(isCard ? greenSound : redSound, is3D: true, target: Transform);
        if ((isCard ? greenLight : redLight).Live() is { } light) light.Enabled = true;
        // Darken is found by its name and takes no argument, so it cannot know which light was
        // lit.
        CallLater(nameof(Darken), Shining);
    }

    void Darken()
    {
        if (greenLight.Live() is { } green) green.Enabled = false;
        if (redLight.Live() is { } red) red.Enabled = false;
    }
}
