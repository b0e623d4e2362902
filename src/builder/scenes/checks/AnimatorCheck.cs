using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Animators: the states and values that their ways, and the steps beside them, name.</summary>
static class AnimatorCheck
{
    public static void Look(ContentFile file, Mistakes mistakes)
    {
        var values = file.Root["Values"].Each().Select(value => value.First("Name")?.Text ?? "").ToList();
        foreach (var layer in file.Root["Layers"].Each())
        {
            var states = StatesOf(layer);
            foreach (var link in layer["States"].Each().SelectMany(state => state["Links"].Each()).Concat(layer["FromAnywhere"].Each()))
            {
                if (link.First("To") is { } to && !states.Contains(to.Text)) mistakes.Add(new(to.File, to.Line, file.Name), $"the layer has no state {to.What}", Nearest.To(to.Text, states));
                foreach (var value in link["When"].Each().Select(condition => condition.First("Value")).OfType<Node>())
                    if (!values.Contains(value.Text)) mistakes.Add(new(value.File, value.Line, file.Name), $"the animator has no value {value.What}", Nearest.To(value.Text, values));
            }
        }
    }

    public static void Look(Thing thing, EntryLinks links, ContentNames names, Mistakes mistakes)
    {
        foreach (var step in thing.Parts.Where(part => part.Info.Type.IsAssignableTo(typeof(StateStep))))
        {
            var content = thing.Parts.Find(part => part.Info.Type == typeof(AnimatorComponent))?["Content"];
            if (step["State"] is not { } state || content == null || names.Assets.Find(content.Text, thing.Atlas) is not { } animator) continue;
            links.Seen.Add(animator);
            var states = animator.Root["Layers"].Each().SelectMany(StatesOf).ToList();
            if (!states.Contains(state.Text)) mistakes.Add(new(state.File, state.Line, $"{thing.Path}/{step.Info.Name}"), $"the animator {animator.Name} has no state {state.What}", Nearest.To(state.Text, states));
        }
    }

    static List<string> StatesOf(Node layer) => [.. layer["States"].Each().Select(state => state.First("Name")?.Text ?? "")];
}
