/*
 * Lists the games the content manager knows and lets each be opened, downloaded or deleted.
 * ButtonList makes a row for each game, whose clicks lead to Load, Download or Delete. Download
 * swaps the default objects for the download ones; the manager's events then move the bar and set
 * the message, and ButtonOK swaps back and lists anew. Without a living manager, Started wires
 * nothing but the OK button.
 */
namespace Wrenfold.Harness;

/// <summary>Games that can be fetched: what is here, and what there is.</summary>
public sealed class AutoTest_Extensions : Behaviour
{
    public ButtonElement? btnTemplateEx, btnTemplateDl;
    public LayoutRect? btnParent;
    public ChoiceElement? ddnPath;

    /// <summary>Shown outside and during a download.</summary>
    public SceneObject[] defaultObjects = [], downloadObjects = [];
    public PictureElement? imgProgress;
    public LabelElement? txtProgress, txtDlMessage;
    public ButtonElement? btnOK;

    /// <summary>These pages end where a game opens that was fetched. It leads to them again.</summary>
    public SceneObject? wayBack;

    AssetContentManager? ACM;

    protected override void Created() => ACM = Scenes.First<AssetContentManager>(inactiveToo: true);

    protected override void Started()
    {
        btnOK!.Clicked += ButtonOK;
        if (ACM.Live() is not { } manager) return;
        // Chosen is set before the handler is added, so this first value does not run
        // ChangeDownloadPath.
        ddnPath!.Chosen = (int)manager.GetPathType();
        ddnPath.Chose += ChangeDownloadPath;
        manager.OnDownloading += DownloadProgress;
        manager.OnDownloaded += DownloadMessage;
        // The manager may outlive this page and would go on calling its handlers.
        AtEnd(() =>
        {
            manager.OnDownloading -= DownloadProgress;
            manager.OnDownloaded -= DownloadMessage;
        });
        ButtonOK();
    }

    public void ButtonList()
    {
        if (ACM.Live() is not { } manager) return;
        AutoTestRows.Clear(btnParent!);
        foreach (var game in manager.gamesData)
        {
            // What is here gets the first template, the rest the second, but the default game is
            // loaded either way: when GetGame finds none for it, its row has the download look and
            // still calls Load.
            var (id, isDefault, isHere) = (game.id, game.id == manager.defaultGameId, manager.GetGame(game.id) != null);
            var row = AutoTestRows.Add(btnParent!, isHere ? btnTemplateEx! : btnTemplateDl!, game.name, isHere || isDefault ? () => Load(id) : () => Download(id));
            // The delete button has to be the second child of the row; a template without one
            // gives a row that cannot delete.
            if (row.Transform.Children.Count < 2 || row.Transform.Children[1].Object.First<ButtonElement>() is not { } delete) continue;
            if (isDefault) delete.Object.Remove();
            else delete.Clicked += () => Delete(id);
        }
    }

    public void Download(string gameID)
    {
        if (ACM.Live() is not { } manager) return;
        DownloadProgress(0);
        ShowHideObjects(defaultObjects, false);
        ShowHideObjects(downloadObjects, true);
        if (manager.GetGameData(gameID) is not { } game) return;
        txtDlMessage!.Text = $"Downloading:\n<color=white>{game.name}</color>";
        // Locked before the download begins, because DownloadMessage unlocks it. In the other
        // order, a message raised during the call would leave it locked.
        btnOK!.Usable = false;
        manager.DownloadGame(gameID);
    }

    public void DownloadProgress(float progress)
    {
        imgProgress!.Filled = progress;
        // Progress runs from 0 to 1: 0.456 is shown as 46%.
        txtProgress!.Text = $"{MathF.Round(progress * 100)}%";
    }

    public void DownloadMessage(AssetContentManager.DownloadMessage message, string content)
    {
        btnOK!.Usable = true;
        txtDlMessage!.Text = $"{message}";
    }

    public void ButtonOK()
    {
        ShowHideObjects(defaultObjects, true);
        ShowHideObjects(downloadObjects, false);
        ButtonList();
    }

    public void Load(string id)
    {
        // The order of the conditions matters: nothing is loaded unless the page can be left, and
        // the way back is copied only after a successful load of a game other than the default.
        if (ACM.Live() is { } manager && SideScene.CanLeave(this) && manager.LoadGame(id) && id != manager.defaultGameId) Scenes.KeepAlive(wayBack!.Copy());
    }

    public void Delete(string id)
    {
        ACM.Live()?.DeleteGame(id);
        ButtonList();
    }

    public void ChangeDownloadPath(int value)
    {
        if (ACM.Live() is not { } manager) return;
        // The new path has to be set before the installed games are read, and both before the rows
        // are made from them.
        manager.SetPathType((AssetContentManager.PathType)value);
        manager.GetInstalledGames();
        ButtonList();
    }

    static void ShowHideObjects(SceneObject[] objects, bool active)
    {
        foreach (var one in objects) one.Active = active;
    }
}
