using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Content machines: the states that actions and ways name, and the events that somebody has to send.</summary>
sealed class MachineCheck(EntryLinks links, Mistakes mistakes)
{
    /// <summary>What fingers send to the machine of a thing or switch, and things to one that they fill, a frame to the drawing in it, the map to its drawer when one leaves it, a machine of the hospital to what belongs to it, a store to a box that it hands out, a player to its screen, a charger to a phone; and what every machine sends itself.</summary>
    static readonly string[] usual = ["OnPointerDown", "OnPointerUp", "OnPointerDrag", "OnPointerTap", "OnTrigger", "OnSendClick", "ev0", "ev2", "isTrue", "isFalse", "isTrigger", "True", "False", "Open", "Close", "OnReset", ContentMachine.Finished];

    public void Look(Thing thing)
    {
        var machines = thing.Parts.FindAll(part => part.Info.Type.IsAssignableTo(typeof(ContentMachine)));
        foreach (var machine in machines) LookAtWays(machine, $"{thing.Path}/{machine.Info.Name}");
        foreach (var action in thing.Parts)
            if (action.Info.Type.IsAssignableTo(typeof(MachineAction))) LookAtAction(action, machines, $"{thing.Path}/{action.Info.Name}");
    }

    /// <summary>When all machines are known: events that they wait for in vain.</summary>
    public static void LookAtEvents(List<EntryLinks> all, Mistakes mistakes)
    {
        var sent = all.SelectMany(one => one.Sent).Concat(usual).ToHashSet();
        foreach (var (name, at) in all.SelectMany(one => one.Heard))
            if (!sent.Contains(name)) mistakes.Add(at, $"nothing sends the event \"{name}\"", Nearest.To(name, sent));
    }

    void LookAtWays(ComponentNode machine, string path)
    {
        var states = StatesOf(machine);
        foreach (var link in machine["States"].Each().SelectMany(state => state["Links"].Each()).Concat(machine["FromAnywhere"].Each()))
        {
            if (link.First("Event") is { } name) links.Heard.Add((name.Text, new(name.File, name.Line, path)));
            if (link["To"] is { } to && !states.Contains(to.Text)) Mistake(to, path, $"the machine has no state {to.What}", Nearest.To(to.Text, states));
        }
    }

    void LookAtAction(ComponentNode action, List<ComponentNode> machines, string path)
    {
        foreach (var (member, value) in action.Values)
            if ((member.Use & MemberUse.SentEvent) != 0) links.Sent.UnionWith(value.Each().Select(one => one.Text));
        if (action["Method"] is { Text: nameof(ContentMachine.Send) } && action["Value"]?.First("Text") is { } sent) links.Sent.Add(sent.Text);
        if (action.Info.Type == typeof(EventListener)) LookAtListener(action, path);

        var of = action["Of"];
        if ((of == null ? machines.FirstOrDefault() : machines.Find(one => one["MachineName"]?.Text == of.Text)) is not { } machine)
        {
            Mistake(of ?? action.Source, path, of == null ? "there is no ContentMachine beside it" : $"no machine beside it is called {of.What}");
            return;
        }
        var states = StatesOf(machine);
        if (action["State"] is not { } state) Mistake(action.Source, path, "its \"State\" is missing");
        else if (!states.Contains(state.Text)) Mistake(state, path, $"the machine has no state {state.What}", Nearest.To(state.Text, states));
    }

    void LookAtListener(ComponentNode listener, string path)
    {
        if (listener["targetObject"]?["Kind"] is not { } kind || listener["eventName"] is not { } name) return;
        if (!ClassTable.TryFind(kind.Text, out var info)) Mistake(kind, path, $"there is no class {kind.What}", Nearest.To(kind.Text, ClassTable.All.Select(one => one.Type.FullName!)));
        else if (info.FindEvent(name.Text) == null) Mistake(name, path, $"{info.Name} has no event {name.What}", Nearest.To(name.Text, info.Events.Select(one => one.Name)));
    }

    void Mistake(Node at, string path, string message, string? nearest = null) => mistakes.Add(new(at.File, at.Line, path), message, nearest);

    static HashSet<string> StatesOf(ComponentNode machine) => [.. machine["States"].Each().Select(state => state.First("Name")?.Text ?? "")];
}
