namespace Wrenfold.Core;

/// <summary>What has to be there before the first scene, and what begins right after it. The program calls this once.</summary>
public static class StartUp
{
    public static void Begin()
    {
        ActionQueueRunner.CheckInstance();
        CurrencyManager.AutoInitialize();
        PersistentUnlockTagsBehaviour.AutoInitialize();
        Scenes.Opened += AfterFirstScene;
    }

    static void AfterFirstScene(Scene scene)
    {
        Scenes.Opened -= AfterFirstScene;
        Logger.SetInstance();
        TranslationManager.Initializer();
        AnalyticEventPipe.AutoInitialize();
        CrossPromo.CrossPromoEventsHandler.SetupRedirectHandler();
    }
}
