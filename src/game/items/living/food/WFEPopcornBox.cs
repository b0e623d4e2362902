namespace Wrenfold.Extensions;

/// <summary>A box that machines fill with popcorn, step by step. Each press takes a handful out again, until it is empty.</summary>
public sealed class WFEPopcornBox : WFBehaviour
{
    public enum whatPopCornIsSelected { blue, red, yellow }

    const int Full = 5;

    /// <summary>Rises with the level.</summary>
    public SpriteDisplay? popcorn;

    /// <summary>From 0, empty, to 5.</summary>
    public int currLevel;
    public WFClickSpawner? popcornSpawnerBlue, popcornSpawnerYellow, popcornSpawnerRed;
    public whatPopCornIsSelected selectedPopcorn;

    /// <summary>Where no machine fills it: whatever is eaten is in it again.</summary>
    public bool fillsItself;

    /// <summary>The height of the popcorn in an empty box, and how much each step adds.</summary>
    const float startY = 0.133f, step = 0.05f;

    WFDraggableObject? box;

    protected override void Started()
    {
        if (popcornSpawnerBlue.Live() is { } blue)
        {
            blue.OnDraggableSpawned += HandleDraggableSpawned;
            AtEnd(() => blue.OnDraggableSpawned -= HandleDraggableSpawned);
        }
        if (popcornSpawnerRed.Live() is { } red)
        {
            red.OnDraggableSpawned += PopcornSpawnerRed_OnDraggableSpawned;
            AtEnd(() => red.OnDraggableSpawned -= PopcornSpawnerRed_OnDraggableSpawned);
        }
        if (popcornSpawnerYellow.Live() is { } yellow)
        {
            yellow.OnDraggableSpawned += PopcornSpawnerYellow_OnDraggableSpawned;
            AtEnd(() => yellow.OnDraggableSpawned -= PopcornSpawnerYellow_OnDraggableSpawned);
        }
        if (fillsItself && Selected is { } supply)
        {
            supply.OnDraggableAdded += HandleDraggableAdded;
            AtEnd(() => supply.OnDraggableAdded -= HandleDraggableAdded);
        }
        if (Fill(out box)) Things.Hear(this, box, gone: HandleBoxDestroy);
        // What was eaten in another place came home before anything started.
        if (fillsItself) FillWithWhatWaits();
        else popcornState(currLevel);
    }

    WFClickSpawner? Selected => (selectedPopcorn switch
    {
        whatPopCornIsSelected.blue => popcornSpawnerBlue,
        whatPopCornIsSelected.red => popcornSpawnerRed,
        _ => popcornSpawnerYellow,
    }).Live();

    /// <summary>Fills it up to a level. It holds no more than it holds.</summary>
    public void popcornState(int level)
    {
        if (level > Full) return;
        currLevel = level;
        if (popcorn.Live()?.Transform is { } heap) heap.LocalPosition = heap.LocalPosition with { Y = startY + step * level };
        if (popcornSpawnerBlue.Live() is { } blue) blue.itemsLeft = (short)level;
    }

    void HandleDraggableSpawned(object sender, WFDraggableObject handful) => TakeFrom(popcornSpawnerBlue!);

    void PopcornSpawnerRed_OnDraggableSpawned(object sender, WFDraggableObject handful) => TakeFrom(popcornSpawnerRed!);

    void PopcornSpawnerYellow_OnDraggableSpawned(object sender, WFDraggableObject handful) => TakeFrom(popcornSpawnerYellow!);

    void HandleDraggableAdded(object sender, WFBehaviour handful) => FillWithWhatWaits();

    void FillWithWhatWaits()
    {
        popcornState(Math.Min(Full, Selected!.AvailItemsCount));
        Selected.SetCollider(currLevel > 0);
    }

    void TakeFrom(WFClickSpawner spawner)
    {
        if (currLevel <= 1) spawner.SetCollider(false);
        popcornState(Math.Max(0, currLevel - 1));
    }

    /// <summary>It comes back empty, for the next machine to fill.</summary>
    void HandleBoxDestroy(object sender)
    {
        popcornState(0);
        popcornSpawnerBlue.Live()?.SetCollider(false);
        popcornSpawnerRed.Live()?.SetCollider(false);
        popcornSpawnerYellow.Live()?.SetCollider(false);
        if (fillsItself) FillWithWhatWaits();
    }
}
