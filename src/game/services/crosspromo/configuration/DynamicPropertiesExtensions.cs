using System.Diagnostics.CodeAnalysis;

namespace CrossPromo;

/// <summary>Finds options by their keys, and puts lists into the order that they ask for.</summary>
public static class DynamicPropertiesExtensions
{
    public static bool TryGetProperty(this IDynamicProperties properties, string search, [NotNullWhen(true)] out DynamicProperty? found) =>
        TryGetProperty<DynamicProperty>(properties, search, out found);

    /// <summary>Others with the same key are passed over.</summary>
    public static bool TryGetProperty<T>(this IDynamicProperties properties, string search, [NotNullWhen(true)] out T? found) where T : DynamicProperty
    {
        found = null;
        foreach (var option in properties.GetOptions())
            if (option is T one && one.Key == search)
            {
                found = one;
                return true;
            }
        return false;
    }

    /// <summary>Whether the switch of that name is there and on.</summary>
    public static bool IsOn(this IDynamicProperties properties, string key) => properties.TryGetProperty<BooleanDynamicProperty>(key, out var option) && option.Value;

    /// <summary>Brings those that should be first to the front, if the option says so.</summary>
    public static void CheckOrder<T>(this IDynamicProperties properties, IList<T> items, string orderProperty, Func<T, bool> shouldBeFirst)
    {
        if (!properties.IsOn(orderProperty)) return;
        for (var i = 0; i < items.Count; i++)
        {
            if (shouldBeFirst(items[i])) continue;
            for (var next = i + 1; next < items.Count; next++)
            {
                if (!shouldBeFirst(items[next])) continue;
                (items[i], items[next]) = (items[next], items[i]);
                break;
            }
        }
    }

    public static void CheckRandomize<T>(this IDynamicProperties properties, IList<T> items, string propertyKey)
    {
        if (properties.IsOn(propertyKey)) Randomize(items);
    }

    /// <summary>With dice of its own: pictures arrive when they like, and what happens in the rooms must not hang on that.</summary>
    public static void Randomize<T>(this IList<T> items)
    {
        for (var i = 0; i < items.Count; i++)
        {
            var other = Random.Shared.Next(items.Count);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }

    /// <summary>A place is new when its group says so, else when it says so itself.</summary>
    public static bool IsNew(this ResolvedGameInfo game, string newGamePropertyKey) =>
        game.Reference.TryGetProperty<BooleanDynamicProperty>(newGamePropertyKey, out var here) ? here.Value : game.Info.IsOn(newGamePropertyKey);
}
