namespace Wrenfold.Core;

/// <summary>Fills the stars from where they stood when the screen was last seen to the glimmers that there are now.</summary>
public sealed class RevovUvozLevelUpBehaviour : Behaviour
{
    const string oldAmountKey = "DiamondCurrency";

    [Unsaved] public List<RevovUvozStar> totalStars = [];
    readonly HashSet<RevovUvozStar> unlockedStars = [];
    int currentAmount, oldAmount;

    /// <summary>For each star on top of the one before.</summary>
    public int requiredToLevelUp = 1;
    public AssetIntValue? requiredToLevelUpAsset, amountOfStarsAsset;
    public SoundSource? audioSource;
    public CurrencyType? diamondTotal;

    public static RevovUvozLevelUpBehaviour? Instance { get; private set; }

    /// <summary>What there is now, and what each star needs.</summary>
    public event Action<int, int>? OnCurrencyModified;

    /// <summary>Whether the star was reached before one's eyes.</summary>
    public event Action<RevovUvozStar, bool>? OnUnlockedStarAdded;

    protected override void Created() => Instance = this;

    protected override void Started()
    {
        currentAmount = diamondTotal!.Amount;
        requiredToLevelUpAsset!.Value = requiredToLevelUp;
        amountOfStarsAsset!.Value = totalStars.Count;
        oldAmount = Preferences.Int(oldAmountKey);
        Run(FillBar());
        CurrencyModified();
    }

    protected override void Removed()
    {
        if (Instance == this) Instance = null;
        oldAmount = currentAmount;
        Preferences.Set(oldAmountKey, oldAmount);
        Preferences.Save();
    }

    public int GetLevelUpValueByIndex(int index) => requiredToLevelUpAsset!.Value * (index + 1);

    public int GetStarIndex(int total)
    {
        for (var i = 0; i < totalStars.Count; i++)
            if (GetLevelUpValueByIndex(i) > total) return i;
        return totalStars.Count - 1;
    }

    /// <summary>How far the row is filled: half a star when the first is reached, one more for each that follows.</summary>
    public float CalculateMaxValue(int total)
    {
        var required = requiredToLevelUpAsset!.Value;
        var index = GetStarIndex(total);
        var share = Math.Clamp((total - required * index) / (float)required, 0, 1);
        return index == 0 ? 0.5f * share : index - 0.5f + share;
    }

    public void RefillBar(int total)
    {
        var value = CalculateMaxValue(total);
        for (var i = 0; i < (int)value; i++) Show(i, 1, false);
        Show((int)value, value - (int)value, false);
    }

    public float Progress(ref float value)
    {
        var star = (int)value;
        if (star > 0) totalStars[star - 1].SetProgress(1);
        var share = value - star;
        value += Clock.FrameTime;
        Show(star, share, true);
        return value;
    }

    void Show(int star, float share, bool isSeen)
    {
        if (totalStars[star].SetProgress(share) && unlockedStars.Add(totalStars[star])) OnUnlockedStarAdded?.Invoke(totalStars[star], isSeen);
    }

    public Steps FillBar()
    {
        if (oldAmount != 0)
        {
            RefillBar(oldAmount);
            yield return 1;
        }
        else yield return 3;
        var (from, to) = (CalculateMaxValue(oldAmount), CalculateMaxValue(currentAmount));
        audioSource.Live()?.Play();
        while (from < to)
        {
            Progress(ref from);
            yield return Wait.Frame;
        }
        from = to;
        Progress(ref from);
        audioSource.Live()?.Stop();
    }

    public void CurrencyModified() => OnCurrencyModified?.Invoke(currentAmount, requiredToLevelUpAsset!.Value);
}
