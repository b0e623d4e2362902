namespace Wrenfold.Engine;

/// <summary>All content machines that are switched on.</summary>
static class ContentMachines
{
    internal static readonly RunList<ContentMachine> Running = new(static machine => machine.Step());

    internal static void Step() => Running.Run();
}
