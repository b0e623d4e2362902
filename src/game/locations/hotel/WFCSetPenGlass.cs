namespace Wrenfold.Custom.Hotel;

/// <summary>Puts the pens of a new glass in order. The glass is known by the name of its machine.</summary>
public sealed class WFCSetPenGlass : SetArranger
{
    protected override WFSocket? HolderIn(WFDraggableObject thing)
    {
        foreach (var machine in thing.Object.AllBelow<ContentMachine>())
        {
            if (!machine.MachineName.Contains("penholder", StringComparison.OrdinalIgnoreCase)) continue;
            machine.Enabled = false;
            machine.Enabled = true;
            return machine.Object.First<WFSocket>();
        }
        return null;
    }
}
