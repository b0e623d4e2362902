using System.Globalization;
using System.Xml;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Packs the drawings that content asked for into atlases. Runs last, when all have asked.</summary>
public sealed class Pictures(Drawings drawings) : IBuilder
{
    const string Shared = "shared", Films = "films/";

    public void Run(Build build)
    {
        var atlases = new SortedDictionary<string, SortedDictionary<string, Drawing>>(StringComparer.Ordinal);
        foreach (var uses in build.Uses.GroupBy(use => use.Drawing))
        {
            if (Find(uses.Key, uses, build.Mistakes) is not { } drawing) continue;

            foreach (var atlas in Homes(uses.Select(use => use.Atlas).Distinct().ToList()))
            {
                if (!atlases.TryGetValue(atlas, out var held)) atlases[atlas] = held = new(StringComparer.Ordinal);
                held[uses.Key] = drawing;
            }
        }

        Parallel.ForEach(atlases, atlas => build.Make($"atlases/{atlas.Key}.atlas", InputsOf(atlas.Value), making =>
            Atlas.Write(making.File, atlas.Value)));
    }

    Drawing? Find(string name, IEnumerable<Use> uses, Mistakes mistakes)
    {
        string? fault;
        try
        {
            if (drawings.Find(name) is { } drawing) return drawing;
            fault = $"there is no drawing \"{name}\"";
        }
        catch (Exception e) when (e is XmlException or FormatException or ArgumentException)
        {
            fault = $"the drawing \"{name}\" cannot be read: {e.Message}";
        }

        var nearest = drawings.NearestTo(name);
        foreach (var use in uses) mistakes.Add(use.At, fault, nearest == name ? null : nearest);
        return null;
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

    static Inputs InputsOf(SortedDictionary<string, Drawing> drawings)
    {
        var inputs = new Inputs().Code("builder/pictures", "engine/content");
        foreach (var (name, drawing) in drawings)
        {
            inputs.Text(name).Text(drawing.Svg).Text(string.Create(CultureInfo.InvariantCulture,
                $"{drawing.Left} {drawing.Top} {drawing.Width} {drawing.Height} {drawing.Pivot} {drawing.Border} {drawing.IsTile}"));
            foreach (var (point, place) in drawing.Points) inputs.Text(point).Text(place.ToString("R", CultureInfo.InvariantCulture));
        }

        return inputs;
    }
}
