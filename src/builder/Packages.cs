using System.ComponentModel;
using System.Diagnostics;

namespace Wrenfold.Builder;

/// <summary>The art and the font that package.json names. They are installed when missing, never kept in the project.</summary>
public sealed class Packages(string root)
{
    string Folder => Path.Combine(root, "node_modules");

    public string Icons => Path.Combine(Folder, "@iconify-json", "fluent-emoji-flat", "icons.json");
    public string Font => Path.Combine(Folder, "@expo-google-fonts", "fredoka");

    /// <summary>Answers whether they are there now; if not, the mistake says what to do.</summary>
    public bool Install(Mistakes mistakes)
    {
        var wanted = Path.Combine(root, "package.json");
        var installed = Path.Combine(Folder, ".package-lock.json");
        if (File.Exists(Icons) && Directory.Exists(Font) && File.GetLastWriteTimeUtc(installed) >= File.GetLastWriteTimeUtc(wanted)) return true;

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
