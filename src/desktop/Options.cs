using System.Globalization;

namespace Wrenfold.Desktop;

/// <summary>What the command line says.</summary>
sealed class Options
{
    public const string Usage = "Usage: ./play [app] [--data FOLDER | --fresh] [--room NAME] [--size 1280x800] [--for SECONDS] [--picture FILE] [--sound FILE] [--host]";

    /// <summary>No display is larger, and few can make a picture that is.</summary>
    const int LargestSide = 16384;

    /// <summary>The place to begin in.</summary>
    public string App { get; private set; } = "home";

    /// <summary>Where saves and preferences live; null for the user's own place.</summary>
    public string? Data { get; private set; }

    /// <summary>Whether it plays in a world of its own that begins anew each time, so that no save hides what was built since.</summary>
    public bool IsFresh { get; private set; }

    /// <summary>A room to go to at once, for those who build it.</summary>
    public string? Room { get; private set; }

    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 800;

    /// <summary>After this many seconds it ends as if the window were closed.</summary>
    public double Seconds { get; private set; } = double.PositiveInfinity;

    /// <summary>Where the last frame goes as PNG.</summary>
    public string? Picture { get; private set; }

    /// <summary>Where all that is heard goes as WAV, instead of to the loudspeakers.</summary>
    public string? Sound { get; private set; }

    /// <summary>Leads to the app that opened this one, whose window this one's replaces.</summary>
    public string? Before { get; private set; }

    /// <summary>Whether the shared files are those of a process of its own, as on a phone.</summary>
    public bool HasHost { get; private set; }

    /// <summary>Says how long it took up to the first picture, and to the first that shows a room, and ends.</summary>
    public bool Measures { get; private set; }

    /// <summary>Goes through all rooms by itself and says what they cost.</summary>
    public bool Walks { get; private set; }

    /// <summary>Draws and photographs by itself and says how smoothly that goes.</summary>
    public bool Draws { get; private set; }

    /// <summary>Travels by itself and says how long that takes.</summary>
    public bool Travels { get; private set; }

    public static Options Read(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            switch (arguments[i])
            {
                case "--measure":
                    options.Measures = true;
                    break;
                case "--walk":
                    options.Walks = true;
                    break;
                case "--draw":
                    options.Draws = true;
                    break;
                case "--travel":
                    options.Travels = true;
                    break;
                case "--fresh":
                    options.IsFresh = true;
                    break;
                case "--host":
                    options.HasHost = true;
                    break;
                case ['-', ..] name:
                    options.Set(name, ++i < arguments.Length ? arguments[i] : null);
                    break;
                case var app:
                    options.App = app;
                    break;
            }
        }
        return options;
    }

    void Set(string name, string? value)
    {
        switch (name)
        {
            case "--data":
                Data = Given();
                break;
            case "--room":
                Room = Given();
                break;
            case "--size":
                if (Given().Split('x') is not [var width, var height] || !int.TryParse(width, out var x) || !int.TryParse(height, out var y) || x is < 1 or > LargestSide || y is < 1 or > LargestSide)
                    throw new StartException($"\"{value}\" is no size such as 1280x800.");
                (Width, Height) = (x, y);
                break;
            case "--for":
                if (!double.TryParse(Given(), CultureInfo.InvariantCulture, out var seconds) || seconds < 0)
                    throw new StartException($"\"{value}\" is no number of seconds.");
                Seconds = seconds;
                break;
            case "--picture":
                Picture = Given();
                break;
            case "--sound":
                Sound = Given();
                break;
            case OwnProgram.After:
                Before = Given();
                break;
            default:
                throw new StartException($"There is no option {name}. {Usage}");
        }

        string Given() => value is not (null or "" or ['-', '-', ..]) ? value : throw new StartException($"{name} needs a value. {Usage}");
    }
}

/// <summary>Something that keeps the program from starting, in words for whoever started it.</summary>
sealed class StartException(string message) : Exception(message);
