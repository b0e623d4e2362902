namespace Wrenfold.Core;

/// <summary>The way back, by a tap or the back key.</summary>
public class SideSceneExit : OnBackButton, ITakeClicks
{
    public void Clicked(Touch touch) => HandleBackButton();

    public override void HandleBackButton() => SideScene.Return();
}
