/*
 * Turns a row into one comma-joined record, which also stays in its LineText.
 */
namespace Wrenfold.Core;

public sealed class CsvFileWriter : StreamWriter
{
    public CsvFileWriter(Stream stream) : base(stream) { }

    public CsvFileWriter(string filename) : base(filename) { }

    public void WriteRow(CsvRow row)
    {
        row.LineText = string.Join(',', row.Select(Quoted));
        WriteLine(row.LineText);
    }

    /// <summary>
    /// Inner quotes are doubled: a"b becomes "a""b", while plain ab stays bare.
    /// </summary>
    static string Quoted(string value) => value.AsSpan().ContainsAny("\",\r\n") ? $"\"{value.Replace("\"", "\"\"")}\"" : value;
}
