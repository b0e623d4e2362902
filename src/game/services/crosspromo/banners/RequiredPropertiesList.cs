namespace CrossPromo;

/// <summary>The options without which a group cannot be used.</summary>
public sealed class RequiredPropertiesList
{
    readonly List<(Type? Type, string Key)> _requiredProperties = [];

    public void Add<T>(string key) where T : DynamicProperty => _requiredProperties.Add((typeof(T), key));

    public void AddUntyped(string key) => _requiredProperties.Add((null, key));

    /// <summary>Names the first one that is missing, or of another kind.</summary>
    public bool HaveRequiredProperties(GamesGroup group, out (Type? Type, string? Key) missing)
    {
        foreach (var wanted in _requiredProperties)
        {
            if (group.TryGetProperty(wanted.Key, out var found) && wanted.Type?.IsInstanceOfType(found) != false) continue;
            missing = wanted;
            return false;
        }
        missing = default;
        return true;
    }
}
