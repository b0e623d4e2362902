namespace CrossPromo;

public delegate void ImpressionDelegate(GamesGroup group, GameInfo gameInfo, Customizer customizer);

public delegate void ClickedGameDelegate(GamesGroup group, ResolvedGameInfo resolvedGameInfo, Customizer customizer);

/// <summary>Where a picture was seen or tapped, from the outer place to the inner one, and which of several pictures it was.</summary>
public sealed class Customizer(string name)
{
    public string Name = name;
    public List<ABCustomization>? Customizations;
    public Customizer? Children;

    public Customizer(string name, Customizer inner) : this(name) => Children = inner;

    /// <summary>Such as "verticalbanner.element".</summary>
    public string FullPath() => Children == null ? Name : $"{Name}.{Children.FullPath()}";

    public IEnumerable<FullABCustomization> GetFullCustomizations(string? parent = null)
    {
        var path = parent == null ? Name : $"{parent}.{Name}";
        foreach (var one in Customizations ?? [])
            yield return new() { Path = path, Key = one.Name, Value = one.Option, ValueIndex = one.OptionIndex, IsMainAB = one.IsMainAB };
        if (Children == null) yield break;
        foreach (var one in Children.GetFullCustomizations(path)) yield return one;
    }

    /// <summary>Notes the picture, when there were several to choose from.</summary>
    public Customizer With(string key, Features.GameInfoExtensions.Choice choice, bool isMain = true)
    {
        Customizations ??= [];
        if (choice.Multiple) Customizations.Add(new(key, choice.Value ?? "", choice.Index, isMain));
        return this;
    }
}

/// <param name="Name">The key of the option.</param>
/// <param name="Option">What was chosen.</param>
/// <param name="IsMainAB">Whether it is the one that is counted.</param>
public sealed record ABCustomization(string Name, string Option, int OptionIndex, bool IsMainAB);

/// <summary>The same with its place, as it is kept in files.</summary>
[Record]
public sealed class FullABCustomization
{
    public string Path = "", Key = "", Value = "";
    public int ValueIndex;
    public bool IsMainAB;
}
