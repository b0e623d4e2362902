namespace Wrenfold.Core;

/// <summary>Shows and hides single ones of several things, and passes over those that are missing.</summary>
static class Switching
{
    public static Action<int, bool> Each(IReadOnlyList<SceneObject?> things) => (i, on) =>
    {
        if (things[i].Live() is { } thing) thing.Active = on;
    };

    public static Action<int, bool> Each(IReadOnlyList<Behaviour?> parts) => (i, on) =>
    {
        if (parts[i].Live() is { } part) part.Enabled = on;
    };
}
