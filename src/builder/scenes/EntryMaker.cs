/*
 * Builds one content file into bytes, together with the links and mistakes found on the way. Make
 * writes either the values of an asset or a tree of things, then runs the checks over what was
 * written, and last joins the tables with the body. For things, the order is: make them, mark
 * editions, number them, write the tree, and then write the values of the components. The writer,
 * links and list of things gather state throughout, so an instance serves for one call of Make.
 */
using System.Security.Cryptography;
using System.Text;
using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>A scene, template or asset in the form that the game loads.</summary>
sealed record BuiltEntry(ContentFile File, byte[] Data, EntryLinks Links, bool HasMistakes = false)
{
    /// <summary>Every file that it was made from.</summary>
    public IEnumerable<ContentFile> Sources => Links.Inside.Concat(Links.Seen).Concat(Links.Files.Select(one => one.File)).Append(File);
}

/// <summary>Turns one content file into what the game loads.</summary>
sealed class EntryMaker(ContentFile file, ContentNames names)
{
    /// <summary>
    /// Kept apart from the caller's list, so that Make can tell whether this very entry has
    /// mistakes.
    /// </summary>
    readonly Mistakes mistakes = new();
    readonly EntryWriter writer = new();
    readonly EntryLinks links = new();
    /// <summary>
    /// Parents come before their children here, and the index of a thing is its Number.
    /// </summary>
    readonly List<Thing> things = [];

    /// <param name="all">Takes what is wrong with it.</param>
    public BuiltEntry Make(Mistakes all)
    {
        var values = new ValueWriter(writer, names, links, mistakes, file.Folder);
        if (file.Kind == EntryKind.Asset) WriteAsset(values);
        else WriteThings(values);
        // The checks come after the writing, because the tops and references are gathered during
        // it.
        new ReferenceCheck(values.Tops, mistakes).Look(values.References);
        NameChecks.Look(file, values.Tops, links, names, mistakes);
        if (file.Kind == EntryKind.Scene) TownCatalogue.Look(values.Tops, links, mistakes);
        // The writer knows its classes only from the numbers it gave out, so this has to follow
        // the last value written.
        links.Assemblies.AddRange(writer.Assemblies);
        links.Shorten();
        all.Add(mistakes);
        return new(file, writer.ToArray(), links, mistakes.Count > 0);
    }

    void WriteAsset(ValueWriter values)
    {
        values.Begin(null, file.Name);
        // The number of the class goes first, and its values follow.
        writer.Int(writer.Number(file.Class!));
        var given = values.ValuesOf(file.Class!, file.Root);
        values.WriteAll(file.Class!, given);
    }

    void WriteThings(ValueWriter values)
    {
        var maker = new ThingMaker(names.Templates, links, mistakes);
        // A template has a single top and writes no count, while a scene writes how many tops
        // follow.
        if (file.Kind == EntryKind.Template) values.Tops.Add(maker.Make(file, ""));
        else
        {
            foreach (var item in file.Root["objects"]!.Items) values.Tops.AddRange(maker.Make(item, file.Folder, file.Folder));
            // This adds components, so it must precede the numbering, the component counts and the
            // class numbers below.
            values.Tops.ForEach(Editions.Mark);
            writer.Int(values.Tops.Count);
        }

        // The whole tree is numbered before anything is written. This also completes the component
        // lists, which WriteThing counts.
        Number(values.Tops);
        foreach (var top in values.Tops) WriteThing(top, values);
        // Values follow the finished tree in the same order, parents first, as WriteThing wrote
        // the objects. Changing one order without the other would give values to the wrong
        // components.
        foreach (var thing in things)
            foreach (var part in thing.Parts)
            {
                values.Begin(thing, $"{thing.Path}/{part.Info.Name}");
                // Puts the lasting number among the values, so it has to come before they are
                // written.
                Identify(thing, part);
                values.WriteAll(part.Info, part.Values);
            }
    }

    void Number(List<Thing> siblings)
    {
        var names = new Dictionary<string, int>();
        foreach (var thing in siblings)
        {
            // Counts earlier siblings of the same name: "Lamp", "Chair", "Lamp" get 0, 0 and 1.
            thing.Same = names.GetValueOrDefault(thing.Name);
            names[thing.Name] = thing.Same + 1;
            Number(thing);
        }
    }

    void Number(Thing thing)
    {
        thing.Number = things.Count;
        things.Add(thing);
        // Adds missing required components in front of the one that needs them. After the
        // insertion, i-- and the loop's i++ lead to the new component itself. If A needs B and B
        // needs C, the list [A] becomes [B, A], then [C, B, A], and A is looked at again at the
        // end.
        for (var i = 0; i < thing.Parts.Count; i++)
            foreach (var required in thing.Parts[i].Info.Requires)
            {
                if (thing.IndexOf(required) >= 0 || ClassTable.Find(required) is not { CanMake: true } info) continue;
                // Its own needs are looked at next.
                thing.Parts.Insert(i--, new(info, thing.Source));
                break;
            }
        Number(thing.Children);
    }

    void WriteThing(Thing thing, ValueWriter values)
    {
        // The byte of bits says which optional values follow, so a bit must be set exactly when
        // its value is written below. Absent switches set no bit: only "active" and "saved" being
        // false, or "static" being true, does.
        values.Begin(thing, thing.Path);
        writer.Text(thing.Name);
        var bits = ObjectBits.None;
        if (Switch(thing, "active") == false) bits |= ObjectBits.Hidden;
        if (Switch(thing, "static") == true) bits |= ObjectBits.Static;
        if (Switch(thing, "saved") == false) bits |= ObjectBits.Unsaved;
        if (thing.Own.TryGetValue("layer", out var layer)) bits |= ObjectBits.Layer;
        if (thing.Own.TryGetValue("tag", out var tag)) bits |= ObjectBits.Tag;
        if (thing.Own.TryGetValue("at", out var place)) bits |= ObjectBits.Place;
        if (thing.Own.TryGetValue("turn", out var turn)) bits |= ObjectBits.Angles;
        if (thing.Own.TryGetValue("scale", out var scale)) bits |= ObjectBits.Scale;
        writer.Byte((int)bits);
        if (layer != null) writer.Int(values.Layer(layer));
        if (tag != null) writer.Text(tag.Text);

        writer.Int(thing.Parts.Count);
        foreach (var part in thing.Parts) writer.Int(writer.Number(part.Info));
        if (place != null) values.Numbers(place, 2, 3);
        // A single number turns around the third axis, so 90 is written as 0, 0, 90.
        if (turn is { Kind: NodeKind.Number }) writer.Floats(0, 0, (float)turn.Number);
        else if (turn != null) values.Numbers(turn, 3, 3);
        // A single number scales the first two axes alike, so 2 is written as 2, 2, 1.
        if (scale is { Kind: NodeKind.Number }) writer.Floats((float)scale.Number, (float)scale.Number, 1);
        else if (scale != null) values.Numbers(scale, 2, 3, 1);

        writer.Int(thing.Children.Count);
        foreach (var child in thing.Children) WriteThing(child, values);
    }

    /// <summary>
    /// Null means that nothing was written, which callers tell apart from false. A value of another
    /// kind is noted as a mistake, and the build goes on.
    /// </summary>
    bool? Switch(Thing thing, string name)
    {
        if (!thing.Own.TryGetValue(name, out var node)) return null;
        if (node.Kind != NodeKind.Switch) mistakes.Add(new(node.File, node.Line, thing.Path), $"\"{name}\" is true or false");
        return node.IsTrue;
    }

    /// <summary>
    /// Gives the object its lasting number: the "id" written in the file, or one made from its path. Where two components would
    /// save under one number, the second has its class in the path.
    /// </summary>
    void Identify(Thing thing, ComponentNode part)
    {
        foreach (var member in part.Info.Members)
        {
            if ((member.Use & MemberUse.Identity) == 0) continue;
            // Components are compared by the class that declares the member, so two different
            // classes that inherit it count as sharing one number.
            var declarer = part.Info.Type.GetMember(member.Name).FirstOrDefault()?.DeclaringType ?? part.Info.Type;
            var isSecond = thing.Parts.TakeWhile(other => other != part).Any(other => declarer.IsAssignableFrom(other.Info.Type));
            var path = $"{file.Name}/{thing.Key}{(isSecond ? "/" + part.Info.Name : "")}";
            // A second component passes over the "id" of the object, which the first has taken. A
            // value given to its own member still counts.
            var written = (isSecond ? null : thing.Own.GetValueOrDefault("id")) ?? part.Values.GetValueOrDefault(member);
            var number = written is { Kind: NodeKind.Number } ? (int)written.Number : HashOf(path);
            if (written != null && (written.Kind != NodeKind.Number || number is 0 or -1))
                mistakes.Add(new(written.File, written.Line, thing.Path), "an id is a whole number, but neither 0 nor -1");
            // Replaces what was written, so that WriteAll finds the final number among the values.
            part.Values[member] = (written ?? part.Source).As(number);
            links.Identities.Add(new(number, path, written == null ? "" : $"{written.File}:{written.Line}:{written.Source.Start}", new((written ?? thing.Source).File, (written ?? thing.Source).Line, thing.Path)));
        }
    }

    static int HashOf(string path)
    {
        var number = BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(path)));
        // 0 and -1 are refused as written ids, so a hash that falls on either becomes 1. As the
        // path begins with the name of the file, renaming it changes the numbers that are not
        // written out.
        return number is 0 or -1 ? 1 : number;
    }
}
