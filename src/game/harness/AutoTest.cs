namespace Wrenfold.Harness;

/// <summary>Pages for those who build the game: to try everything by hand. Only a development build has them.</summary>
public sealed class AutoTest : Behaviour
{
    public static AutoTest? instance;

    /// <summary>All pages, which are made only where they may be used.</summary>
    public SceneObject? pages;
    public ButtonElement? menuButton;

    protected override void Created()
    {
        if (!Device.Facts.IsDebugBuild || instance.Live() != null || !Object.Has<Canvas>())
        {
            Object.Remove();
            return;
        }
        instance = this;
        Scenes.KeepAlive(Object);
        var menu = pages!.Copy(Object);
        menu.Active = false;
        menuButton!.Clicked += () => menu.Active = !menu.Active;
    }
}

/// <summary>Shows the page of the button that was tapped, in place of the one before.</summary>
public sealed class AutoTestPages : Behaviour
{
    public ButtonElement[] buttons = [];
    public SceneObject[] pages = [];

    protected override void Created()
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            var page = pages[i];
            page.Active = false;
            buttons[i].Clicked += () => Show(page);
        }
    }

    void Show(SceneObject chosen)
    {
        foreach (var page in pages) page.Active = page == chosen;
    }
}

static class AutoTestRows
{
    /// <summary>Empties a list.</summary>
    internal static void Clear(LayoutRect list)
    {
        for (var i = list.Children.Count - 1; i >= 0; i--) list.Children[i].Object.Remove();
    }

    /// <summary>One more row, with its words.</summary>
    internal static ButtonElement Add(LayoutRect list, ButtonElement template, string text, Action click)
    {
        var row = template.Object.Copy(list.Object);
        row.Active = true;
        if (row.FirstBelow<LabelElement>(inactiveToo: true) is { } label) label.Text = text;
        var button = row.First<ButtonElement>()!;
        button.Clicked += click;
        return button;
    }
}
