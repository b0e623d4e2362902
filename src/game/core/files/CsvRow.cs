namespace Wrenfold.Core;

/// <summary>The values of one row, and the text that it was last read from or written as.</summary>
public sealed class CsvRow : List<string>
{
    public string LineText { get; set; } = "";
}
