using System.Globalization;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Packs the drawings that content asked for into atlases. Runs last, when all have asked.</summary>
/// <param name="open">Gives the drawings, when one is needed.</param>
/// <param name="basis">What they are made from, see <see cref="KeptDrawings"/>.</param>
public sealed class Pictures(Func<Drawings> open, string basis = "") : IBuilder
{
    const string Shared = "shared", Films = "films/";

    readonly Lazy<Drawings> drawings = new(open);
    readonly Dictionary<string, Drawing> found = [];

    public void Run(Build build)
    {
        var kept = new KeptDrawings(build.PathOf(".cache/drawings"), basis);
        kept.Load();
        var atlases = new SortedDictionary<string, SortedDictionary<string, string>>(StringComparer.Ordinal);
        foreach (var uses in build.Uses.GroupBy(use => use.Drawing))
        {
            var sum = kept.Find(uses.Key);
            if (sum == null)
            {
                if (Find(uses.Key, uses, build.Mistakes) is not { } drawing) continue;
                kept.Add(uses.Key, sum = SumOf(drawing));
            }
            foreach (var atlas in Homes(uses.Select(use => use.Atlas).Distinct().ToList()))
            {
                if (!atlases.TryGetValue(atlas, out var held)) atlases[atlas] = held = new(StringComparer.Ordinal);
                held[uses.Key] = sum;
            }
        }

        var code = new Inputs().Code("builder/pictures", "engine/content").Key();
        Parallel.ForEach(atlases, atlas => build.Make($"atlases/{atlas.Key}.atlas", InputsOf(atlas.Value, code), making =>
            Atlas.Write(making.File, DrawingsOf(atlas.Value.Keys))));
        if (build.Mistakes.Count == 0) kept.Save();
    }

    Drawing? Find(string name, IEnumerable<Use> uses, Mistakes mistakes)
    {
        var drawing = drawings.Value.Find(name, (fault, nearest) =>
        {
            foreach (var use in uses) mistakes.Add(use.At, fault, nearest);
        });
        if (drawing != null) found[name] = drawing;
        return drawing;
    }

    /// <summary>Those that were kept are drawn only now. The sources serve one at a time.</summary>
    Dictionary<string, Drawing> DrawingsOf(IEnumerable<string> names)
    {
        lock (found) return names.ToDictionary(name => name, name => found.TryGetValue(name, out var known) ? known : found[name] = drawings.Value.Find(name)!);
    }

    /// <summary>
    /// What several rooms of a location use lies in the location's own atlas, so that memory holds it once. A film carries
    /// all of its own along.
    /// </summary>
    static IEnumerable<string> Homes(List<string> atlases)
    {
        var rooms = atlases.Where(atlas => !atlas.StartsWith(Films)).ToList();
        return atlases.Except(rooms).Concat(rooms.Contains(Shared)
            ? [Shared]
            : rooms.GroupBy(atlas => atlas.Split('/')[0]).Select(location => location.Count() == 1 ? location.First() : location.Key));
    }

    static Inputs InputsOf(SortedDictionary<string, string> drawings, string code)
    {
        var inputs = new Inputs().Text(code);
        foreach (var (name, sum) in drawings) inputs.Text(name).Text(sum);
        return inputs;
    }

    static string SumOf(Drawing drawing)
    {
        var inputs = new Inputs().Text(drawing.Svg).Text(string.Create(CultureInfo.InvariantCulture,
            $"{drawing.Left} {drawing.Top} {drawing.Width} {drawing.Height} {drawing.Pivot} {drawing.Border} {drawing.IsTile}"));
        return inputs.Key();
    }
}
