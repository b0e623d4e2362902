namespace Wrenfold.Harness;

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
