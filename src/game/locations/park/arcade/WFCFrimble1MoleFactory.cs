/*
 * Holds two static lists that all moles share. Moles enter and leave them by themselves as they
 * start, pop up, hide and are removed, and a game can draw one at random from either list.
 */
using System.Text;

namespace Wrenfold.Custom;

/// <summary>All moles, and those that are in their holes.</summary>
public static class WFCFrimble1MoleFactory
{
    public static readonly List<WFCFrimble1Mole> moles = [], inactiveMoles = [];

    public static void AddMole(WFCFrimble1Mole? mole) => Add(moles, mole);

    public static void RemoveMole(WFCFrimble1Mole? mole) => Remove(moles, mole);

    public static void AddInactiveMole(WFCFrimble1Mole? mole) => Add(inactiveMoles, mole);

    public static void RemoveInactiveMole(WFCFrimble1Mole? mole) => Remove(inactiveMoles, mole);

    static void Add(List<WFCFrimble1Mole> list, WFCFrimble1Mole? mole)
    {
        // One entry for each mole keeps the odds of a draw even, however often a mole reports
        // itself.
        if (mole.Live() is { } one && !list.Contains(one)) list.Add(one);
    }

    static void Remove(List<WFCFrimble1Mole> list, WFCFrimble1Mole? mole)
    {
        // Asks only for null and not for Live, so a mole that is just being removed can still be
        // taken out.
        if (mole is not null) list.Remove(mole);
    }

    public static WFCFrimble1Mole? GetRandomInactiveMole()
    {
        // Dead moles are cleared first, so the draw cannot land on one. When no mole is left in
        // its hole the result is null.
        inactiveMoles.RemoveAll(static mole => mole.Live() == null);
        return inactiveMoles.Count > 0 ? Chance.Pick(inactiveMoles) : null;
    }

    /// <summary>
    /// Draws from all registered moles, including those that are already out.
    /// </summary>
    public static WFCFrimble1Mole? GetRandomWFCFrimble1Mole() => moles.Count > 0 ? Chance.Pick(moles) : null;

    public static void SetMolePositions(Vector3 position)
    {
        foreach (var mole in moles) mole.Transform.LocalPosition = position;
    }

    public static string ToStringInactiveMoles()
    {
        var text = new StringBuilder().Append(inactiveMoles.Count).Append('\n');
        foreach (var mole in inactiveMoles) text.Append(mole.Name).Append('\n');
        return text.ToString();
    }
}
