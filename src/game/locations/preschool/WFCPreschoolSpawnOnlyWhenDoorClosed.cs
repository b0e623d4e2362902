namespace Wrenfold.Custom;

/// <summary>What is missing behind a door comes back while nobody looks: its spawners work only while it is shut.</summary>
public sealed class WFCPreschoolSpawnOnlyWhenDoorClosed : WFInteractive
{
    public WFSpawnerBase[] spawners = [];

    protected override void Started() => new StateGate(this).Follow(Object.First<WFEClickObjectAnimation>()).Then(isOpen =>
    {
        foreach (var spawner in spawners) spawner.Enabled = !isOpen;
    });
}
