/*
 * Keeps a list of free rectangles, at first one that covers the whole area, and puts each new
 * rectangle at the X and Y of one of them. Insert lets FindPositionForNewNode choose it by the
 * scores of ScoreByHeuristic, then lets SplitsAcross decide how the L-shaped rest is cut in two.
 * The rests replace the chosen rectangle in the list, so that free places do not overlap. Nothing
 * gives space back, so the order of insertions shapes what still fits later.
 */
namespace Wrenfold.Core;

/// <summary>Which free rectangle takes the next one.</summary>
public enum FreeRectChoiceHeuristic : byte
{
    RectBestAreaFit,
    RectBestShortSideFit,
    RectBestLongSideFit,
    /// <summary>
    /// The Worst choices negate the scores of the Best ones, because the lowest score wins: they
    /// take the roomiest place.
    /// </summary>
    RectWorstAreaFit,
    RectWorstShortSideFit,
    RectWorstLongSideFit,
}

/// <summary>Which way the rest of it is cut in two.</summary>
public enum GuillotineSplitHeuristic
{
    SplitShorterLeftoverAxis,
    SplitLongerLeftoverAxis,
    SplitMinimizeArea,
    SplitMaximizeArea,
    SplitShorterAxis,
    SplitLongerAxis,
}

/// <summary>Packs rectangles into a larger one. Each cut goes from side to side; nothing is turned or joined again.</summary>
public sealed class GuillotinePacker(int width, int height)
{
    public readonly record struct Place(int X, int Y, int Width, int Height);

    public List<Place> FreeRectangles { get; } = [new(0, 0, width, height)];

    /// <summary>The place of a new rectangle, of height 0 when there is no room.</summary>
    public Place Insert(int width, int height, FreeRectChoiceHeuristic rectChoice, GuillotineSplitHeuristic splitMethod)
    {
        var best = FindPositionForNewNode(width, height, rectChoice);
        if (best < 0) return default;
        var free = FreeRectangles[best];
        var splitsAcross = SplitsAcross(free, width, height, splitMethod);
        // Placing 30 x 20 into a free 100 x 50 leaves 100 x 30 and 70 x 20 when cut across,
        // otherwise 30 x 30 and 70 x 50.
        var above = new Place(free.X, free.Y + height, splitsAcross ? free.Width : width, free.Height - height);
        var beside = new Place(free.X + width, free.Y, free.Width - width, splitsAcross ? height : free.Height);
        foreach (var rest in (ReadOnlySpan<Place>)[above, beside])
            if (rest is { Width: > 0, Height: > 0 }) FreeRectangles.Add(rest);
        // The rests were added at the end, so the index still points to the used rectangle.
        FreeRectangles.RemoveAt(best);
        return new(free.X, free.Y, width, height);
    }

    /// <summary>An exact fit wins, then the lowest score, then the older one.</summary>
    int FindPositionForNewNode(int width, int height, FreeRectChoiceHeuristic choice)
    {
        // An unknown choice scores int.MaxValue, which does not beat this start value, so only an
        // exact fit is found then.
        var (best, bestScore) = (-1, int.MaxValue);
        for (var i = 0; i < FreeRectangles.Count; i++)
        {
            var free = FreeRectangles[i];
            if (free.Width == width && free.Height == height) return i;
            if (free.Width < width || free.Height < height || ScoreByHeuristic(free, width, height, choice) is var score && score >= bestScore) continue;
            (best, bestScore) = (i, score);
        }
        return best;
    }

    static int ScoreByHeuristic(Place free, int width, int height, FreeRectChoiceHeuristic choice)
    {
        var (restX, restY) = (free.Width - width, free.Height - height);
        return choice switch
        {
            FreeRectChoiceHeuristic.RectBestAreaFit => free.Width * free.Height - width * height,
            FreeRectChoiceHeuristic.RectBestShortSideFit => Math.Min(restX, restY),
            FreeRectChoiceHeuristic.RectBestLongSideFit => Math.Max(restX, restY),
            FreeRectChoiceHeuristic.RectWorstAreaFit => width * height - free.Width * free.Height,
            FreeRectChoiceHeuristic.RectWorstShortSideFit => -Math.Min(restX, restY),
            FreeRectChoiceHeuristic.RectWorstLongSideFit => -Math.Max(restX, restY),
            _ => int.MaxValue,
        };
    }

    static bool SplitsAcross(Place free, int width, int height, GuillotineSplitHeuristic method)
    {
        // The products below are the areas straight above and straight beside the new rectangle.
        // For 30 x 20 in 100 x 50 they are 30 * 30 = 900 and 20 * 70 = 1400, so SplitMinimizeArea
        // does not cut across and keeps the larger rest whole at 70 x 50.
        var (restX, restY) = (free.Width - width, free.Height - height);
        return method switch
        {
            GuillotineSplitHeuristic.SplitShorterLeftoverAxis => restX <= restY,
            GuillotineSplitHeuristic.SplitLongerLeftoverAxis => restX > restY,
            GuillotineSplitHeuristic.SplitMinimizeArea => width * restY > height * restX,
            GuillotineSplitHeuristic.SplitMaximizeArea => width * restY <= height * restX,
            GuillotineSplitHeuristic.SplitShorterAxis => free.Width <= free.Height,
            GuillotineSplitHeuristic.SplitLongerAxis => free.Width > free.Height,
            _ => true,
        };
    }
}
