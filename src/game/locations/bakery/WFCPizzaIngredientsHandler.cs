/*
 * Runs a grinder in two ways that share the flakes and the sound. Holding starts a routine that
 * bursts, adds the ingredient and turns the crank until the finger lifts or a save settles it.
 * PlayPsAndSound gives a single burst instead, and ResetCooldown ends it and adds the ingredient.
 */
namespace Wrenfold.Custom.Bakery;

/// <summary>A grinder over a place for dough. As long as a finger holds it, its crank turns and something falls out, and the pizza below gets some.</summary>
public sealed class WFCPizzaIngredientsHandler : WFInteractive
{
    const float Pause = 0.1f, HalfTurn = 0.5f;

    public WFSocket? pizzaDoughSocket;

    /// <summary>How long one burst lasts.</summary>
    public float psDuration;
    public WFEInstantiateParticleSystem? psInstantiator;
    public string ingredient = "";
    public SoundClip? sound;
    public Transform? grinderHandle;

    Routine? handleAnimation;
    OwnedSound? audioController;
    bool onCooldown;

    WFCCreatePizzaHandler? pizzaHandler => pizzaDoughSocket.Live()?.FirstChild?.Object.First<WFCCreatePizzaHandler>();

    ParticleEffect? Flakes => psInstantiator.Live()?.particleSys.Live();

    protected override void Started()
    {
        psInstantiator = psInstantiator.Live() ?? Object.FirstBelow<WFEInstantiateParticleSystem>();
        if (Flakes is { } flakes) flakes.Duration = psDuration;
        audioController = new(this, sound);
        SaveCare.Of(this).Settle(StopGrinding);
    }

    /// <summary>
    /// Left empty so that the base handling of a press does not run; grinding begins with the hold.
    /// </summary>
    protected override void OnPointerDown(object sender, Vector2 position) { }

    protected override void OnPointerHold(object sender, Vector2 position)
    {
        base.OnPointerHold(sender, position);
        // True for no routine as well as for an ended one, so repeated hold events never start a
        // second grind.
        if (handleAnimation is not { HasEnded: false }) handleAnimation = Run(PlayHandleAnimation());
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        StopGrinding();
    }

    void StopGrinding()
    {
        // With no grind running, a release leaves a burst from PlayPsAndSound alone.
        if (handleAnimation is not { HasEnded: false }) return;
        handleAnimation.Stop();
        Flakes?.Stop();
        audioController?.Stop();
    }

    Steps PlayHandleAnimation()
    {
        // A release before the next frame stops the routine with nothing dropped or added.
        yield return Wait.Frame;
        var end = Clock.Now + psDuration;
        Burst();
        // Stands before the loop, so one hold adds the ingredient once, however long it lasts.
        if (pizzaHandler is { cooked: false } pizza) pizza.AddIngredient(ingredient);
        while (true)
        {
            // Looked at only every half second: with psDuration 0.8 the second burst comes at
            // about 1.0, and the third, due after 1.9, at about 2.0.
            if (Clock.Now > end)
            {
                end = Clock.Now + psDuration + Pause;
                Burst();
            }
            if (grinderHandle.Live() is { } handle) handle.LocalScale = new(1, -handle.LocalScale.Y, 1);
            yield return HalfTurn;
        }
    }

    void Burst()
    {
        audioController?.Play();
        Flakes?.Play();
    }

    /// <summary>One burst without a finger.</summary>
    public void PlayPsAndSound()
    {
        if (onCooldown) return;
        onCooldown = true;
        CallLater(nameof(ResetCooldown), psDuration);
        Burst();
    }

    public void ResetCooldown()
    {
        onCooldown = false;
        Flakes?.Stop();
        Flakes?.Clear();
        if (pizzaHandler is not { } pizza) return;
        pizza.AddIngredient(ingredient);
        audioController?.Stop();
    }
}
