namespace Wrenfold.Engine;

/// <summary>All animators and clip players that are switched on.</summary>
static class Animators
{
    internal static readonly RunList<AnimatorComponent> Running = new(static animator => animator.Step());
    internal static readonly RunList<ClipPlayer> Players = new(static player => player.Step());

    internal static void Step()
    {
        Running.Run();
        Players.Run();
    }
}
