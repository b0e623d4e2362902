namespace Wrenfold.Extensions;

/// <summary>Earth, sand or a puddle: a pet that is put down there is dirty, until somebody washes it.</summary>
public sealed class MuddyGround : WFBehaviour
{
    static readonly List<MuddyGround> all = [];

    /// <summary>How far it reaches, and its middle seen from here.</summary>
    public Vector2 size = new(2, 1.4f), middle;

    protected override void SwitchedOn() => all.Add(this);

    protected override void SwitchedOff() => all.Remove(this);

    internal static bool IsAt(Vector2 foot)
    {
        foreach (var ground in all)
            if (Vector2.Abs(foot - ground.WorldPosition - ground.middle) is var away && away.X < ground.size.X / 2 && away.Y < ground.size.Y / 2) return true;
        return false;
    }
}
