namespace Wrenfold.Engine;

/// <summary>A drawing that moves through a film. Its curves begin when it comes into the picture.</summary>
public sealed class FilmSprite
{
    /// <summary>The name of the drawing.</summary>
    public required string Shows { get; init; }

    /// <summary>The seconds between which it is in the picture.</summary>
    public float From { get; init; }
    public float To { get; init; }

    /// <summary>Turns it the other way round.</summary>
    public bool IsMirrored { get; init; }

    /// <summary>Its place from the middle, in lines of a picture that has 1,080.</summary>
    public required FilmCurve X { get; init; }
    public required FilmCurve Y { get; init; }

    /// <summary>In degrees, counter-clockwise.</summary>
    public required FilmCurve Turn { get; init; }
    public required FilmCurve Size { get; init; }
    public required FilmCurve Alpha { get; init; }

    internal Sprite? Sprite { get; set; }

    internal static FilmSprite Read(BinaryReader file) => new()
    {
        Shows = file.ReadString(),
        From = file.ReadSingle(),
        To = file.ReadSingle(),
        IsMirrored = file.ReadBoolean(),
        X = FilmCurve.Read(file),
        Y = FilmCurve.Read(file),
        Turn = FilmCurve.Read(file),
        Size = FilmCurve.Read(file),
        Alpha = FilmCurve.Read(file),
    };

    internal void Write(BinaryWriter file)
    {
        file.Write(Shows);
        file.Write(From);
        file.Write(To);
        file.Write(IsMirrored);
        foreach (var curve in (ReadOnlySpan<FilmCurve>)[X, Y, Turn, Size, Alpha]) curve.Write(file);
    }
}
