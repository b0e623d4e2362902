namespace Wrenfold.Core;

/// <summary>The way back, which is taken once.</summary>
public class SideSceneExit : Behaviour, ITakeClicks
{
    public void Clicked(Touch touch)
    {
        Object.Active = false;
        Leave();
    }

    protected virtual void Leave() => SideScene.Return();
}
