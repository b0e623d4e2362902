namespace Wrenfold;

/// <summary>The tray below the world, where people wait.</summary>
public sealed class BottomMenu : SceneSingleton<BottomMenu>
{
    [Unsaved] public bool isVisible;

    public bool ContainsObjectSlowCheck(SceneObject thing) => false;
}
