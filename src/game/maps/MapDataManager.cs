namespace Wrenfold.Custom;

/// <summary>Keeps the catalogue of all places.</summary>
public sealed class MapDataManager : Behaviour
{
    public static MapDataManager? Instance { get; private set; }

    public event Action? OnMapDataVersionsRetrieved;

    protected override void Created() => Instance = this;

    /// <summary>Told also when there is no newer catalogue to be had.</summary>
    public void Initialize() => OnMapDataVersionsRetrieved?.Invoke();
}
