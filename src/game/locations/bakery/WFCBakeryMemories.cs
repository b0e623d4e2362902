/*
 * A tap starts one run that swells the frame, swaps the picture at its largest and shrinks it
 * again. Taps during that run are ignored, so currInt moves once per run. Started shows the
 * picture that currInt already points to, and the save hook puts the scale back to one.
 */
namespace Wrenfold.Custom;

/// <summary>A frame that shows another memory at each tap.</summary>
public sealed class WFCBakeryMemories : WFInteractive
{
    const float PopTime = 0.1f, Large = 1.2f;

    public List<Sprite?> sprites = [];
    public SoundClip? sound;
    public int currInt;

    readonly OneRun memory;
    OwnedSound? _audio;

    public WFCBakeryMemories() => memory = new(this);

    protected override void Started()
    {
        _audio = new(this, sound);
        SaveCare.Of(this).Settle(HandleBeforeSave);
        Show();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (memory.IsRunning) return;
        memory.Start(ChangeWallpaper());
        _audio!.Play();
    }

    Steps ChangeWallpaper()
    {
        yield return Wait.Inner(Pop(1, Large));
        currInt = new Ring(sprites.Count).Next(currInt);
        Show();
        yield return Wait.Inner(Pop(Large, 1));
        // Pop's loop ends before share reaches 1, so its last frame falls short of the target;
        // this sets the exact size.
        Scale = Vector2.One;
    }

    Steps Pop(float from, float to)
    {
        for (var share = 0f; share < 1; share += Clock.FrameTime / PopTime)
        {
            Scale = new(Maths.Blend(from, to, share));
            yield return Wait.Frame;
        }
    }

    void Show()
    {
        if (currInt < sprites.Count && Object.FirstBelow<SpriteDisplay>() is { } picture) picture.Sprite = sprites[currInt];
    }

    void HandleBeforeSave() => Scale = Vector2.One;
}
