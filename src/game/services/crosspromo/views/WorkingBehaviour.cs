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

/// <summary>Turns the wheel of a view that is loading.</summary>
public sealed class AnimateWork : Behaviour
{
    [Stored] WorkingBehaviour? _workingBehaviour;
    [Stored] AnimatorComponent? _loadingAnimator;
    [Stored] string _isWorkingAnimatorKey = "IsLoading";

    protected override void Started()
    {
        var working = _workingBehaviour!;
        working.StateChanged += Show;
        AtEnd(() => working.StateChanged -= Show);
        Show(working, working.IsWorking);
    }

    void Show(WorkingBehaviour sender, bool working) => _loadingAnimator!.Set(_isWorkingAnimatorKey, working);
}

/// <summary>Shows some things while a view is loading, and others when it is not.</summary>
public sealed class ObjectEnabledWork : Behaviour
{
    [Record]
    public sealed class ActiveState
    {
        public SceneObject? Target;
        public bool State = true;

        public void SetState() => Target!.Active = State;
    }

    [Stored] WorkingBehaviour? _workingBehaviour;
    [Stored] ActiveState[] _working = [], _notWorking = [];

    protected override void Started()
    {
        var working = _workingBehaviour!;
        working.StateChanged += Show;
        AtEnd(() => working.StateChanged -= Show);
        Show(working, working.IsWorking);
    }

    void Show(WorkingBehaviour sender, bool working)
    {
        foreach (var state in working ? _working : _notWorking) state.SetState();
    }
}
