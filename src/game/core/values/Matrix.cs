namespace Wrenfold.Core;

/// <summary>The free cells of the daycare's circle puzzle, which all its pieces share.</summary>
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
