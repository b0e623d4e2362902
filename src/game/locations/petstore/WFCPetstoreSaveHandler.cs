namespace Wrenfold.Custom.Petstore;

/// <summary>What play has hidden is saved as if it showed, so that nothing of it is lost, and is hidden again afterwards.</summary>
public sealed class WFCPetstoreSaveHandler : WFBehaviour
{
    [Record]
    public sealed class Checker
    {
        /// <summary>Whether it showed at the last save.</summary>
        public bool active = true;
        public SceneObject? go;
    }

    public List<Checker> gameObjects = [];

    protected override void Started() => SaveCare.Of(this).Settle(HandleBeforeSave).Resume(HideAgain).Refresh(_ => HideAgain());

    void HandleBeforeSave()
    {
        foreach (var one in gameObjects)
        {
            if (one.go.Live() is not { } thing) continue;
            one.active = thing.Active;
            thing.Active = true;
        }
    }

    void HideAgain()
    {
        foreach (var one in gameObjects)
        {
            if (one.active) continue;
            one.go.Live()?.Active = false;
            // From now on play decides again.
            one.active = true;
        }
    }
}
