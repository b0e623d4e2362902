namespace Wrenfold.Core;

/// <summary>Lists: each game names the travelling things that it has, and so the others learn what they have lost.</summary>
public sealed partial class WFSharing
{
    /// <summary>The folders of the other games, and some that are none: whoever looks for a list there finds nothing.</summary>
    static IEnumerable<string> OtherGames() => Files.GetDirectories(Files.BasePath).Where(static path => path != MyGameDirectory);

    internal static void SaveListOfSharedItems(string fileName, ListOfSharedItems list) => Write(fileName, output => serializer.Records.Serialize(output, list));

    /// <summary>Empty when the file is missing or damaged.</summary>
    internal ListOfSharedItems LoadListOfSharedItems(string path) =>
        TryRead(path, isOwn: false, static input =>
        {
            ListOfSharedItems? list = null;
            return serializer.Records.TryDeserialize(input, ref list) ? list : null;
        }, out var list) ? list ?? new() : new();

    /// <summary>Takes out of the scene what another game or a later room has by now. Visitors in the tray belong to others anyway.</summary>
    void CheckIfSharableBelongsToScene(List<WFShareItem> shareItems)
    {
        var mine = LoadListOfSharedItems(At(GameName, SHARED_LIST));
        var others = new ListOfSharedItems();
        foreach (var game in OtherGames()) others.Add(LoadListOfSharedItems(Path.Combine(game, SHARED_LIST)));
        if (others.Count == 0 && outdated.Count == 0) return;
        List<WFSpawnerBase>? supplies = null;
        foreach (var item in shareItems)
        {
            var info = item.shareInformations;
            if (!outdated.Contains(item) && (!info.BelongToThisGame() || mine.ContainsTemplate(info) || !others.ContainsTemplate(info) || HasBegunForAll(item))) continue;
            supplies ??= Scenes.All<WFSpawnerBase>(inactiveToo: true);
            if (WFUtilities.GetIdentifier(item) is { ID: var id } && supplies.Exists(supply => supply.Owns(id))) BeginAnew(item);
            else item.ProperDestroy();
        }
    }

    bool HasBegunForAll(WFShareItem item) => begunForAll.Exists(room => item.Transform.IsWithin(room.Transform));

    /// <summary>No supply gets smaller: what it handed out waits there again, and what was carried off is another thing from now on.</summary>
    static void BeginAnew(WFShareItem item)
    {
        item.shareInformations.objectID = Chance.Int(1, int.MaxValue);
        item.DestroyMe();
    }

    /// <summary>Sends somebody away for good, whichever game kept them last.</summary>
    public static void SendAway(SceneObject person)
    {
        if (WFSaveManager.Instance is not { } saves || person.First<WFShareItem>() is not { } item) return;
        WFShareItem.TellCopiesApart(WFShareItem.FindAllShareItems(Scenes.Active));
        saves.commonData.sentAway.Add(item.shareInformations);
    }

    static bool IsSentAway(ShareInformation info) => WFSaveManager.Instance?.commonData.sentAway.Contains(info) == true;

    void DeleteItemFromLists(Predicate<ShareInformation> shouldDelete)
    {
        foreach (var game in OtherGames())
        {
            var list = LoadListOfSharedItems(Path.Combine(game, SHARED_LIST));
            if (list.RemoveAll(shouldDelete) > 0) SaveListOfSharedItems(Path.Combine(game, SHARED_LIST), list);
        }
    }

    /// <summary>Keeps a list of what came from other games and is no person, nor something that lies about to be worn.</summary>
    void UpdateOtherObjectsList(List<WFShareItem> shareItems)
    {
        var path = At(GameName, SHARED_LIST2);
        var imported = LoadListOfSharedItems(path);
        var present = new ListOfSharedItems(shareItems);
        imported.RemoveAll(info => !present.ContainsTemplate(info));
        imported.AddRange(shareItems.Where(IsImport).Select(static item => item.shareInformations).Where(info => !imported.ContainsTemplate(info)).ToList());
        SaveListOfSharedItems(path, imported);
    }

    static bool IsImport(WFShareItem item) =>
        !item.IsFromThisGame() && !item.Object.Has<WFECharacterController>()
        && (item.Object.FirstAbove<WFECharacterController>() != null || !item.Object.Has<WFEShoes>() && !item.Object.Has<WFEClothItem>());
}
