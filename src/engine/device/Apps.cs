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
    const string Prefix = "com.lanterby.";

    readonly List<string> installed = [];
    readonly HashSet<string> refused = [];

    public IReadOnlyList<string> Installed => installed;

    /// <summary>The short names of the places that this program can start.</summary>
    public void Offer(params IEnumerable<string> apps) => installed.AddRange(apps.Select(app => Prefix + app));

    /// <summary>The app that takes the place of this one: done when it shows a room, or false when it ended before that.</summary>
    public Task<bool>? Next { get; private set; }

    /// <summary>They share their files.</summary>
    public bool Launch(string identifier)
    {
        if (installed.Contains(identifier)) Next = OwnProgram.StartNext(identifier[Prefix.Length..], "--data", Folders.Root);
        return Next != null;
    }

    public void Stay() => Next = null;

    /// <summary>A desktop has no store.</summary>
    public bool OpenStorePage(string identifier) => false;

    public bool OpenSettings() => false;

    /// <summary>Who answers when the game asks for a permission. A desktop itself allows everything.</summary>
    public Func<string, Task<PermissionAnswer>>? Asked { get; set; }

    public bool IsAllowed(string permission) => !refused.Contains(permission);

    public async Task<PermissionAnswer> Ask(string permission)
    {
        var answer = Asked == null ? PermissionAnswer.Allowed : await Asked(permission);
        if (answer == PermissionAnswer.Allowed) refused.Remove(permission);
        else refused.Add(permission);
        return answer;
    }
}
