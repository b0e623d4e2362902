namespace Wrenfold.Core;

/// <summary>Notes once, for good, that a place has no gift left for hearts.</summary>
static class HeartsGone
{
    const string Key = "hearts_consumed";

    internal static void Tell()
    {
        if (Preferences.Has(Key)) return;
        AnalyticEventPipe.MainPipe.InvokeSimpleEvent("heart_gifts_consumed");
        Preferences.Set(Key, 1);
        Preferences.Save();
    }
}
