namespace Wrenfold.Engine;

/// <summary>A state of a content machine: its name, and where events lead from it.</summary>
[Record]
public class MachineState
{
    public string Name = "";
    public MachineLink[] Links = [];
}

/// <summary>An event that leads to another state.</summary>
[Record]
public class MachineLink
{
    public string Event = "";
    public string To = "";
}

/// <summary>
/// States, variables and events that content puts together, for things that need no class of their own. What it does in
/// a state are the <see cref="MachineAction"/>s on the same object. Switching it off and on starts it anew.
/// </summary>
public class ContentMachine : Behaviour
{
    /// <summary>Raised by the machine itself when all actions of a state have finished.</summary>
    public const string Finished = "Finished";

    const int MostEventsAFrame = 100;

    public string MachineName = "";

    /// <summary>It begins with the first.</summary>
    public MachineState[] States = [];

    /// <summary>Events that count in every state.</summary>
    public MachineLink[] FromAnywhere = [];

    public List<SwitchVariable> Switches = [];
    public List<WholeVariable> Wholes = [];
    public List<NumberVariable> Numbers = [];
    public List<TextVariable> Texts = [];
    public List<Vector2Variable> Vectors2 = [];
    public List<Vector3Variable> Vectors3 = [];
    public List<ColorVariable> Colors = [];
    public List<SceneObjectVariable> SceneObjects = [];
    public List<ObjectVariable> Objects = [];
    public List<ListVariable> Lists = [];

    readonly Queue<string> events = [];
    MachineAction[] actions = [];
    MachineState? current;
    MachineState? first;
    bool isReady;

    /// <summary>The name of the state it is in; nothing while it is off.</summary>
    public string Current => current?.Name ?? "";

    /// <summary>The machine of a name on an object.</summary>
    public static ContentMachine? Find(SceneObject on, string name)
    {
        for (var i = 0; i < on.PartCount; i++)
            if (on.Part(i) is ContentMachine machine && machine.MachineName == name) return machine;
        return null;
    }

    /// <summary>Sends an event. It counts in the machine's own phase of the frame, so what is set right after it counts too.</summary>
    public void Send(string name)
    {
        if (name.Length > 0 && (IsOn || !isReady)) events.Enqueue(name);
    }

    /// <summary>What was sent counts at once: before a save there is no next frame.</summary>
    public void CatchUp()
    {
        var left = MostEventsAFrame;
        if (current != null) HandleEvents(ref left);
    }

    /// <summary>Goes to a state at once. Before its start the machine will begin there.</summary>
    public void GoTo(string state)
    {
        if (StateOf(state) is not { } next) Log.Warning($"{Object.Path} has no state \"{state}\".", this);
        else if (isReady && IsOn) Enter(next);
        else first = next;
    }

    /// <summary>The variable of a kind and name, or null.</summary>
    public T? Find<T>(string name) where T : Variable
    {
        return In(Switches) ?? In(Wholes) ?? In(Numbers) ?? In(Texts) ?? In(Vectors2) ?? In(Vectors3) ?? In(Colors)
            ?? In(SceneObjects) ?? In(Objects) ?? In(Lists);

        T? In<TOther>(List<TOther> variables) where TOther : Variable
        {
            if (!typeof(TOther).IsAssignableTo(typeof(T))) return null;
            foreach (var variable in variables)
                if (variable.Name == name) return variable as T;
            return null;
        }
    }

    protected internal override void SwitchedOn()
    {
        ContentMachines.Running.Join(this);
        if (isReady) Begin();
    }

    protected internal override void Started()
    {
        actions = [.. Object.All<MachineAction>().Where(action => action.Of == "" ? Object.First<ContentMachine>() == this : action.Of == MachineName)];
        foreach (var action in actions) action.Machine = this;
        foreach (var action in actions) action.SetUp();
        isReady = true;
        Begin();
    }

    protected internal override void SwitchedOff()
    {
        ContentMachines.Running.Leave(this);
        Leave();
        events.Clear();
    }

    internal void Step()
    {
        if (current == null) return;
        var left = MostEventsAFrame;
        HandleEvents(ref left);
        for (var i = 0; i < actions.Length; i++)
            if (IsAtWork(actions[i]) && !actions[i].IsFinished) actions[i].Updated();
        while (IsOver() && left > 0)
        {
            Follow(Finished);
            HandleEvents(ref left);
            left--;
        }
        if (left <= 0) Log.Error($"The machine of {Object.Path} runs in circles at \"{Current}\".", this);
    }

    void HandleEvents(ref int left)
    {
        for (; left > 0 && events.TryDequeue(out var name); left--) Follow(name);
    }

    void Begin()
    {
        if (States.Length == 0) return;
        Enter(first ?? States[0]);
        first = null;
    }

    void Follow(string name)
    {
        if (current == null) return;
        // An event that is sent again and again must not begin the same state anew, unless that state says so itself.
        if (Way(current.Links, name) is { } way) GoTo(way.To);
        else if (Way(FromAnywhere, name) is { } anywhere && anywhere.To != current.Name) GoTo(anywhere.To);
    }

    static MachineLink? Way(MachineLink[] links, string name)
    {
        foreach (var link in links)
            if (link.Event == name) return link;
        return null;
    }

    MachineState? StateOf(string name)
    {
        foreach (var state in States)
            if (state.Name == name) return state;
        return null;
    }

    void Enter(MachineState state)
    {
        Leave();
        current = state;
        foreach (var action in actions) action.IsFinished = false;
        foreach (var action in actions)
        {
            // An action may lead to another state already.
            if (current != state) return;
            if (IsAtWork(action)) action.Entered();
        }
    }

    void Leave()
    {
        if (current is not { } left) return;
        foreach (var action in actions)
            if (IsAtWork(action)) action.Left();
        if (current == left) current = null;
    }

    bool IsAtWork(MachineAction action) => current != null && action.State == current.Name && !action.IsRemoved;

    /// <summary>Whether all that this state does has been done, and a way leads on from there.</summary>
    bool IsOver()
    {
        if (current == null || Way(current.Links, Finished) == null) return false;
        foreach (var action in actions)
            if (IsAtWork(action) && !action.IsFinished) return false;
        return true;
    }
}
