using System.Globalization;

namespace Wrenfold.Builder.Sounds;

static class Words
{
    public static string[] Split(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static double[] Numbers(string text, string place) => [.. Split(text).Select(word => Number(word, place))];

    public static double Number(string word, string place) =>
        double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new RecipeError($"{place}: \"{word}\" is no number");
}
