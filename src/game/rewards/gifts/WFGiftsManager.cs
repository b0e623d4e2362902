namespace Wrenfold.Core;

/// <summary>Finds the gifts that are still hidden. Whoever gives hearts asks here whether there is any.</summary>
public sealed class WFGiftsManager : ManagerSingleton<WFGiftsManager>
{
    const string Forgotten = "GiftsForgotten";

    bool started;

    public override void HandleAwake()
    {
        base.HandleAwake();
        started = false;
    }

    public override void HandleStart()
    {
        started = true;
        WFSharing.onAfterLoad += BringGiven;
    }

    public override void HandleDisable() => WFSharing.onAfterLoad -= BringGiven;

    /// <summary>Any hidden gift, or none when there is none left.</summary>
    public SceneObject? GetRandomGift()
    {
        var hidden = FindHidden();
        WFUtilities.Shuffle(hidden);
        return hidden is [var first, ..] ? first.Object : null;
    }

    /// <summary>The same ones each time, as long as the seed and the hidden ones are the same.</summary>
    public List<WFGiftItem> GetRandomGifts(int count, int seed)
    {
        var hidden = FindHidden();
        WFUtilities.Shuffle(hidden, seed);
        return hidden[..Math.Min(count, hidden.Count)];
    }

    List<WFGiftItem> FindHidden()
    {
        // In the first frame some have not hidden yet.
        if (started) return WFUtilities.FindAllComponentsOfType<WFGiftItem>().FindAll(static gift => !gift.Active || gift.hideGiftOnStart);
        WFCDebugLogDisplayer.OwnPrinterError("Please call this after all objects are initialized!");
        return [];
    }

    void BringGiven()
    {
        ForgetWithWorld();
        foreach (var gift in WFUtilities.FindAllComponentsOfType<HiddenGift>())
            if (!gift.Active && gift.WasGiven) gift.StandInPlace();
    }

    /// <summary>In a world that began anew all gifts can be won again.</summary>
    static void ForgetWithWorld()
    {
        var resets = WFSaveManager.Instance?.commonData.lastReset ?? 0;
        if (Preferences.Int(Forgotten) == resets) return;
        Preferences.Delete(WFGiftItem.PREFS_KEY);
        Preferences.Set(Forgotten, resets);
        Preferences.Save();
    }
}
