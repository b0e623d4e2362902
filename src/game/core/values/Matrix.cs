namespace Wrenfold.Core;

/// <summary>Which places of the bead maze are free; all its beads share that.</summary>
public sealed class Matrix : Behaviour
{
    public static bool[][] freeMatrix = [];

    protected override void Started() => freeMatrix =
    [
        new bool[11],
        [false, true, true, true, true, true, true, true, true, true, false],
        [false, false, true, false, true, false, true, false, true, false, false],
        new bool[11], new bool[11], new bool[11], new bool[11],
    ];
}
