/*
 * The number currentState picks the sprite, and one routine at a time moves it: down a step every
 * blowingRate seconds while the pile is blown, otherwise up a step every regenerationRate seconds.
 * A tool entering or leaving the hover region sets IsBeingBlown, whose event calls BlowLeaves to
 * change routines.
 */
namespace Wrenfold.Custom.Grandparents;

/// <summary>A pile of leaves: it goes bit by bit while a leaf blower is held over it, and gathers again.</summary>
public sealed class WFCGrandparentsLeafPile : WFBehaviour
{
    /// <summary>From bare to full.</summary>
    public Sprite[] leaves = [];
    public int currentState;

    /// <summary>Seconds for each bit.</summary>
    public float regenerationRate, blowingRate;
    public bool isBeingBlown;
    [Unsaved] public SpriteDisplay? spriteRenderer;
    public event Action? OnBoolChanged;

    WFEInstantiateParticleSystem? flying;

    public bool IsBeingBlown
    {
        get => isBeingBlown;
        set
        {
            isBeingBlown = value;
            OnBoolChanged?.Invoke();
        }
    }

    protected override void Started()
    {
        Fill(out spriteRenderer);
        FillFromCildren(out flying);
        OnBoolChanged += BlowLeaves;
        SaveCare.Of(this).Settle(() => isBeingBlown = false);
        Show(currentState);
        // No event has been raised yet, so the first routine is started by hand.
        BlowLeaves();
        if (!FillFromCildren<WFHovering>(out var region)) return;
        Sockets.HearOver(this, region, enter: BlowerCame, exit: BlowerLeft);
    }

    void BlowerCame(object sender, WFDraggableObject tool, Vector2 position) => IsBeingBlown = true;

    void BlowerLeft(object sender, WFDraggableObject tool, Vector2 position) => IsBeingBlown = false;

    void BlowLeaves()
    {
        // Without this the old routine would run on, adding leaves while the new one takes them,
        // or the reverse.
        StopAll();
        Run(isBeingBlown ? DecreaseLeaves() : IncreaseLeaves());
    }

    Steps DecreaseLeaves()
    {
        // The wait comes before each change: from state 2 the pile shows 1 after one blowingRate
        // and 0 after two, then the routine ends.
        do
        {
            yield return blowingRate;
            if (currentState > 0) flying.Live()?.Play();
            Show(currentState - 1);
        }
        while (currentState > 0);
    }

    Steps IncreaseLeaves()
    {
        do
        {
            yield return regenerationRate;
            Show(currentState + 1);
        }
        while (currentState < leaves.Length - 1);
    }

    void Show(int state)
    {
        // Both loops run once even at their end and then ask for -1 or leaves.Length, which the
        // clamp brings back into range. It needs at least one sprite, as Math.Clamp throws when
        // the upper bound is below the lower.
        currentState = Math.Clamp(state, 0, leaves.Length - 1);
        spriteRenderer!.Sprite = leaves[currentState];
    }
}
