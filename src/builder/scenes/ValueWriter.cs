using Wrenfold.Engine;

namespace Wrenfold.Builder;

/// <summary>Writes what content says as the value of a field, by the field's type.</summary>
sealed class ValueWriter(EntryWriter writer, ContentNames names, EntryLinks links, Mistakes mistakes, string folder)
{
    const string Sounds = "sounds/";

    /// <summary>The objects at the top, for references by path.</summary>
    public List<Thing> Tops { get; } = [];

    /// <summary>Every object or template that a field of an object refers to.</summary>
    public List<Reference> References { get; } = [];

    // Where the value that is being written belongs, for references and mistakes.
    Thing? owner;
    string path = "";
    Type? holder;
    Member? field;

    public void Begin(Thing? thing, string at) => (owner, path) = (thing, at);

    public void WriteAll(ClassInfo info, IReadOnlyDictionary<Member, Node> values)
    {
        writer.Int(values.Count);
        if (info.Type == typeof(WFTagsDefinitions.SensitiveType) && values.Values.FirstOrDefault() is { Text.Length: > 0 } tag) links.Tags.Add((TagCheck.IsRegion(holder!), tag.Text, new(tag.File, tag.Line, path)));
        var around = (holder, field);
        holder = info.Type;
        // In the order of the class: a setter may build on those before it.
        foreach (var member in info.Members)
        {
            if (!values.TryGetValue(member, out var node)) continue;
            writer.Member(info, member);
            field = member;
            var above = path;
            path = $"{above}.{member.Name}";
            Write(member.Type, (member.Use & MemberUse.ThingIdentity) != 0 && node.Kind == NodeKind.Text ? IdOf(node) : node);
            if ((member.Use & MemberUse.MethodName) != 0) CheckMethod(node);
            path = above;
        }
        (holder, field) = around;
    }

    void Write(Type type, Node node)
    {
        if (type == typeof(string)) WriteText(node);
        else if (type == typeof(bool)) writer.Byte(Is(node, NodeKind.Switch, "true or false") && node.IsTrue ? 1 : 0);
        else if (type == typeof(float)) writer.Float((float)Number(node));
        else if (type == typeof(int) || type == typeof(short) || type == typeof(byte)) writer.Int((int)Whole(node));
        else if (type == typeof(long)) writer.Long(Whole(node));
        else if (type == typeof(double)) writer.Long(BitConverter.DoubleToInt64Bits(Number(node)));
        else if (type.IsEnum) writer.Int(EnumOf(type, node));
        else if (type == typeof(Vector2)) Numbers(node, 2, 2);
        else if (type == typeof(Vector3)) Numbers(node, 2, 3);
        else if (type == typeof(Vector4) || type == typeof(Rect)) Numbers(node, 4, 4);
        else if (type == typeof(Color)) WriteColor(node);
        else if (type == typeof(LayerBits)) writer.Int(LayersOf(node));
        else if (type == typeof(Curve)) WriteCurve(node);
        else if (Nullable.GetUnderlyingType(type) is { } inner)
        {
            writer.Byte(node.Kind == NodeKind.Null ? 0 : 1);
            if (node.Kind != NodeKind.Null) Write(inner, node);
        }
        else if (type.IsArray || type.IsGenericType) WriteList(type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0], node);
        else if (type.IsInterface || type.IsAssignableTo(typeof(EngineObject))) WriteReference(type, node);
        else WriteRecord(type, node);
    }

    /// <summary>Who will be asked for it is known only in play, but somebody should have it.</summary>
    void CheckMethod(Node node)
    {
        if (node.Text.Length == 0 || ClassTable.All.Any(info => info.CallNames.Contains(node.Text))) return;
        Mistake(node, $"no component has a method {node.What}", Nearest.To(node.Text, ClassTable.All.SelectMany(info => info.CallNames)));
    }

    void WriteText(Node node)
    {
        if (node.Kind == NodeKind.Null) writer.Int(0);
        else if (Is(node, NodeKind.Text, "a text")) writer.Int(writer.Number(node.Text) + 1);
    }

    double Number(Node node) => Is(node, NodeKind.Number, "a number") ? node.Number : 0;

    long Whole(Node node)
    {
        var number = Number(node);
        if (number != Math.Floor(number)) Mistake(node, $"{node.What} stands where a whole number is expected");
        return (long)number;
    }

    /// <param name="rest">What the numbers are that may be left out.</param>
    public void Numbers(Node node, int least, int most, float rest = 0)
    {
        var isList = node.Kind == NodeKind.List && node.Items.Count >= least && node.Items.Count <= most;
        if (!isList) Mistake(node, $"{node.What} stands where {(least == most ? $"{least}" : $"{least} or {most}")} numbers in [ ] are expected");
        for (var i = 0; i < most; i++) writer.Float(isList && i < node.Items.Count ? (float)Number(node.Items[i]) : rest);
    }

    void WriteColor(Node node)
    {
        if (Is(node, NodeKind.Text, "a colour such as \"#ffcc00\"") && !Color.TryParse(node.Text, out _)) Mistake(node, $"{node.What} is no colour such as \"#ffcc00\"");
        Color.TryParse(node.Text, out var color);
        writer.Floats(color.R, color.G, color.B, color.A);
    }

    int EnumOf(Type type, Node node)
    {
        if (node.Kind == NodeKind.Number) return (int)Whole(node);
        var value = 0;
        foreach (var one in node.Kind == NodeKind.List ? node.Items : [node])
        {
            if (!Is(one, NodeKind.Text, $"one of {type.Name}")) continue;
            if (Enum.IsDefined(type, one.Text)) value |= Convert.ToInt32(Enum.Parse(type, one.Text));
            else Mistake(one, $"there is no {type.Name} {one.What}", Nearest.To(one.Text, Enum.GetNames(type)));
        }
        return value;
    }

    int LayersOf(Node node)
    {
        if (node.Kind == NodeKind.Number) return (int)Whole(node);
        var mask = 0;
        foreach (var one in node.Kind == NodeKind.List ? node.Items : [node]) mask |= 1 << Layer(one);
        return mask;
    }

    public int Layer(Node node)
    {
        if (node.Kind == NodeKind.Number && node.Number is >= 0 and < 32) return (int)node.Number;
        if (Layers.Number(node.Text) is >= 0 and var number) return number;
        Mistake(node, $"there is no layer {node.What}", Nearest.To(node.Text, Layers.Names));
        return 0;
    }

    void WriteCurve(Node node)
    {
        if (node.Kind == NodeKind.Null)
        {
            writer.Int(0);
            return;
        }
        var points = node.Kind == NodeKind.List ? node.Items : [];
        if (points.Count == 0 || !points.TrueForAll(point => point is { Kind: NodeKind.List, Items.Count: 2 }))
        {
            Mistake(node, $"{node.What} stands where the points of a curve, [[time, value], ...], are expected");
            return;
        }
        var curve = Curve.Line([.. points.Select(point => new Vector2((float)Number(point.Items[0]), (float)Number(point.Items[1])))]);
        writer.Int(curve.Count + 1);
        for (var i = 0; i < curve.Count; i++) writer.Floats(curve[i].Time, curve[i].Value, curve[i].InTangent, curve[i].OutTangent);
    }

    /// <summary>A single value stands for a list of one.</summary>
    void WriteList(Type element, Node node)
    {
        if (node.Kind == NodeKind.Null)
        {
            writer.Int(0);
            return;
        }
        var items = node.Kind == NodeKind.List ? node.Items : [node];
        writer.Int(items.Count + 1);
        foreach (var item in items) Write(element, item);
    }

    /// <summary>
    /// An object with the fields of a record. One of a class below that of the field names it as "class". Any other value
    /// sets the field that <see cref="MainMembers.MemberFor"/> finds for it.
    /// </summary>
    void WriteRecord(Type type, Node node)
    {
        if (node.Kind == NodeKind.Null && !type.IsValueType)
        {
            writer.Int(0);
            return;
        }
        if (node.Kind != NodeKind.Object && ClassTable.Find(type) is { CanMake: true } plain && plain.MemberFor(node) is { } main)
        {
            writer.Int(writer.Number(plain) + 1);
            WriteAll(plain, new Dictionary<Member, Node> { [main] = node });
            return;
        }
        if (!Is(node, NodeKind.Object, $"a {type.Name} in {{ }}")) return;
        var wanted = node["class"];
        var info = wanted == null ? ClassTable.Find(type) : ClassTable.TryFind(wanted.Text, out var named) ? named : null;
        if (info is not { CanMake: true } || !info.Type.IsAssignableTo(type))
        {
            var classes = ClassTable.All.Where(one => one.CanMake && one.Type.IsAssignableTo(type)).Select(one => one.Name).ToList();
            if (wanted != null) Mistake(wanted, $"there is no {type.Name} of the class {wanted.What}", Nearest.To(wanted.Text, classes));
            else Mistake(node, classes.Count > 0 ? $"\"class\" has to say which {type.Name} it is" : $"content cannot give a {type.Name}");
            return;
        }
        writer.Int(writer.Number(info) + 1);
        WriteAll(info, ValuesOf(info, node));
    }

    /// <summary>The fields of a record or asset by its members.</summary>
    public Dictionary<Member, Node> ValuesOf(ClassInfo info, Node node)
    {
        var values = new Dictionary<Member, Node>();
        foreach (var (name, line, value) in node.Fields)
        {
            if (name == "class") continue;
            if (info.Find(name) is { } member && (member.Use & MemberUse.Content) != 0) values[member] = value;
            else mistakes.Add(new(node.File, line, path), $"{info.Name}: {info.WhyNot(name)}", Nearest.To(name, info.Members.ToArray().Select(one => one.Name)));
        }
        return values;
    }

    void WriteReference(Type type, Node node)
    {
        if (node.Kind == NodeKind.Null)
        {
            writer.Byte((int)ReferenceKind.None);
            return;
        }
        if (!Is(node, NodeKind.Text, $"the name of a {type.Name}")) return;

        var template = IsAsset(type) ? null : names.Templates.Find(node.Text, FolderOf(node)) ?? names.Templates.Find(node.Text, folder);
        var asset = names.Find(type, node.Text, FolderOf(node)) ?? names.Find(type, node.Text, folder);
        if (owner != null && FindThing(node.Text) is { } thing && !IsAsset(type)) WriteThing(type, thing, node);
        else if (template != null && asset != null) Mistake(node, $"{node.What} can mean the template {template.Name} or the asset {asset}: write more of the name");
        else if (template != null) WriteTemplate(type, template, node);
        else if (asset != null) WriteAsset(type, asset, node);
        // Where anything may stand, a drawing or a sound is known by its full name.
        else if (type == typeof(EngineObject) && node.Text.StartsWith("art/")) WriteAsset(typeof(Sprite), node.Text, node);
        else if (type == typeof(EngineObject) && node.Text.StartsWith(Sounds) && names.Find(typeof(SoundClip), node.Text[Sounds.Length..], folder) is { } sound) WriteAsset(typeof(SoundClip), sound, node);
        else if ((ContentNames.Doubt(names.Templates, node, folder) ?? ContentNames.Doubt(names.Assets, node, folder)) is { } doubt) Mistake(node, doubt);
        else Mistake(node, $"there is no {type.Name} {node.What}", IsAsset(type) || owner == null ? names.NearestOf(type, node.Text) : owner.PathTo(Tops, type, node.Text));
    }

    /// <summary>Where a name stands: what a template names is near the template, whatever place uses it.</summary>
    static string FolderOf(Node node)
    {
        var parts = Path.ChangeExtension(node.File, null).Replace('\\', '/').Split('/');
        return string.Join('/', parts[(Array.FindLastIndex(parts, static part => part is "templates" or "locations" or "assets") + 1)..]);
    }

    static bool IsAsset(Type type) => !type.IsInterface && type != typeof(EngineObject) && type != typeof(SceneObject) && !type.IsAssignableTo(typeof(Component));

    void WriteThing(Type type, Thing thing, Node node)
    {
        References.Add(new(owner!, holder!, field!, node.Text, thing, new(node.File, node.Line, path)));
        if (type.IsAssignableFrom(typeof(SceneObject)))
        {
            writer.Byte((int)ReferenceKind.Object);
            writer.Int(thing.Number);
            return;
        }
        var index = thing.IndexOf(type);
        if (index < 0) Mistake(node, $"{thing.Path} has no {type.Name}");
        writer.Byte((int)ReferenceKind.Part);
        writer.Int(thing.Number);
        writer.Int(index);
    }

    /// <summary>A field for an object or component may hold a template's own, to be copied in play.</summary>
    void WriteTemplate(Type type, ContentFile template, Node node)
    {
        links.Add(template, owner?.Atlas ?? "");
        if (owner != null) References.Add(new(owner, holder!, field!, node.Text, null, new(node.File, node.Line, path)));
        var isObject = type.IsAssignableFrom(typeof(SceneObject));
        if (!isObject && Made(template).IndexOf(type) < 0) Mistake(node, $"the template {template.Name} has no {type.Name}");
        writer.Asset(isObject ? ReferenceKind.TemplateObject : ReferenceKind.TemplatePart, typeof(Template), template.Name);
    }

    /// <summary>Names a certain thing by its template: all that are made from that have its "id".</summary>
    Node IdOf(Node node)
    {
        var template = names.Templates.Find(node.Text, FolderOf(node)) ?? names.Templates.Find(node.Text, folder);
        if (template == null) Mistake(node, ContentNames.Doubt(names.Templates, node, folder) ?? $"there is no template {node.What}", names.NearestOf(typeof(Template), node.Text));
        else if (Made(template).Own.GetValueOrDefault("id") is { } id) return id;
        else Mistake(node, $"the template {template.Name} needs an \"id\" to be known by");
        return node.As(0);
    }

    Thing Made(ContentFile template)
    {
        var inner = new EntryLinks();
        var thing = new ThingMaker(names.Templates, inner, mistakes).Make(template, "");
        links.Seen.UnionWith(inner.Inside);
        return thing;
    }

    void WriteAsset(Type type, string name, Node node)
    {
        var atlas = owner?.Atlas ?? "";
        if (type == typeof(Sprite)) links.Add(name, atlas, new(node.File, node.Line, path));
        else if ((type == typeof(Template) ? names.Templates : names.Assets).Find(name) is { } file)
        {
            links.Add(file, atlas);
            if (file.Class?.Type is { } own && own.IsAssignableTo(type)) type = own;
        }
        writer.Asset(ReferenceKind.Asset, type, name);
    }

    /// <summary>Looks below the object itself, then beside it, beside its parent and so on up: what is nearest is meant.</summary>
    Thing? FindThing(string name)
    {
        if (name == ".") return owner;
        for (var around = owner; around != null; around = around.Parent)
            if (around.Child(name) is { } found) return found;
        var cut = name.IndexOf('/');
        var top = Tops.Find(one => one.Name == (cut < 0 ? name : name[..cut]));
        return cut < 0 ? top : top?.Child(name[(cut + 1)..]);
    }

    bool Is(Node node, NodeKind kind, string expected)
    {
        if (node.Kind == kind) return true;
        Mistake(node, $"{node.What} stands where {expected} is expected");
        return false;
    }

    void Mistake(Node node, string message, string? nearest = null) => mistakes.Add(new(node.File, node.Line, path), message, nearest);
}
