namespace Wrenfold.Engine;

/// <summary>All animators and clip players that are switched on.</summary>
public static class Animators
{
    internal static readonly RunList<AnimatorComponent> Running = new(static animator => animator.Step());
    internal static readonly RunList<ClipPlayer> Players = new(static player => player.Step());

    internal static void Step()
    {
        Running.Run();
        Players.Run();
    }

    /// <summary>
    /// Brings everything into a pose in which it may stay for good: what plays once has ended, and what is repeated shows its
    /// beginning and then goes on.
    /// </summary>
    public static void Settle()
    {
        Running.ForEach(static animator => animator.Settle());
        // Also those that were hidden half way.
        foreach (var player in Scenes.All<ClipPlayer>(inactiveToo: true)) player.Settle();
    }
}
