/*
 * Shows on the mouth that a person waits for food or chews it. Food held over the mouth opens it,
 * food taken away shuts it, and a bite runs a timed sequence that squeezes the lips. One state
 * says what the mouth is busy with, and each way out goes through EndMeal, which brings the usual
 * face back.
 */
namespace Wrenfold.Extensions;

public sealed partial class WFEEmotions
{
    const float ChewTime = 1, ChewsASecond = 3;

    enum Meal { None, Waits, Chews }

    Meal meal;
    Routine? chews;

    Transform Lips => interior!.Transform.Parent!;

    /// <summary>The face of whoever has this mouth.</summary>
    public static WFEEmotions? Of(WFHovering mouth) => mouth.Object.FirstAbove<WFECharacterController>()?.Face;

    void WatchMouth()
    {
        if (character.Live()?.socketData.mouth.Live() is not { } mouth) return;
        Sockets.HearOver(this, mouth, hold: OpenFor, exit: HandleLeft);
        SaveCare.Of(this).Settle(EndMeal);
    }

    /// <summary>Opens for what can be eaten, and after each bite again.</summary>
    void OpenFor(object sender, WFDraggableObject food, Vector2 position)
    {
        var isReady = Mouth.OpensFor(food);
        if (meal == Meal.None && isReady && hungry != null)
        {
            meal = Meal.Waits;
            ShowMouth(hungry);
        }
        else if (meal == Meal.Waits && !isReady) EndMeal();
    }

    void HandleLeft(object sender, WFDraggableObject food, Vector2 position)
    {
        if (meal == Meal.Waits) EndMeal();
    }

    /// <summary>
    /// Ends a running bite first, so that two sequences never scale the lips at once.
    /// </summary>
    public void Chew()
    {
        if (chewing == null) return;
        EndMeal();
        meal = Meal.Chews;
        ShowMouth(chewing);
        // Not on the face, whose sequences end when its bubble opens.
        chews = character!.Run(YChew());
    }

    Steps YChew()
    {
        for (var time = 0f; time < ChewTime; time += Clock.FrameTime)
        {
            var wave = MathF.Sin(time * ChewsASecond * MathF.Tau);
            // The wave runs from -1 to 1. A twelfth of a second in it is 1, and the lips are 0.88
            // wide and 1.3 high.
            Lips.LocalScale = new(1 - 0.12f * wave, 1 + 0.3f * wave, 1);
            yield return Wait.Frame;
        }
        EndMeal();
    }

    /// <summary>Back to the face that they had.</summary>
    void EndMeal()
    {
        if (meal == Meal.None) return;
        meal = Meal.None;
        chews?.Stop();
        Lips.LocalScale = Vector3.One;
        // UpdateFace would give a sleeper the mouth of the last feeling.
        if (character.Live() is { charState: CharState.Sleeping } && asleep != null) ShowMouth(asleep);
        else UpdateFace(-1);
    }
}
