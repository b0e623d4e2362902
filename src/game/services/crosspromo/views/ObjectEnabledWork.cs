/*
 * Applies one of two lists of on and off settings whenever the watched behaviour starts or stops
 * working, and once at the start. A thing named in only one list keeps its setting when the other
 * is applied.
 */
namespace CrossPromo;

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
