namespace Wrenfold.Custom;

/// <summary>Brings the next view of the season behind the window, or the one before. The shutters close meanwhile.</summary>
public sealed class WFCPreschoolControlBoard : TapReaction
{
    public enum ArrowType { Next, Previous }

    public WFCPreschoolSeasonSelector? seasonSelectorScript;
    public ArrowType type;

    /// <summary>The season that was last stepped through, here or by the other arrow.</summary>
    public Transform? selectedSeason => seasonSelectorScript.Live()?.SteppedSeason;

    public bool canBeClicked => selectedSeason.Live() != null && !seasonSelectorScript!.inProgress;

    protected override void Tapped(Vector2 position)
    {
        if (canBeClicked) seasonSelectorScript!.ChangeSet(type == ArrowType.Next);
    }
}
