namespace Wrenfold.Extensions;

/// <summary>A bowl of water. Whoever has it at the mouth, a pet too, drinks it up.</summary>
public sealed class WFEBowlFromCave : WFInteractive, IMouthful
{
    /// <summary>How much goes with each frame, and how many frames a gulp takes.</summary>
    const float Sip = 0.02f;
    const int Gulp = 10;

    public WFHoverTag mouth = new(), petMouth = new();

    /// <summary>The water: full at its own size.</summary>
    public Transform? growThis;
    public SoundClip? drinkingSound;

    readonly OneRun drinking;
    OwnedSound? ac;

    public WFEBowlFromCave() => drinking = new(this);

    public bool IsReady => growThis!.LocalScale.X > 0;

    protected override void Started() => ac = new(this, drinkingSound);

    protected override void OnOverHoverHold(object sender, WFHovering hover)
    {
        if (drinking.IsRunning || !IsReady || hover.hoverTag != mouth.hoverTag && hover.hoverTag != petMouth.hoverTag) return;
        Mouth.Chew(hover);
        drinking.Start(Drink());
    }

    protected override void OnOverHoverExit(object sender, WFHovering hover) => drinking.Stop();

    protected override void OnPointerUp(object sender, Vector2 position) => drinking.Stop();

    Steps Drink()
    {
        for (var frame = 0; IsReady; frame++)
        {
            if (frame % Gulp == 0) ac?.Play();
            var left = MathF.Max(0, growThis!.LocalScale.X - Sip);
            growThis.LocalScale = new(left, left, 1);
            yield return Wait.Frame;
        }
    }
}
