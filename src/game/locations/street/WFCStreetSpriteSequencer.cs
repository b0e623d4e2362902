/*
 * Keeps an index into the pictures that a press moves on by one, wrapping at the end, and that
 * start-up draws unchanged.
 */
namespace Wrenfold.Custom.Street;

/// <summary>Each press shows the next of some pictures, with one of some sounds.</summary>
public sealed class WFCStreetSpriteSequencer : WFInteractive
{
    public SpriteDisplay? spriteRenderer;
    public List<Sprite> states = [];
    public List<SoundClip> sounds = [];

    int stateIndex;

    protected override void Started() => Show();

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (states.Count == 0) return;
        // With three pictures the index runs 0, 1, 2, 0; the return above keeps the remainder from
        // dividing by zero.
        stateIndex = (stateIndex + 1) % states.Count;
        Show();
        new RandomClips(this, sounds).Once();
    }

    void Show()
    {
        if (spriteRenderer.Live() is { } picture && stateIndex < states.Count) picture.Sprite = states[stateIndex];
    }
}
