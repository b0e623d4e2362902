namespace CrossPromo;

/// <summary>Tells a place that was fetched from where a child came to it.</summary>
[Record]
public sealed class InstallTrackEntry
{
    const long IsLocal = long.MinValue, TickBits = (1L << 62) - 1;

    /// <summary>Older ones say nothing any more.</summary>
    public static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(60);

    public string SenderApplication = "", TargetApplication = "", Sender = "";
    public List<FullABCustomization> Customizations = [];

    /// <summary>World time in ticks, with a mark of local time in the highest bit.</summary>
    [Stored] long _generateTime;

    /// <summary>On the clock of this device.</summary>
    public DateTime Time
    {
        get => new DateTime(Math.Min(_generateTime & TickBits, DateTime.MaxValue.Ticks), DateTimeKind.Utc).ToLocalTime();
        set => _generateTime = value.ToUniversalTime().Ticks & TickBits | IsLocal;
    }

    /// <summary>By world time, so that neither travel nor summer time change it.</summary>
    public bool IsOld => new DateTime(Math.Min(_generateTime & TickBits, DateTime.MaxValue.Ticks), DateTimeKind.Utc) < DateTime.UtcNow - Lifetime;
}

/// <summary>Leaves such notes, and finds the one for this place.</summary>
public interface IInstallTracker
{
    Task<InstallTrackEntry?> TryGetInstallTrackEntry();

    /// <summary>Ends also when it could not be kept.</summary>
    Task AddInstallTrackEntry(InstallTrackEntry entry);
}
