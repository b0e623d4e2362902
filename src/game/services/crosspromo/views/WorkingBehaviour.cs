namespace CrossPromo;

/// <summary>A view that loads something, and says so.</summary>
public abstract class WorkingBehaviour : Behaviour
{
    public bool IsWorking { get; private set; }

    public event Action<WorkingBehaviour, bool>? StateChanged;

    protected void SetIsWorking(bool working)
    {
        if (IsWorking == working) return;
        IsWorking = working;
        StateChanged?.Invoke(this, working);
    }
}
