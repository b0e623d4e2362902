namespace Wrenfold.Harness;

/// <summary>Pages for those who build the game: to try everything by hand. Only a development build has them.</summary>
public sealed class AutoTest : Behaviour
{
    public static AutoTest? instance;

    /// <summary>All pages, which are made only where they may be used.</summary>
    public SceneObject? pages;
    public ButtonElement? menuButton;

    /// <summary>Fetches games. It outlives the scenes that it opens.</summary>
    public SceneObject? games;

    protected override void Created()
    {
        if (!Device.Facts.IsDebugBuild || instance.Live() != null || !Object.Has<Canvas>())
        {
            Object.Remove();
            return;
        }
        instance = this;
        Scenes.KeepAlive(Object);
        Scenes.First<LoadSceneOnBackButton>()?.Object.Remove();
        if (AssetContentManager.instance == null) games!.Copy();
        var menu = pages!.Copy(Object);
        menu.Active = false;
        menuButton!.Clicked += () => menu.Active = !menu.Active;
    }
}
