namespace Wrenfold.Builder;

/// <summary>Finds the valid name that a wrong one was probably meant to be.</summary>
public static class Nearest
{
    /// <summary>Gives the most similar name, or null when none is similar enough to be worth naming.</summary>
    public static string? To(string wrong, IEnumerable<string> names)
    {
        string? best = null;
        var least = Math.Max(2, wrong.Length / 3) + 1f;
        foreach (var name in names)
        {
            var distance = Distance(wrong, name, least);
            if (distance >= least) continue;
            best = name;
            least = distance;
        }

        return best;
    }

    static float Distance(string wrong, string name, float limit)
    {
        // A name cut short or without its folder is a likelier slip than many wrong letters.
        if (wrong.Length > 2 && name.Contains(wrong, StringComparison.OrdinalIgnoreCase))
            return 0.9f + (name.Length - wrong.Length) / 100f;
        if (Math.Abs(name.Length - wrong.Length) >= limit) return limit;

        Span<int> row = stackalloc int[name.Length + 1];
        for (var j = 0; j < row.Length; j++) row[j] = j;
        for (var i = 1; i <= wrong.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j < row.Length; j++)
            {
                var swap = char.ToLowerInvariant(wrong[i - 1]) == char.ToLowerInvariant(name[j - 1]) ? corner : corner + 1;
                corner = row[j];
                row[j] = Math.Min(swap, Math.Min(row[j], row[j - 1]) + 1);
            }
        }

        return row[^1];
    }
}
