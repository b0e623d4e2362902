namespace Wrenfold.Core;

/// <summary>Silences the music of all rooms while anybody claims it; what is held is let go when that begins.</summary>
public sealed class RoomMuteBehaviour : Behaviour
{
    static readonly RefCounter _refCounter = new();

    internal static RefCounter Claims => _refCounter;

    /// <summary>Keep it while the rooms have to be silent, then dispose of it, on every way out.</summary>
    public static RefCounter.Handle GetHandle() => _refCounter.GetHandle();

    protected override void Started()
    {
        CountChanged(_refCounter, _refCounter.RefCount);
        _refCounter.CountChanged += CountChanged;
        AtEnd(() => _refCounter.CountChanged -= CountChanged);
    }

    static void CountChanged(RefCounter counter, uint count)
    {
        if (count > 0) WFCameraManager.Instance?.DropAllObjects();
    }
}
