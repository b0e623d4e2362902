/*
 * Fills the star's bar and, the first time it is at least half full, colours the star and tells
 * its live presents that they are available. InitializeStar has to subscribe the presents before
 * that moment, because SetProgress raises the event only once.
 */
namespace Wrenfold.Core;

/// <summary>A star of the row with its bar, and one or two presents below it.</summary>
public sealed class RevovUvozStar : Behaviour
{
    public PictureElement? starPercentageBar, starImage;
    public Sprite? coloredStar;
    public RevovUvozBonusType? bonusSide;
    public RevovUvozFreeType? freeSide;
    public RevovUvozSpecialType? specialSide;
    public LabelElement? starText;
    [Unsaved] public int starIndex;
    bool isReached;

    public event Action? OnUnlockedAvailable;

    protected override void Created() => InitializeStar();

    public void InitializeStar()
    {
        // Each call adds the handlers again, so a second one would make every present hear the
        // event twice.
        foreach (var slot in (ReadOnlySpan<RevovUvozBaseType?>)[bonusSide, freeSide, specialSide])
            if (slot.Live() != null) OnUnlockedAvailable += slot!.UnlockAvailable;
    }

    protected override void Removed() => OnUnlockedAvailable = null;

    /// <summary>Whether it is reached. What follows from that begins once.</summary>
    public bool SetProgress(float value)
    {
        starPercentageBar!.Filled = Math.Clamp(value, 0, 1);
        // A value of 0.5 counts as reached and 0.49 does not. A later fall below half returns
        // false, though isReached stays set.
        if (starPercentageBar.Filled < 0.5f) return false;
        if (isReached) return true;
        isReached = true;
        starImage!.Sprite = coloredStar;
        OnUnlockedAvailable?.Invoke();
        bonusSide.Live()?.StartLockAnimation(true);
        return true;
    }

    public void SetStarNumber(int number)
    {
        if (starText.Live() is not { } label) return;
        label.Text = $"{number}";
        starIndex = number;
    }
}
