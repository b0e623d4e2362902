using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Content machines: the states that actions and ways name, and the events that somebody has to send.</summary>
sealed class MachineCheck(Findings found)
{
    /// <summary>What fingers send to the machine of a thing or switch, and things to one that they fill, a frame to the drawing in it, the map to its drawer when one leaves it; and what every machine sends itself.</summary>
    static readonly string[] Usual = ["OnPointerDown", "OnPointerUp", "OnPointerDrag", "OnPointerTap", "OnTrigger", "ev0", "Close", ContentMachine.Finished];

    readonly HashSet<string> sent = [.. Usual];
    readonly List<(Node Event, string Path)> heard = [];

    public void Look(Thing thing)
    {
        var machines = thing.Parts.FindAll(part => part.Info.Type.IsAssignableTo(typeof(ContentMachine)));
        foreach (var machine in machines) LookAtWays(machine, $"{thing.Path}/{machine.Info.Name}");
        foreach (var action in thing.Parts)
            if (action.Info.Type.IsAssignableTo(typeof(MachineAction))) LookAtAction(action, machines, $"{thing.Path}/{action.Info.Name}");
    }

    /// <summary>When all machines are known: events that they wait for in vain.</summary>
    public void LookAtEvents()
    {
        foreach (var (name, path) in heard)
            if (!sent.Contains(name.Text)) found.Add(name, path, $"nothing sends the event {name.What}", Nearest.To(name.Text, sent));
    }

    void LookAtWays(ComponentNode machine, string path)
    {
        var states = StatesOf(machine);
        foreach (var link in machine["States"].Each().SelectMany(state => state["Links"].Each()).Concat(machine["FromAnywhere"].Each()))
        {
            if (link.First("Event") is { } name) heard.Add((name, path));
            if (link["To"] is { } to && !states.Contains(to.Text)) found.Add(to, path, $"the machine has no state {to.What}", Nearest.To(to.Text, states));
        }
    }

    void LookAtAction(ComponentNode action, List<ComponentNode> machines, string path)
    {
        foreach (var (member, value) in action.Values)
            if ((member.Use & MemberUse.SentEvent) != 0) sent.UnionWith(value.Each().Select(one => one.Text));
        if (action["Method"] is { Text: nameof(ContentMachine.Send) } && action["Value"] is { } given) sent.UnionWith(given.Each().SelectMany(value => value.Fields).Select(field => field.Value.Text));
        if (action.Info.Type == typeof(EventListener)) LookAtListener(action, path);

        var of = action["Of"];
        if ((of == null ? machines.FirstOrDefault() : machines.Find(one => one["MachineName"]?.Text == of.Text)) is not { } machine)
        {
            found.Add(of ?? action.Source, path, of == null ? "there is no ContentMachine beside it" : $"no machine beside it is called {of.What}");
            return;
        }
        var states = StatesOf(machine);
        if (action["State"] is not { } state) found.Add(action.Source, path, "its \"State\" is missing");
        else if (!states.Contains(state.Text)) found.Add(state, path, $"the machine has no state {state.What}", Nearest.To(state.Text, states));
    }

    void LookAtListener(ComponentNode listener, string path)
    {
        if (listener["targetObject"]?["Kind"] is not { } kind || listener["eventName"] is not { } name) return;
        if (!ClassTable.TryFind(kind.Text, out var info)) found.Add(kind, path, $"there is no class {kind.What}", Nearest.To(kind.Text, ClassTable.All.Select(one => one.Type.FullName!)));
        else if (info.FindEvent(name.Text) == null) found.Add(name, path, $"{info.Name} has no event {name.What}", Nearest.To(name.Text, info.Events.Select(one => one.Name)));
    }

    static HashSet<string> StatesOf(ComponentNode machine) => [.. machine["States"].Each().Select(state => state.First("Name")?.Text ?? "")];
}
