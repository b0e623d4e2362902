namespace Wrenfold.Core;

/// <summary>Marks a person or a thing that may travel to other games, and notes which game has it: the one where a child last took it.</summary>
public sealed class WFShareItem : WFBehaviour
{
    const string NoGame = "none";

    public ShareInformation shareInformations = new();
    public bool enabledSharing;

    /// <summary>It has left play and counts no more.</summary>
    public bool ImDone { get; private set; }

    protected override void Created() => FillIn();

    /// <summary>What content leaves open: it belongs here, under the number of its identity.</summary>
    void FillIn()
    {
        var info = shareInformations;
        if (info.currentGame is "" or NoGame) info.currentGame = WFGameManager.ThisGame;
        if (info.originGame is "" or NoGame) info.originGame = WFGameManager.ThisGame;
        if (info is { objectID: -1, staticObjectID: 0 } && Fill<WFIdentifier>(out var identity) && identity.ID != 0) info.objectID = identity.ID;
    }

    protected override void Started() => Run(ListenAfterLoad());

    /// <summary>While a load puts things in their places nobody takes them.</summary>
    Steps ListenAfterLoad()
    {
        while (WFSharing.isLoading) yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        if (!Fill<WFDraggableObject>(out var draggable)) yield break;
        draggable.OnPointerDown += HandleOnPointerDown;
        draggable.OnRemovedFromSocket += HandleSocketEvent;
        draggable.OnOverSocketRecieve += HandleSocketEvent;
    }

    protected override void Removed() => ImDone = true;

    public bool IsFromThisGame() => shareInformations.IsFromThisGame();

    /// <summary>From now on this game has it, and all that it wears and holds.</summary>
    public void UpdateCurrentGame()
    {
        foreach (var item in Object.AllBelow<WFShareItem>(inactiveToo: true)) item.shareInformations.currentGame = WFGameManager.ThisGame;
    }

    void HandleOnPointerDown(object sender, Vector2 position) => UpdateCurrentGame();

    void HandleSocketEvent(object sender, WFSocket socket)
    {
        if (WFSharing.isLoading) return;
        socket.Object.FirstAbove<WFShareItem>()?.UpdateCurrentGame();
        UpdateCurrentGame();
    }

    /// <summary>All of a scene, hidden ones too, in the order of the hierarchy.</summary>
    public static List<WFShareItem> FindAllShareItems(Scene scene)
    {
        var found = new List<WFShareItem>(512);
        Scenes.All(scene, found, inactiveToo: true);
        foreach (var item in found) item.FillIn();
        return found;
    }

    /// <summary>Copies that were made in play begin with the number of their original. Each gets one of its own before others hear of it.</summary>
    internal static void TellCopiesApart(List<WFShareItem> items)
    {
        var known = new HashSet<ShareInformation>(items.Count);
        foreach (var item in items)
            while (item.shareInformations.staticObjectID == 0 && !known.Add(item.shareInformations)) item.shareInformations.objectID = Chance.Int(1, int.MaxValue);
    }

    /// <summary>The nearest draggables below, none of which lies in another.</summary>
    public List<WFDraggableObject> GetFirstDraggables() => NearestBelow(Object);

    internal static List<WFDraggableObject> NearestBelow(SceneObject root)
    {
        var found = new List<WFDraggableObject>();
        Search(root);
        return found;

        void Search(SceneObject above)
        {
            foreach (var child in above.Transform.Children)
                if (child.Object.First<WFDraggableObject>() is { } draggable) found.Add(draggable);
                else Search(child.Object);
        }
    }

    /// <summary>
    /// Takes it out of this scene, since it is somewhere else now, with all that it wore and held. Only what travels on its own
    /// account may still be here: that goes back to where it came from.
    /// </summary>
    public void ProperDestroy()
    {
        if (this.Live() == null || ImDone) return;
        ImDone = true;
        if (!Object.IsShown)
        {
            WFUtilities.FreeTransform(Object);
            Active = true;
        }
        foreach (var draggable in GetFirstDraggables())
        {
            if (!draggable.Object.Has<WFShareItem>()) continue;
            var satInSocket = draggable.Object.Parent?.Has<WFSocket>() == true;
            if (draggable.HaveASocketParent()) draggable.CurrentSocketParent!.Remove(draggable);
            draggable.ResetToInitialPosition(toSocket: !satInSocket);
        }
        if (Fill<WFDraggableObject>(out var own) && own.HaveASocketParent()) own.CurrentSocketParent!.Remove(own);
        WFUtilities.FreeTransform(Object);
        foreach (var identity in Object.AllBelow<WFIdentifier>(inactiveToo: true)) identity.RemoveNow();
        Object.Remove();
    }
}
