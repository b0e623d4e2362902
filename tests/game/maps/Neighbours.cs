namespace Wrenfold.Tests;

/// <summary>A device with all places on it. It only notes where a child wants to go.</summary>
sealed class Neighbours : IApps
{
    public IReadOnlyList<string> Installed { get; set; } = [.. Places.Names.Select(static place => $"com.lanterby.{place}")];
    public List<string> Launched { get; } = [];
    public bool Works { get; set; } = true;

    public bool Launch(string identifier)
    {
        Launched.Add(identifier);
        return Works;
    }

    public bool OpenStorePage(string identifier) => false;
    public bool OpenSettings() => false;
    public bool IsAllowed(string permission) => true;
    public Task<PermissionAnswer> Ask(string permission) => Task.FromResult(PermissionAnswer.Allowed);
}
