using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Wrenfold.Tests;

/// <summary>
/// All objects of a world, with every value and reference of their components, be they public or not. What moves by itself
/// is left out: its place says nothing.
/// </summary>
sealed class WorldSnapshot
{
    const float Hair = 0.02f;

    /// <summary>So far beside something a finger still means it: nobody feels where exactly it ends.</summary>
    const float Fingertip = 0.2f;
    const int Depth = 3;

    /// <summary>Members that may differ from one day to the next, each with its reason.</summary>
    static readonly Dictionary<string, string> passing = new()
    {
        ["WFDraggableObject.sortingGroup"] = "found again by whoever asks for it",
        ["WFPlacementCollider.sortingGroup"] = "found again by whoever asks for it",
        ["WFPhysics.draggableCollider"] = "found again by whoever asks for it",
        ["WFPhysics.supportCollider"] = "found again by whoever asks for it",
        ["WFPhysics.lastBottomPoint"] = "left over from the last search for a surface",
        ["WFPlacementCollider.RayOriginPoint"] = "left over from the last search for a surface",
        ["WFPlacementCollider.RayHitPoint"] = "left over from the last search for a surface",
        ["WFPlacementCollider.RayColliderHit"] = "left over from the last search for a surface",
        ["WFStandsAtHeight.pictures"] = "found again by whoever asks for it",
        ["WFSprites.renderers"] = "found again by whoever asks for it",
        ["WFEStackable.spriteRenderers"] = "found again when a pile lights up",
        ["WFEStackable.spriteColors"] = "noted anew when a pile lights up",
        ["WFEClothing.looks"] = "for what changes its picture on a wearer, not for an outfit",
        ["WFSocket.eventCollider"] = "found again by whoever asks for it",
        ["WFClickSpawner.wantedAt"] = "left over from the last search for a place",
        ["WFDraggableObject.source"] = "left over from the touch that brought it out",
        ["WFDraggableObject.isOnCollision"] = "set anew by whoever lets it fall",
        ["WFECoffeeCup.currentY"] = "set anew by whoever lets go of it",
        ["WFCGarageCarTire.prevPos"] = "where a finger held it last",
        ["OwnedSound.controller"] = "made when it is first heard",
        ["WFCMallAnim.shownState"] = "written down for the night",
        ["ShareInformation.objectID"] = "copies get numbers of their own before they travel",
        ["WFCWater.waves"] = "in the order in which things came to float; the waves themselves are objects",
        ["WFESeedHole.isThirsty"] = "seeds wait for their first water on the day on which they were sown, and no longer",
        ["WFCGarageRandomObsticle.counter"] = "counts the rooms that a child has seen since the morning",
        ["ObjectFrames.index"] = "the frame that shows next; the one that shows is an object",
        ["ObjectFrames.inverse"] = "which frame shows next",
        ["WFSpawnerBase.waiting"] = "counted again by whoever asks for it",
        ["WFSpawnerBase.availItemsCount"] = "counted again by whoever asks for it",
        ["WFDraggableObject.dropSoundVolume"] = "set anew by whoever picks it up",
        ["WFGameManager.eventsDispatcher"] = "holds times of the clock, which began anew",
        ["WFEScrollableObjectList.timer"] = "a time of the clock, which began anew",
        ["RoomEdition.savedAt"] = "the time of the last save",
    };

    /// <param name="Name">The object, the component and the member.</param>
    /// <param name="What">What it was, and what it is.</param>
    public readonly record struct Difference(string Name, string What)
    {
        /// <summary>Between two numbers; without end for all else.</summary>
        public float Distance { get; init; } = float.PositiveInfinity;

        /// <summary>The name without what says which part of a place, a colour or a list it is.</summary>
        public string Whole => Regex.Replace(Name, @"(\[\d+\]|\.[A-Z]$).*", "");

        public override string ToString() => $"{Name}: {What}";
    }

    static readonly Dictionary<Type, FieldInfo[]> fieldsOf = [];
    static readonly Dictionary<(Type, string), bool> counts = [];

    /// <summary>By the name of an object or a component, then by the member; an object itself has one without a name.</summary>
    readonly Dictionary<string, Dictionary<string, object>> values = [];
    readonly Dictionary<EngineObject, string> names = [];
    readonly HashSet<string> moving = [], hidden = [];

    /// <summary>Looks twice, and forgets what has moved meanwhile.</summary>
    /// <param name="room">The only one that is looked at, with all that is in it.</param>
    public static WorldSnapshot Take(Stage stage, string? room = null)
    {
        var look = new WorldSnapshot(room);
        // At odd times, so that nothing is back at the same picture.
        stage.Frames(7);
        var changed = look.DifferencesTo(new(room)).Select(static one => one.Name).ToList();
        stage.Frames(9);
        changed.AddRange(look.DifferencesTo(new(room)).Select(static one => one.Name));
        look.moving.UnionWith(changed);
        look.moving.UnionWith(changed.Where(static name => name.Contains(" Transform.")).Select(static name => ObjectOf(name).ToString()));
        // Pictures that show in turn lie side by side.
        var turns = changed.Where(static name => !name.Contains(' ')).Select(static name => Above(name) + "/").Where(static turn => turn != "/").Distinct().ToList();
        if (turns.Count > 0) look.moving.UnionWith(look.values.Keys.Where(name => !name.Contains(' ') && turns.Exists(turn => name.StartsWith(turn, StringComparison.Ordinal))));
        return look;
    }

    WorldSnapshot(string? room)
    {
        var objects = new List<SceneObject>();
        foreach (var scene in Scenes.Loaded) NameAll(scene.Tops, "", objects);
        foreach (var thing in objects)
        {
            if (room != null && !$"{names[thing]}/".StartsWith($"/{room}/")) continue;
            values[names[thing]] = new() { [""] = thing.Active ? "shows" : "is hidden" };
            if (!thing.IsShown) hidden.Add(names[thing]);
            for (var i = 0; i < thing.PartCount; i++) AddMembers(values[names[thing.Part(i)]] = [], "", thing.Part(i), 0);
        }
    }

    /// <summary>Names last from one day to the next: of those that are called the same, the one with the lower number or further left comes first.</summary>
    void NameAll(ChildList among, string above, List<SceneObject> objects)
    {
        var siblings = new List<(string Name, int? Number, float X, int Index, SceneObject Thing)>();
        foreach (var one in among)
            if (!IsPassing(one.Object)) siblings.Add((one.Name, one.Object.First<WFIdentifier>()?.ID, one.Position.X, siblings.Count, one.Object));
        siblings.Sort(static (one, other) =>
        {
            var order = string.CompareOrdinal(one.Name, other.Name);
            if (order == 0) order = Nullable.Compare(one.Number, other.Number);
            if (order == 0) order = one.X.CompareTo(other.X);
            return order == 0 ? one.Index - other.Index : order;
        });
        var same = 0;
        for (var i = 0; i < siblings.Count; i++)
        {
            var thing = siblings[i].Thing;
            same = i > 0 && siblings[i - 1].Name == siblings[i].Name ? same + 1 : 0;
            var name = $"{above}/{thing.Name.Replace(' ', '_')}{(same > 0 ? "#" + same : "")}";
            names[thing] = name;
            for (var part = 0; part < thing.PartCount; part++)
            {
                var (kind, before) = (thing.Part(part).GetType(), 0);
                for (var other = 0; other < part; other++)
                    if (thing.Part(other).GetType() == kind) before++;
                names[thing.Part(part)] = $"{name} {kind.Name}{(before > 0 ? "#" + before : "")}";
            }
            objects.Add(thing);
            NameAll(thing.Transform.Children, name, objects);
        }
    }

    /// <summary>
    /// A sound that plays is no more the next day, and a drop from the ceiling is wherever it fell. Effects of what waits in a
    /// pool are made when it comes out. Where saved trees are built is made by the first load.
    /// </summary>
    static bool IsPassing(SceneObject thing) => thing.Has<WFAudioController>() || thing.Has<WFERainDrop>() || thing is { NeverSaved: true, IsShown: false } || thing is { Parent: null, Name: "Nursery" };

    /// <param name="path">What leads from the component to the owner: nothing, or a member and so on.</param>
    void AddMembers(Dictionary<string, object> into, string path, object owner, int depth)
    {
        var kind = owner.GetType();
        // What is hidden from the morning on has not begun yet: only what it keeps counts.
        var isAsleep = owner is Component { Object.IsShown: false };
        if (ClassTable.Find(kind) is { } info)
            foreach (var member in info.Members)
                if ((!isAsleep || (member.Use & MemberUse.Saved) != 0) && !IsNeverSeen(owner, member.Name)) Add(into, path, kind, member.Name, member.Type, member.Get(owner), depth);
        if (!IsOurs(kind) || isAsleep) return;
        foreach (var field in FieldsOf(kind)) Add(into, path, kind, field.Name, field.FieldType, field.GetValue(owner), depth);
    }

    static bool IsNeverSeen(object owner, string member) => (owner, member) switch
    {
        // However a ball rolls, it looks the same.
        (Transform { Object: var round }, _) => member.EndsWith("Angles", StringComparison.Ordinal) && round.Has<CircleCollider>(),
        (SortGroup { Object: var lying }, nameof(SortGroup.SortingOrder) or nameof(SortGroup.SortingLayer)) => IsAlone(lying),
        // What lies still keeps these from its last landing, until somebody picks it up.
        (PhysicsBody body, nameof(PhysicsBody.Drag) or nameof(PhysicsBody.GravityScale)) => body.Kind == BodyKind.Kinematic,
        // A fish looks wherever it swims.
        (SpriteDisplay picture, nameof(SpriteDisplay.MirrorX)) => picture.Object.FirstAbove<WFCHomeFish>() != null,
        _ => false,
    };

    /// <summary>In a slot with an order of its own, where there is nobody before or behind whom it could lie.</summary>
    static bool IsAlone(SceneObject thing)
    {
        if (thing.Parent is not { } slot || slot.First<SortGroup>() is not { Enabled: true } || slot.Has<SpriteDisplay>()) return false;
        foreach (var other in slot.Transform.Children)
            if (other.Object != thing && other.Object.Active && !IsPassing(other.Object)) return false;
        return true;
    }

    void Add(Dictionary<string, object> into, string path, Type owner, string member, Type type, object? value, int depth)
    {
        if (!counts.TryGetValue((owner, member), out var does)) counts[(owner, member)] = does = Counts(owner, member);
        if (does) Add(into, path.Length == 0 ? member : $"{path}.{member}", type, value, depth);
    }

    static bool Counts(Type owner, string member)
    {
        if (member.StartsWith('<')) return false;
        for (var kind = owner; kind != null; kind = kind.BaseType)
            if (passing.ContainsKey($"{kind.Name}.{member}")) return false;
        return true;
    }

    void Add(Dictionary<string, object> into, string name, Type type, object? value, int depth)
    {
        // An event: how many listen to it.
        if (type.IsAssignableTo(typeof(Delegate))) into[name] = (float)((value as Delegate)?.GetInvocationList().Count(static one => !IsOfSound(one)) ?? 0);
        else if (value.Live() is not { } there) into[name] = "none";
        else if (there is EngineObject thing) into[name] = names.GetValueOrDefault(thing) ?? $"{thing.Name} ({thing.GetType().Name})";
        else if (there is string or Enum or bool) into[name] = there.ToString()!;
        else if (there is DateTime) return;
        else if (there is IConvertible number) into[name] = number.ToSingle(CultureInfo.InvariantCulture);
        else if (there is IEnumerable many)
        {
            var count = 0;
            foreach (var one in many) Add(into, $"{name}[{count++}]", one?.GetType() ?? typeof(object), one, depth);
            into[name + ".Count"] = (float)count;
        }
        else if (depth < Depth && (ClassTable.Find(there.GetType()) != null || IsOurs(there.GetType()))) AddMembers(into, name, there, depth + 1);
        else if (depth < Depth && there.GetType().IsValueType)
            foreach (var field in FieldsOf(there.GetType())) Add(into, $"{name}.{field.Name}", field.FieldType, field.GetValue(there), depth + 1);
    }

    /// <summary>A sound asks who carries it when it is first heard.</summary>
    static bool IsOfSound(Delegate listener) => listener.Target?.GetType().DeclaringType == typeof(QuietInTray);

    static bool IsOurs(Type type) => type.Assembly == typeof(WFBehaviour).Assembly;

    static FieldInfo[] FieldsOf(Type type)
    {
        if (fieldsOf.TryGetValue(type, out var known)) return known;
        var fields = new List<FieldInfo>();
        for (var at = type; at != null && at.Assembly == type.Assembly; at = at.BaseType)
            fields.AddRange(at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        return fieldsOf[type] = [.. fields];
    }

    public IEnumerable<Difference> DifferencesTo(WorldSnapshot later)
    {
        foreach (var (owner, members) in values)
            foreach (var (member, value) in members)
            {
                var other = later.Find(owner, member);
                if (other != null && IsSame(value, other, IsTouchArea(members, member) ? Fingertip : Hair)) continue;
                var name = NameOf(owner, member);
                if (IsMoving(name) || later.IsMoving(name) || HasComeOrGone(name, later)) continue;
                if (other != null) yield return new(name, $"{value}, then {other}") { Distance = value is float a && other is float b ? DistanceOf(name, a, b) : float.PositiveInfinity };
                // Of what is gone with all below it the top is enough.
                else if (later.Has(Above(name))) yield return new(name, $"{value}, then gone");
            }
        foreach (var (owner, members) in later.values)
            foreach (var (member, value) in members)
            {
                if (Find(owner, member) != null) continue;
                var name = NameOf(owner, member);
                if (Has(Above(name)) && !IsMoving(name) && !later.IsMoving(name) && !HasComeOrGone(name, later)) yield return new(name, $"nothing, then {value}");
            }
    }

    static bool IsTouchArea(Dictionary<string, object> members, string member) =>
        (member.StartsWith("Size.", StringComparison.Ordinal) || member.StartsWith("Offset.", StringComparison.Ordinal)) && members.GetValueOrDefault("IsTrigger") is "True";

    object? Find(string owner, string member) => values.TryGetValue(owner, out var members) ? members.GetValueOrDefault(member) : null;

    static string NameOf(string owner, string member) => member.Length == 0 ? owner : $"{owner}.{member}";

    /// <summary>Shown on one side only, it says so itself: its members need not.</summary>
    bool HasComeOrGone(string name, WorldSnapshot later) => ObjectOf(name) is var owner && owner.Length < name.Length && Contains(hidden, owner) != Contains(later.hidden, owner);

    /// <summary>A full turn is none.</summary>
    static float DistanceOf(string name, float one, float other) => MathF.Abs(one - other) is var distance && name.Contains("Angles") ? MathF.Min(distance, 360 - distance) : distance;

    bool IsMoving(string name) => moving.Contains(name) || Contains(moving, ObjectOf(name));

    static bool Contains(HashSet<string> names, ReadOnlySpan<char> name) => names.GetAlternateLookup<ReadOnlySpan<char>>().Contains(name);

    bool Has(string name) => name == "" || values.ContainsKey(name);

    static string Above(string name) => ObjectOf(name) is var owner && owner.Length < name.Length ? owner.ToString() : name[..name.LastIndexOf('/')];

    static ReadOnlySpan<char> ObjectOf(string name) => name.IndexOf(' ') is > 0 and var end ? name.AsSpan(0, end) : name;

    static bool IsSame(object one, object other, float slack) => one is float a && other is float b ? MathF.Abs(a - b) <= slack || !float.IsFinite(a) && !float.IsFinite(b) : one.Equals(other);
}
