namespace Wrenfold.Extensions;

/// <summary>Saves the world and opens the place where people are made.</summary>
public sealed class WFGoToCharacterBuilder : WFBehaviour
{
    public ButtonElement? button;
    [Unsaved] public SceneLoad? loading;

    protected override void Created()
    {
        if (button.Live() != null || Fill(out button)) button!.Clicked += Clicked;
    }

    /// <summary>A second tap must not start a second load, but after a failed one it may try again.</summary>
    public void Clicked()
    {
        button!.Clicked -= Clicked;
        if (SideScene.CanLeave(this))
        {
            loading = Scenes.Load("CharacterBuilder");
            if (loading != null) return;
            WFCDebugLogDisplayer.OwnPrinterError("Scene not found", this);
        }
        button.Clicked += Clicked;
    }
}
