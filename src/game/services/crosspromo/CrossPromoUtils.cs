namespace CrossPromo;

public static class CrossPromoUtils
{
    const string ABIdentifierKey = "CrossPromoABIdentifier";

    static double? abIdentifier;

    static CrossPromoUtils() => World.Ended += static () => abIdentifier = null;

    /// <summary>The lot that this installation drew, from 0 to 1. It decides between pictures.</summary>
    public static double ABIdentifier => abIdentifier ??= Draw() / (double)int.MaxValue;

    static int Draw()
    {
        if (!Preferences.Has(ABIdentifierKey)) Preferences.Set(ABIdentifierKey, Random.Shared.Next());
        return Preferences.Int(ABIdentifierKey);
    }

    /// <summary>Which of several pictures led to it, by the option that counts at its own place; -1 when there was no choice.</summary>
    public static int GetABIndex(IEnumerable<FullABCustomization> customizations, string sender)
    {
        foreach (var one in customizations)
            if (one.IsMainAB && one.Path == sender) return one.ValueIndex;
        return -1;
    }

    public static InstallTrackEntry CreateTrackEntry(string target, Customizer customizer) => new()
    {
        SenderApplication = Device.Facts.AppIdentifier,
        TargetApplication = target,
        Time = DateTime.Now,
        Sender = customizer.FullPath(),
        Customizations = [.. customizer.GetFullCustomizations()],
    };
}
