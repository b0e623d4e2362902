/*
 * Lets a player pick a kind of bread and its result with two choosers, then bakes it with the
 * button. Started wires all three, and a change of choice redraws both pictures. ShowChoice starts
 * the beckoning of the hints, and PrepareFood ends it before baking. Choosers and button respond
 * only while hasAccepted is set and isPreparingFood is not.
 */
namespace Wrenfold.Custom;

/// <summary>A baking machine with one button. Whatever it waits for beckons now and then.</summary>
public sealed class WFCBakeryCakeMachine : BatterMachine
{
    const float Pause = 2, Beat = 0.6f, Growth = 0.3f, Fading = 0.4f;

    /// <summary>They beckon: the arrows of the kind, those of the cake, and the button.</summary>
    public Transform? leftButtonAnimation, rightButtonAnimation, processButtonAnimatio;

    /// <summary>The button, with a look while it works and one at rest.</summary>
    public WFClickableObject? prepareFood;

    readonly OneRun fadeOut;

    public WFCBakeryCakeMachine() => fadeOut = new(this);

    protected override void Started()
    {
        base.Started();
        HearHalves(changeBread, next =>
        {
            ChooseKind(next);
            ShowPictures();
            Grow(breadTypeSR);
            Grow(breadResultSR);
        });
        HearHalves(changeBreadResults, next =>
        {
            ChooseResult(next);
            ShowPictures();
            Grow(breadResultSR);
        });
        Taps.Hear(this, prepareFood, PrepareFood);
        SaveCare.Of(this).Settle(() => Beckon(0)).Resume(ShowChoice);
    }

    /// <summary>
    /// Splits a chooser at its own height: a press above WorldPositionY passes true, one level with
    /// it or below passes false. A missing chooser is skipped, and the other one still works.
    /// </summary>
    void HearHalves(WFClickableObject? chooser, Action<bool> change)
    {
        if (chooser.Live() is not { } input) return;
        DelegatePosition hear = (_, position) =>
        {
            if (hasAccepted && !isPreparingFood) change(position.Y > input.WorldPositionY);
        };
        Touches.Hear(this, input, down: hear);
    }

    void PrepareFood()
    {
        if (!hasAccepted || isPreparingFood) return;
        // Stopped before the hints are reset, as a loop still running would enlarge them again at
        // its next frame.
        fadeOut.Stop();
        Beckon(0);
        Bake();
    }

    protected override void ShowWork(bool on)
    {
        base.ShowWork(on);
        if (prepareFood.Live()?.Transform.Children is not [var pressed, var idle, ..]) return;
        (pressed.Object.Active, idle.Object.Active) = (on, !on);
    }

    protected override void ShowChoice()
    {
        ShowPictures();
        fadeOut.Stop();
        if (!hasAccepted) return;
        Grow(breadTypeSR);
        Grow(breadResultSR);
        fadeOut.Start(FadeOut());
    }

    void ShowPictures()
    {
        if (breadTypeSR.Live() is { } kind) (kind.Sprite, kind.Enabled) = (Kind.breadType, hasAccepted);
        if (breadResultSR.Live() is { } result) (result.Sprite, result.Enabled) = (Result.breadResult, hasAccepted);
    }

    /// <summary>
    /// Rests for Pause, then swells the hints during Beat. Halfway, at 0.3 of 0.6, the share is
    /// 0.5, which gives a scale of 1.15 and an opacity of 0.8.
    /// </summary>
    Steps FadeOut()
    {
        while (true)
        {
            yield return Pause;
            for (var since = 0f; since < Beat; since += Clock.FrameTime)
            {
                Beckon(since / Beat);
                yield return Wait.Frame;
            }
            // The loop leaves the hints near full size, and they would stay so through the pause.
            Beckon(0);
        }
    }

    void Beckon(float share)
    {
        Beckon(leftButtonAnimation, share);
        Beckon(rightButtonAnimation, share);
        Beckon(processButtonAnimatio, share);
    }

    static void Beckon(Transform? hint, float share)
    {
        if (hint.Live() is not { } shown) return;
        shown.LocalScale = new(1 + Growth * share, 1 + Growth * share, 1);
        foreach (var part in shown.Children)
            if (part.Object.First<SpriteDisplay>() is { } picture) picture.Color = Color.White with { A = 1 - Fading * share };
    }
}
