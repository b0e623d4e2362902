namespace Wrenfold.Builder.Art;

/// <summary>The rectangle that holds every drawing of one family, in pixels around the place where it hangs.</summary>
public readonly record struct Field(float Left, float Top, float Right, float Bottom);

/// <summary>
/// One layer of a person, and how to draw it in given colours. Colours that a name does not give are the part's own;
/// white ones wait for a tint in the running game.
/// </summary>
public sealed record FigurePart(string Name, Field Field, IReadOnlyList<string> Colours, Func<IReadOnlyList<string>, string> Paint)
{
    public string Draw(params IEnumerable<string> colours)
    {
        var given = colours.Select(Tones.Hex).Take(Colours.Count).ToList();
        return Paint([.. given, .. Colours.Skip(given.Count)]);
    }
}
