/*
 * Fades a picture's alpha towards 1 to fill and towards 0 to dry up. Both directions share one run
 * and note their goal in a flag, so that settling can stop a fade midway and jump to its end.
 */
namespace Wrenfold.Custom.Petstore;

/// <summary>Water on the ground. It spreads while something runs, and dries up a while after that.</summary>
sealed class Puddle
{
    const float Time = 2, Wait = 3;

    readonly SpriteDisplay? picture;
    readonly OneRun run;

    /// <param name="isWet">How it was left.</param>
    public Puddle(WFBehaviour owner, SpriteDisplay? picture, bool isWet)
    {
        (this.picture, run) = (picture, new(owner));
        Show(isWet ? 1 : 0);
        SaveCare.Of(owner).Settle(Settle);
    }

    bool isFilling;

    public void Fill() => Begin(true);

    public void DryUp() => Begin(false);

    void Begin(bool fills)
    {
        isFilling = fills;
        run.Start(Change(fills ? 0 : Wait, fills ? 1 : 0));
    }

    void Settle()
    {
        // Without this check a puddle that was left wet and never touched since would vanish,
        // because the flag starts out false.
        if (!run.IsRunning) return;
        run.Stop();
        Show(isFilling ? 1 : 0);
    }

    Steps Change(float delay, float goal)
    {
        if (delay > 0) yield return delay;
        // Ends as soon as the goal is reached or the picture is gone.
        while (picture.Live() is { } water && water.Color.A != goal)
        {
            // Goes on from the present alpha at a steady pace: a full change takes 2 seconds, so
            // from 0.5 it fills in 1.
            Show(Maths.StepTo(water.Color.A, goal, Clock.FrameTime / Time));
            yield return Engine.Wait.Frame;
        }
    }

    void Show(float alpha)
    {
        if (picture.Live() is { } water) water.Color = water.Color with { A = alpha };
    }
}
