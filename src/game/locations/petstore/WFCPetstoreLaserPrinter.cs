namespace Wrenfold.Custom.Petstore;

/// <summary>A printer. What comes out of the spawner beside it shows only when it is printed.</summary>
public sealed class WFCPetstoreLaserPrinter : WFBehaviour
{
    const float PrintTime = 2, PauseTime = 2;

    public SoundClip? onSpawnSound;
    public float onSpawnSoundVolume = 1;

    readonly WorkLock work;
    readonly OneRun printing;
    OwnedSound? sound;

    public WFCPetstoreLaserPrinter() => (work, printing) = (new(this), new(this));

    protected override void Started()
    {
        sound = new(this, onSpawnSound, volume: onSpawnSoundVolume);
        if (Fill<WFClickSpawner>(out var spwner)) HandOut.Of(this, spwner)?.OnOut(sheet => printing.Start(HandleSpawn(sheet)));
        SaveCare.Of(this).Settle(printing.Stop);
    }

    Steps HandleSpawn(WFDraggableObject sheet)
    {
        work.For(PrintTime + PauseTime, Object.First<BoxCollider>());
        sheet.Active = false;
        sound!.Set(true);
        try
        {
            yield return PrintTime;
        }
        finally
        {
            // Also when the evening comes first.
            if (sheet.Live() != null) sheet.Active = true;
        }
    }
}
