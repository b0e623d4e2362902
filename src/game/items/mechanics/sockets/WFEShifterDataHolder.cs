namespace Wrenfold.Extensions;

/// <summary>
/// Places for several things in one socket, such as brooches on a collar, and which thing is at which of them. A shifter is
/// one such row of places; <see cref="WFEDraggableShifter"/> takes part.
/// </summary>
[CommonManager]
public sealed class WFEShifterDataHolder : ManagerSingleton<WFEShifterDataHolder>
{
    /// <summary>Which free place a thing takes.</summary>
    public enum OrderingStyle { Nearest, Sequential, Random }

    [Record]
    public sealed class Shifter
    {
        /// <summary>By which things name it.</summary>
        public int uniqueID;
        public string name = "";
        public OrderingStyle orderingStyle;

        /// <summary>Else the socket is free for others as soon as the thing has its place.</summary>
        public bool keepInSocket = true;
        public WFTagsDefinitions.SensitiveType socketTag = new();
        public List<ShifterModule> modules = [];
    }

    /// <summary>One place, counted from the socket.</summary>
    [Record]
    public sealed class ShifterModule
    {
        public Vector2 position;
        public float rotation;
        public float scale = 1;
        public WFSocketTag.FlipDirection flip;

        internal Vector2 In(WFSocket socket) => socket.Transform.ToWorld(position.At(0)).Flat();

        public void Apply(WFEDraggableShifter item, Shifter row, WFSocket socket)
        {
            if (!row.keepInSocket)
            {
                socket.Remove(item.Draggable);
                WFUtilities.SetParent(item.Object, socket.Object.Parent);
                item.Draggable.UpdateSorting(socket.SortingOrder, SpriteLayer.S_INTERACTIVE);
                item.Draggable.Physics.Kinematic = true;
            }
            Update(item, socket);
        }

        public void Update(WFEDraggableShifter item, WFSocket socket)
        {
            item.WorldPosition = In(socket);
            item.LocalRotation = item.Draggable.ContainsSocketTag(socket.socketTag)?.rotate ?? 0;
            if (item.Draggable.Sprites is not { } pictures) return;
            pictures.SetMirror(flip);
            (pictures.LocalRotation, pictures.Scale) = (rotation, new(scale));
        }
    }

    /// <summary>Who is where: places and rows are counted from 0.</summary>
    public readonly record struct ShifterReference(WFSocket Socket, int shifter, int module, WFEDraggableShifter draggableShifter);

    public List<Shifter> shifters = [];

    readonly List<ShifterReference> list = [];

    public override void HandleAwake()
    {
        base.HandleAwake();
        list.Clear();
    }

    public bool IsValidShifter(int index) => index >= 0 && index < shifters.Count;

    public static bool GetIfValidShifterAndNode(int shifterIndex, int moduleIndex) =>
        Instance is { } holder && holder.IsValidShifter(shifterIndex) && moduleIndex >= 0 && moduleIndex < holder.shifters[shifterIndex].modules.Count;

    public Shifter? GetShifterByName(string name) => shifters.Find(row => row.name == name);

    public int GetIndexByID(int id) => shifters.FindIndex(row => row.uniqueID == id);

    public bool IsShifterFull(WFSocket socket, int shifter) => Count(socket, shifter) >= shifters[shifter].modules.Count;

    public bool IsEmptyNode(WFSocket socket, int shifter, int module)
    {
        foreach (var entry in list)
            if (entry.Socket == socket && entry.shifter == shifter && entry.module == module) return false;
        return true;
    }

    int Count(WFSocket socket, int shifter)
    {
        var count = 0;
        foreach (var entry in list)
            if (entry.Socket == socket && entry.shifter == shifter) count++;
        return count;
    }

    /// <summary>Gives a thing its place. Without a free one there is no answer.</summary>
    public ShifterReference? AddDraggableShifterToList(WFEDraggableShifter item, WFSocket socket, int shifter)
    {
        if (!IsValidShifter(shifter) || IsShifterFull(socket, shifter)) return null;
        var module = shifters[shifter].orderingStyle switch
        {
            OrderingStyle.Sequential => GetSequentialEmptyNode(socket, shifter),
            OrderingStyle.Random => GetRandomEmptyNode(socket, shifter),
            _ => GetNearestEmptyNode(socket, shifter, item.Draggable),
        };
        return module < 0 ? null : Add(item, socket, shifter, module);
    }

    /// <summary>It lies where it lay before.</summary>
    public void AddDraggableShifterToListAfterLoad(WFEDraggableShifter item, WFSocket socket, int shifter, int module)
    {
        if (!list.Exists(entry => entry.draggableShifter == item)) Add(item, socket, shifter, module);
    }

    ShifterReference Add(WFEDraggableShifter item, WFSocket socket, int shifter, int module)
    {
        var entry = new ShifterReference(socket, shifter, module, item);
        list.Add(entry);
        shifters[shifter].modules[module].Apply(item, shifters[shifter], socket);
        return entry;
    }

    public void RemoveDraggableShifterFromEntireList(WFEDraggableShifter item)
    {
        var index = list.FindIndex(entry => entry.draggableShifter == item);
        if (index < 0) return;
        list.RemoveAt(index);
        (item.LocalRotation, item.Scale) = (0, Vector2.One);
    }

    /// <summary>Places it anew, where its socket is by now.</summary>
    public void UpdateDraggableShifter(WFEDraggableShifter item)
    {
        if (item.selectedSocket.Live() is { } socket && GetIfValidShifterAndNode(item.inShifter, item.inModule))
            shifters[item.inShifter].modules[item.inModule].Update(item, socket);
    }

    public int GetNearestEmptyNode(WFSocket socket, int shifter, WFDraggableObject draggable)
    {
        var (nearest, least) = (-1, float.MaxValue);
        var places = shifters[shifter].modules;
        for (var i = 0; i < places.Count; i++)
        {
            var distance = Vector2.Distance(draggable.WorldPosition, places[i].In(socket));
            if (distance <= least && IsEmptyNode(socket, shifter, i)) (nearest, least) = (i, distance);
        }
        return nearest;
    }

    /// <summary>Those that are there close up first.</summary>
    public int GetSequentialEmptyNode(WFSocket socket, int shifter)
    {
        SequentialReorder(socket, shifter);
        var count = Count(socket, shifter);
        return count < shifters[shifter].modules.Count ? count : -1;
    }

    public int GetRandomEmptyNode(WFSocket socket, int shifter)
    {
        var places = Enumerable.Range(0, shifters[shifter].modules.Count).Where(module => IsEmptyNode(socket, shifter, module)).ToArray();
        return places.Length == 0 ? -1 : places[Chance.Int(0, places.Length)];
    }

    public void SequentialReorder(WFSocket socket, int shifter)
    {
        var row = list.FindAll(entry => entry.Socket == socket && entry.shifter == shifter);
        row.Sort(static (a, b) => a.module.CompareTo(b.module));
        for (var i = 0; i < row.Count; i++)
        {
            if (row[i].module == i) continue;
            list[list.IndexOf(row[i])] = row[i] with { module = i };
            row[i].draggableShifter.inModule = i;
            UpdateDraggableShifter(row[i].draggableShifter);
        }
    }
}
