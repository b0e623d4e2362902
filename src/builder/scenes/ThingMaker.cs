/*
 * Turns nodes of content files into trees of Thing objects. Make for a node settles whether and
 * how often an object exists. MakeOne builds each one: FromTemplate goes down through Make for a
 * template and Fill until a template has no base, and on the way back up Apply lays the fields of
 * each level over the result. The templates being made sit on one stack that all these calls
 * share, so an instance can't serve two threads at once. Wrong content is added to the mistakes
 * and the work goes on.
 */
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Makes objects from what files say: templates first, then what the place of use changes about them.</summary>
sealed class ThingMaker(NameIndex<ContentFile> templates, EntryLinks links, Mistakes mistakes)
{
    /// <summary>
    /// Apply stores these keys as they are in Thing.Own, where a later level replaces the whole
    /// value of an earlier one.
    /// </summary>
    static readonly string[] Own = ["at", "turn", "scale", "layer", "tag", "active", "static", "saved", "id"];
    /// <summary>
    /// Keys that this class acts on itself. Both lists also feed the hints for a misspelt key, so a
    /// new key belongs in one of them.
    /// </summary>
    static readonly string[] Others = ["name", "template", "values", "children", "set", "when", "copies"];

    /// <summary>
    /// The templates being made, innermost on top. FromTemplate refuses one that is in here, which
    /// ends circles, and Fill looks through it for the users of a value.
    /// </summary>
    readonly Stack<ContentFile> open = [];

    /// <summary>One object, or several when "at" lists several places or "copies" says how many.</summary>
    /// <param name="folder">Where names of templates are looked for first.</param>
    public IEnumerable<Thing> Make(Node node, string folder, string atlas)
    {
        if (node.Kind != NodeKind.Object)
        {
            mistakes.Add(new(node.File, node.Line), $"{node.What} stands where an object is expected");
            yield break;
        }
        // Either form of "when" yields no object at all, before any template is looked up.
        if (node["when"] is { Kind: NodeKind.Null } or { Kind: NodeKind.Switch, IsTrue: false }) yield break;
        foreach (var (index, place) in PlacesOf(node).Index())
        {
            var thing = MakeOne(node, folder, atlas);
            // Apply has already stored "at" as written, which may be the whole list of places, so
            // the single place must go in after MakeOne.
            if (place != null) thing.Own["at"] = place;
            // The first keeps its name and the second becomes "lamp 2", which is also how "set"
            // reaches it.
            if (index > 0) thing.Name += $" {index + 1}";
            yield return thing;
        }
    }

    /// <summary>One for each object that it stands for; null where its template knows the place.</summary>
    IEnumerable<Node?> PlacesOf(Node node)
    {
        // Only a list that begins with a list means several places: [[0, 0], [5, 0]] makes two
        // objects, [5, 0] is one place. Several places win over "copies".
        if (node["at"] is { Kind: NodeKind.List, Items: [{ Kind: NodeKind.List }, ..] places }) return places;
        if (node["copies"] is not { } count) return [null];
        if (count.Number < 1) mistakes.Add(new(count.File, count.Line), $"{count.What} stands where a number of copies is expected");
        // Copies without "at" all get [0, 0] instead of the place in their template. A count of 0
        // or less is reported and makes nothing.
        return Enumerable.Repeat(node["at"] ?? count.With([count.As(0), count.As(0)]), Math.Max(0, (int)count.Number));
    }

    /// <summary>The object that a template describes.</summary>
    /// <param name="values">What it gets for the values that it leaves open.</param>
    /// <param name="name">That of the template which builds on it.</param>
    public Thing Make(ContentFile template, string atlas, Node? values = null, string name = "")
    {
        links.Inside.Add(template);
        // Stays open while the children of the template are made too, so a template that holds
        // itself further down is found as well.
        open.Push(template);
        if (name.Length == 0) name = Path.GetFileName(template.Name);
        var thing = MakeOne(Fill(template, values, name), template.Folder, atlas, name);
        open.Pop();
        return thing;
    }

    /// <summary>
    /// Lays the given values over the usual ones and fills the template with the result. The merged
    /// values stay in the node, from where FromTemplate hands them to the base, so each level can
    /// override what lies below it. Unknown keys are judged only at the template without a base,
    /// when the whole chain is open: a key passes if that template lists it or any open template
    /// uses it.
    /// </summary>
    Node Fill(ContentFile template, Node? given, string name)
    {
        var root = template.Root;
        var usual = root["values"] ?? Node.None;
        // All go on to the template that it builds on.
        if (given != null && root["template"] == null)
            foreach (var (key, line, _) in given.Fields)
                if (usual[key] == null && !open.Any(one => OpenValues.Uses(one.Root, key)))
                    mistakes.Add(new(given.File, line), $"{template.Name} leaves no value \"{key}\" open", Nearest.To(key, usual.Fields.Select(field => field.Name)));
        var values = given == null ? usual : usual.With(given);
        if (values.Kind == NodeKind.Null) return root;
        var fields = root.Fields.FindAll(static field => field.Name != "values");
        return new OpenValues(values, name, mistakes).Fill(root.With([("values", values.Line, values), .. fields]));
    }

    /// <summary>
    /// The order decides who wins: what the template made, then the name handed in, then the fields
    /// of this node, whose "name" beats both. The name of a component is only a last resort, and so
    /// needs Apply to have run.
    /// </summary>
    Thing MakeOne(Node node, string folder, string atlas, string name = "")
    {
        var thing = FromTemplate(node, folder, atlas, name) ?? new Thing(node, atlas);
        thing.Source = node;
        if (name.Length > 0) thing.Name = name;
        Apply(thing, node, folder);
        if (thing.Name.Length == 0 && thing.Parts.Count > 0) thing.Name = NameFor(thing.Parts[0]);
        // One whose template or components are wrong has been reported for that.
        if (thing.Name.Length == 0 && !node.Fields.Exists(field => field.Name == "template" || char.IsUpper(field.Name[0]))) mistakes.Add(new(node.File, node.Line), "an object without template and components needs a \"name\"");
        return thing;
    }

    /// <summary>
    /// Null without a template, but also after a mistake. MakeOne then starts from an empty object,
    /// so the remaining fields are still checked.
    /// </summary>
    Thing? FromTemplate(Node node, string folder, string atlas, string name)
    {
        if (node["template"] is not { } wanted) return null;
        if (templates.Find(wanted.Text, folder) is not { } template)
        {
            if (ContentNames.Doubt(templates, wanted, folder) is { } doubt) mistakes.Add(new(wanted.File, wanted.Line), doubt);
            else mistakes.Add(new(wanted.File, wanted.Line), $"there is no template {wanted.What}", ContentNames.NearestIn(templates, wanted.Text));
            return null;
        }
        if (open.Contains(template))
        {
            mistakes.Add(new(wanted.File, wanted.Line), $"the template {wanted.What} would contain itself");
            return null;
        }
        // A room opens an atlas under its own name, and its children inherit it; other templates
        // draw from the atlas of whatever holds them.
        return Make(template, template.IsRoom ? template.Name : atlas, node["values"], name);
    }

    /// <summary>
    /// Goes through the fields in the order written, so a "set" sees just the children that the
    /// template or an earlier "children" gave. "children" and "set" must be tested before Others,
    /// which contains them and would skip them.
    /// </summary>
    void Apply(Thing thing, Node node, string folder)
    {
        if (node["name"] is { } name) thing.Name = name.Text;
        foreach (var (key, line, value) in node.Fields)
        {
            if (char.IsUpper(key[0])) ApplyPart(thing, key, line, value);
            else if (Own.Contains(key)) thing.Own[key] = value;
            else if (key == "children") AddChildren(thing, value, folder);
            else if (key == "set") ApplySet(thing, value, folder);
            else if (Others.Contains(key)) continue;
            // A few classes have small names.
            else if (Parts().Any(part => part.Name == key)) ApplyPart(thing, key, line, value);
            // Components that merely contain the word are seldom meant.
            else if (Nearest.To(key, Own.Concat(Others).Concat(Parts().Select(part => part.Name).Where(part => part.StartsWith(key, StringComparison.OrdinalIgnoreCase)))) is { } nearest)
                mistakes.Add(new(node.File, line, thing.Name), $"an object has no \"{key}\"", nearest);
            else
                mistakes.Add(new(node.File, line, thing.Name), $"an object has no \"{key}\", only {string.Join(", ", Own.Concat(Others))}, and components");
        }
    }

    /// <summary>
    /// Puts new children before thing.Next as it was on entry. If a template lists a, the gap mark,
    /// z, then Next is z, and a user's b gives a, b, z. If the user's list is b, gap mark, c, the
    /// order is a, b, c, z and Next moves to c, so the next level adds between b and c. When Next
    /// has been removed, they go to the end.
    /// </summary>
    void AddChildren(Thing thing, Node list, string folder)
    {
        if (list.Kind != NodeKind.List) mistakes.Add(new(list.File, list.Line, thing.Name), "\"children\" is a list of objects");
        var next = thing.Next;
        var isGap = false;
        foreach (var item in list.Items)
        {
            if (item.Text == Node.Others)
            {
                isGap = true;
                continue;
            }
            foreach (var child in Make(item, folder, thing.Atlas))
            {
                child.Parent = thing;
                var index = next == null ? -1 : thing.Children.IndexOf(next);
                thing.Children.Insert(index < 0 ? thing.Children.Count : index, child);
                if (isGap) thing.Next = child;
                isGap = false;
            }
        }
    }

    void ApplySet(Thing thing, Node changes, string folder)
    {
        foreach (var (path, line, value) in changes.Fields)
        {
            if (thing.Child(path) is not { } child)
            {
                // Hints are written from this object on, as "set" expects: "house/door/knob"
                // becomes "door/knob".
                var paths = thing.All.Skip(1).Select(one => one.Path[(thing.Path.Length + 1)..]);
                mistakes.Add(new(changes.File, line, thing.Name), $"there is no \"{path}\" below it", Nearest.To(path, paths));
            }
            else if (value.Kind == NodeKind.Null) child.Parent!.Children.Remove(child);
            else if (value.Kind != NodeKind.Object) mistakes.Add(new(value.File, value.Line, path), $"{value.What} stands where an object is expected");
            else Apply(child, value, folder);
        }
    }

    /// <summary>
    /// Matches by exact class, so a derived component is left alone. Null removes all of the class;
    /// otherwise the values go to those already there by position, and new ones are added when
    /// these run out. With two there, a list of three changes both and adds one, while a single
    /// object changes just the first.
    /// </summary>
    void ApplyPart(Thing thing, string name, int line, Node value)
    {
        if (!ClassTable.TryFind(name, out var info) || !IsPart(info))
        {
            if (info is { Type.IsAbstract: false } && info.Type.IsAssignableTo(typeof(Component)))
                mistakes.Add(new(value.File, line, thing.Name), $"the component {name} needs a constructor without parameters");
            else
                mistakes.Add(new(value.File, line, thing.Name), $"there is no component {name}", Nearest.To(name, Parts().Select(part => part.Name)));
            return;
        }
        var there = thing.Parts.FindAll(part => part.Info == info);
        if (value.Kind == NodeKind.Null)
        {
            thing.Parts.RemoveAll(there.Contains);
            return;
        }
        // A list stands for several components of one class, unless it is the value of the first field.
        var several = value.Kind == NodeKind.List && value.Items.Count > 0 && value.Items.TrueForAll(item => item.Kind == NodeKind.Object);
        foreach (var (index, one) in (several ? value.Items : [value]).Index())
        {
            if (index >= there.Count)
            {
                there.Add(new(info, one));
                thing.Parts.Add(there[index]);
            }
            ApplyValues(thing, there[index], one);
        }
    }

    /// <summary>
    /// A value that is no object replaces the main member outright. Fields of an object are laid
    /// over what templates gave, so those not mentioned keep their value.
    /// </summary>
    void ApplyValues(Thing thing, ComponentNode part, Node node)
    {
        if (node.Kind != NodeKind.Object)
        {
            if (part.Info.MainMember() is { } main) part.Values[main] = node;
            else mistakes.Add(new(node.File, node.Line, thing.Name), $"{part.Info.Name} has no fields: write {{}}");
            return;
        }
        foreach (var (name, line, value) in node.Fields)
        {
            if (part.Info.Find(name) is { } member && (member.Use & MemberUse.Content) != 0) part.Values[member] = (part.Values.GetValueOrDefault(member) ?? Node.None).With(value);
            else mistakes.Add(new(node.File, line, $"{thing.Name}/{part.Info.Name}"), part.Info.WhyNot(name), Nearest.To(name, Names(part.Info)));
        }
    }

    /// <summary>What shows a picture is called like it, everything else like its class.</summary>
    static string NameFor(ComponentNode part) =>
        part.Values.FirstOrDefault(value => value.Key.Type == typeof(Sprite)).Value is { Kind: NodeKind.Text } picture
            ? Path.GetFileName(picture.Text) : part.Info.Name;

    static IEnumerable<ClassInfo> Parts() => ClassTable.All.Where(IsPart);

    /// <summary>
    /// Abstract classes and those that can't be made fail here, which also keeps them out of the
    /// hints.
    /// </summary>
    static bool IsPart(ClassInfo info) => info.CanMake && info.Type.IsAssignableTo(typeof(Component));

    static IEnumerable<string> Names(ClassInfo info) => info.Members.ToArray().Select(member => member.Name);
}
