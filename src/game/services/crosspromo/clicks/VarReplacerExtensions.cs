namespace CrossPromo;

public static class VarReplacerExtensions
{
    /// <summary>Each text option whose key stands in braces fills the gap of that name.</summary>
    public static void AddDynamicReplacements(this HaveDynamicProperties record, IVarReplacer replacer)
    {
        foreach (var option in record.StringOptions)
            if (option.Key is ['{', .. var name, '}']) replacer.AddEntry(name, option.Value);
    }
}
