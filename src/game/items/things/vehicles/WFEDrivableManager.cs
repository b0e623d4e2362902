/*
 * Resolves a path key and a gate to the place where a vehicle appears behind that gate. Created
 * settles the references of the nodes first; Begin then waits for the game to start, reports
 * incomplete paths and sets isReady, without which WFEDrivable ignores a press. A vehicle checks
 * its key once with GetPath and asks GetNode while it is held at a gate. Mistakes in the content
 * are only printed.
 */
namespace Wrenfold.Extensions;

/// <summary>Knows where a vehicle comes out that drives through a gate. A scene has one; until it is ready, nothing drives.</summary>
public sealed class WFEDrivableManager : SceneSingleton<WFEDrivableManager>
{
    /// <summary>The gates of some vehicles.</summary>
    [Record]
    public sealed class DrivableManagerPath
    {
        public string name = "";
        public DrivableManagerNode[] nodes = [];
    }

    /// <summary>A gate, and the place behind it.</summary>
    [Record]
    public sealed class DrivableManagerNode
    {
        public string name = "";
        public RComponent rgate = new(), rspawn = new();

        public WFRoomNavigator? gate => rgate.GetTarget<WFRoomNavigator>();
        public Transform? spawn => rspawn.GetTarget<Component>()?.Transform;
    }

    public string errorColor = "880000";
    public DrivableManagerPath[] paths = [];
    [Unsaved] public bool isReady;

    protected override void Created()
    {
        base.Created();
        // Content names the objects alone. By their numbers they are found again after a load.
        foreach (var path in paths)
            foreach (var node in path.nodes)
            {
                if (node.gate is { } gate) node.rgate = gate;
                // Only a spawn that has a WFIdentifier is rewritten; any other keeps the reference
                // it came with.
                if (node.rspawn.GetTarget<WFIdentifier>() is { } spawn) node.rspawn = spawn;
            }
    }

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        while (!WFGameManager.HasStarted) yield return Wait.Frame;
        if (paths.Length == 0) Error("Create at least one <b>Path</b> in the <b>Drivable Manager</b>.");
        foreach (var path in paths)
        {
            if (path.nodes.Length == 0) Error($"Add at least one <b>Node</b> to the '{path.name}' <b>Path</b>.");
            for (var i = 0; i < path.nodes.Length; i++)
                if (path.nodes[i].spawn == null)
                    Error($"Be sure to add a <b>Spawn</b>(Transform) to the '{path.name}' <b>Drivable System</b>'s node #<b>{i}</b>");
        }
        // Reached even after errors, so one incomplete path does not hold up the vehicles of the
        // others. At a node without a spawn, ChangeRoom just returns.
        isReady = true;
    }

    public DrivableManagerPath? GetPath(string key)
    {
        foreach (var path in paths)
            if (path.name == key) return path;
        Error($"Requested <b>Drivable Path</b>: {key} not existing.");
        return null;
    }

    /// <summary>
    /// Silent when nothing fits, unlike GetPath, since a held vehicle may ask frame after frame. It
    /// also searches further paths of the same name, where GetPath stops at the first.
    /// </summary>
    public DrivableManagerNode? GetNode(string key, WFRoomNavigator nav)
    {
        foreach (var path in paths)
        {
            if (path.name != key) continue;
            foreach (var node in path.nodes)
                if (node.gate == nav) return node;
        }
        return null;
    }

    public static void Error(string s) => WFCDebugLogDisplayer.OwnPrinter($"<color=#{Instance?.errorColor ?? "880000"}>{s}</color>");

    public void Print() => WFCDebugLogDisplayer.OwnPrinter("");
}
