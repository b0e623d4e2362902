using System.Diagnostics;

namespace Wrenfold.Engine;

public enum PermissionAnswer { Allowed, Denied, NeverAskAgain }

/// <summary>The other apps of the device, the store, and what this app may do.</summary>
public interface IApps
{
    IReadOnlyList<string> Installed { get; }

    /// <summary>Starts another app; false when it is missing or does not start.</summary>
    bool Launch(string identifier);

    bool OpenStorePage(string identifier);

    /// <summary>Opens the system's page about this app.</summary>
    bool OpenSettings();

    bool IsAllowed(string permission);

    Task<PermissionAnswer> Ask(string permission);
}

/// <summary>On the desktop every place of the world is an app of its own: this same program, started with another name.</summary>
public sealed class DesktopApps : IApps
{
    const string Prefix = "com.wrenfold.";

    readonly List<string> installed = [];

    public IReadOnlyList<string> Installed => installed;

    /// <summary>The short names of the places that this program can start.</summary>
    public void Offer(params IEnumerable<string> apps) => installed.AddRange(apps.Select(app => Prefix + app));

    public bool Launch(string identifier)
    {
        if (!installed.Contains(identifier) || Environment.ProcessPath is not { } program) return false;
        try
        {
            var start = new ProcessStartInfo(program);
            // Started through the runtime, the program itself is the first argument.
            if (Path.GetFileNameWithoutExtension(program) == "dotnet") start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
            start.ArgumentList.Add(identifier[Prefix.Length..]);
            // They share their files.
            start.ArgumentList.Add("--data");
            start.ArgumentList.Add(Folders.Root);
            using var started = Process.Start(start);
            return started != null;
        }
        catch (Exception error)
        {
            Log.Warning($"Cannot start {identifier}: {error.Message}");
            return false;
        }
    }

    /// <summary>A desktop has no store.</summary>
    public bool OpenStorePage(string identifier) => false;

    public bool OpenSettings() => false;

    public bool IsAllowed(string permission) => true;

    public Task<PermissionAnswer> Ask(string permission) => Task.FromResult(PermissionAnswer.Allowed);
}
