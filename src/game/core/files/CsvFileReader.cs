using System.Text;

namespace Wrenfold.Core;

/// <summary>Reads values parted by commas, a row at a time. A value in quotes may hold commas, quotes and line breaks.</summary>
public sealed class CsvFileReader : StreamReader
{
    public CsvFileReader(Stream stream) : base(stream) { }

    public CsvFileReader(string filename) : base(filename) { }

    public bool ReadRow(CsvRow row)
    {
        var line = ReadLine();
        if (string.IsNullOrEmpty(line))
        {
            row.LineText = line ?? "";
            return false;
        }
        row.Clear();
        var text = new StringBuilder(line);
        for (var position = 0; ;)
        {
            position = ReadValue(row, text, position);
            if (position >= text.Length) break;
            position++;
            if (position < text.Length) continue;
            // A comma at the very end leaves one more value, which is empty.
            row.Add("");
            break;
        }
        row.LineText = text.ToString();
        return row.Count > 0;
    }

    /// <summary>Adds the value that begins at a place; gives the place of the comma behind it.</summary>
    int ReadValue(CsvRow row, StringBuilder text, int position)
    {
        var value = new StringBuilder();
        if (text[position] != '"')
        {
            while (position < text.Length && text[position] != ',') value.Append(text[position++]);
            row.Add(value.ToString());
            return position;
        }
        for (position++; ; position++)
        {
            if (position >= text.Length)
            {
                // The value goes on in the next line, if there is one.
                if (ReadLine() is not { } more) break;
                value.Append('\n');
                text.Append('\n').Append(more);
                continue;
            }
            if (text[position] != '"') value.Append(text[position]);
            else if (position + 1 < text.Length && text[position + 1] == '"') value.Append(text[position++]);
            else break;
        }
        row.Add(value.ToString());
        while (position < text.Length && text[position] != ',') position++;
        return position;
    }
}
