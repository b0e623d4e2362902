using System.ComponentModel;
using System.Diagnostics;

namespace Wrenfold.Builder;

/// <summary>The art and the fonts that package.json names. They are installed when missing, never kept in the project.</summary>
public sealed class Packages(string root)
{
    string Folder => Path.Combine(root, "node_modules");

    public string Icons => Path.Combine(Folder, "@iconify-json", "fluent-emoji-flat", "icons.json");

    /// <summary>The game's font and those for the letters that it lacks, each in a usual and a bold weight where it has them.</summary>
    public IEnumerable<string> Fonts => Directory.GetDirectories(FontFolder).SelectMany(static family =>
    {
        var weights = Directory.GetDirectories(family).Where(static weight => Path.GetFileName(weight) is "500Medium" or "700Bold").ToArray();
        return (weights.Length > 0 ? weights : Directory.GetDirectories(family)).SelectMany(static weight => Directory.GetFiles(weight, "*.ttf"));
    });

    string FontFolder => Path.Combine(Folder, "@expo-google-fonts");

    /// <summary>Answers whether they are there now; if not, the mistake says what to do.</summary>
    public bool Install(Mistakes mistakes)
    {
        var wanted = Path.Combine(root, "package.json");
        var installed = Path.Combine(Folder, ".package-lock.json");
        if (File.Exists(Icons) && Directory.Exists(FontFolder) && File.GetLastWriteTimeUtc(installed) >= File.GetLastWriteTimeUtc(wanted)) return true;

        Console.WriteLine("Installing art and fonts");
        var fault = RunNpm();
        if (fault == null)
        {
            // It stays untouched when there was nothing to install.
            File.SetLastWriteTimeUtc(installed, DateTime.UtcNow);
            return true;
        }

        mistakes.Add(new(wanted), $"the art could not be installed, please run \"npm install\": {fault}");
        return false;
    }

    string? RunNpm()
    {
        try
        {
            using var npm = Process.Start(new ProcessStartInfo(OperatingSystem.IsWindows() ? "npm.cmd" : "npm")
            {
                ArgumentList = { "install", "--ignore-scripts", "--no-audit", "--no-fund", "--loglevel=error" },
                WorkingDirectory = root,
                RedirectStandardOutput = true,
                RedirectStandardError = true
            })!;
            npm.OutputDataReceived += (_, _) => { };
            npm.BeginOutputReadLine();
            var error = npm.StandardError.ReadToEnd().Trim();
            npm.WaitForExit();
            return npm.ExitCode == 0 ? null : error;
        }
        catch (Win32Exception)
        {
            return "npm, which comes with Node.js, was not found";
        }
    }
}
