namespace ABTesting;

/// <summary>Puts each installation into a group, by a number that it draws once and keeps.</summary>
public static class ABTestingHelper
{
    const string UserGroup = "UserGroup";

    public readonly record struct Entry<T>(int Weight, T Value);

    static float? userValue;

    static ABTestingHelper() => World.Ended += static () => userValue = null;

    /// <summary>From 0 to 1.</summary>
    public static float UserValue => userValue ??= Preferences.Has(UserGroup) ? Preferences.Float(UserGroup) : Draw();

    static float Draw()
    {
        var value = Chance.Float(0, 1);
        Preferences.Set(UserGroup, value);
        Preferences.Save();
        return value;
    }

    public static T GetGroup<T>(float offset, params Entry<T>[] values)
    {
        var place = UserValue + offset;
        if (place > 1) place--;
        Log.Info($"percent {place}");
        var target = MathF.Ceiling(place * values.Sum(static entry => entry.Weight));
        var sum = 0;
        foreach (var entry in values)
            if ((sum += entry.Weight) >= target) return entry.Value;
        return values[^1].Value;
    }
}
