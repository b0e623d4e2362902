namespace CrossPromo;

/// <summary>Fills the gaps of a text, such as {SENDER}.</summary>
public interface IVarReplacer
{
    IReadOnlyList<(string Placeholder, string? Value)> ReplacementList { get; }

    string Replace(string input);

    void AddEntry(string key, string? value);
}
