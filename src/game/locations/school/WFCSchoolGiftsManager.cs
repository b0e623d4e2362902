namespace Wrenfold.Custom;

/// <summary>
/// A counter for sweets of three kinds on several pages. Some of them are there from the beginning; others are gifts, and as
/// soon as one is won the counter shows where it goes.
/// </summary>
public sealed class WFCSchoolGiftsManager : WFBehaviour
{
    const string Sticks = "stick", Doughnuts = "doughnut", Cones = "cone";
    const float Patience = 1;

    /// <summary>Beside its first place.</summary>
    static readonly Vector3 second = new(0.69f, 0, 0), third = new(1.35f, 0, 0);

    /// <summary>Where nobody sees it.</summary>
    static readonly Vector3 shelfAway = new(0, 20, 0), pageAway = new(0, 9999, 0);

    public WFClickableObject? stickIceCream, doughnut, coneIceCream, leftArrow, rightArrow;

    /// <summary>Shelves with the name of their kind, on any page.</summary>
    public List<Transform> categoryParents = [];

    /// <summary>Its children are the pages.</summary>
    public Transform? objectsParent;

    /// <summary>The page that an arrow showed last.</summary>
    [Unsaved] public int index;
    public RObject closedSign = new();
    public string presentCategory = Sticks;

    /// <summary>What flies to its place just now.</summary>
    WFGiftItem? arriving;

    protected override void Started()
    {
        var pages = new Ring(objectsParent!.Children.Count);
        Taps.Hear(this, stickIceCream, () => ChangeCategory(Sticks, false));
        Taps.Hear(this, doughnut, () => ChangeCategory(Doughnuts, false));
        Taps.Hear(this, coneIceCream, () => ChangeCategory(Cones, false));
        Taps.Hear(this, leftArrow, () => ShowPage(index = pages.Previous(index)));
        Taps.Hear(this, rightArrow, () => ShowPage(index = pages.Next(index)));
        Run(Open());
    }

    /// <summary>Not before all gifts know their places.</summary>
    Steps Open()
    {
        yield return Wait.EndOfFrame;
        foreach (var gift in WFUtilities.FindAllComponentsOfType<WFGiftItem>())
        {
            gift.onGiftAllocated += HandleGiftAllocated;
            AtEnd(() => gift.onGiftAllocated -= HandleGiftAllocated);
        }
        yield return Patience;
        ShowPage(0);
        ChangeCategory(presentCategory, false);
    }

    public void ShowPage(int pageIndex)
    {
        LandGift();
        for (var i = 0; i < objectsParent!.Children.Count; i++) objectsParent.Children[i].LocalPosition = i == pageIndex ? Vector3.Zero : pageAway;
        ShowSign();
    }

    public void ChangeCategory(string str, bool fromAllocate)
    {
        LandGift();
        presentCategory = str;
        foreach (var shelf in categoryParents)
        {
            foreach (var spawner in shelf.Object.AllBelow<WFConstantSpawner>()) SpreadTargets(spawner);
            shelf.LocalPosition = shelf.Object.Name.Contains(str, StringComparison.OrdinalIgnoreCase) ? Vector3.Zero : shelfAway;
        }
        if (!fromAllocate) ShowSign();
    }

    /// <summary>Closed is a page that has nothing of the chosen kind.</summary>
    void ShowSign() => SetClosed(!categoryParents.Exists(static shelf =>
        shelf.LocalPosition == Vector3.Zero && shelf.Parent!.LocalPosition == Vector3.Zero && shelf.Object.FirstBelow<WFEDataHolder>() != null));

    void HandleGiftAllocated(object sender)
    {
        if (sender is not SceneObject gift || gift.First<WFEDataHolder>() is not { } kind) return;
        if (gift.First<WFConstantSpawner>() is { } spawner) SpreadTargets(spawner);
        if (Array.Find([Sticks, Doughnuts, Cones], kind.strings.Contains) is { } category)
        {
            ChangeCategory(category, true);
            ShowPage(kind.ints == 1 ? 0 : 1);
            arriving = gift.First<WFGiftItem>();
        }
        // It is still on its way there.
        SetClosed(false);
    }

    /// <summary>Its place is about to move away under it.</summary>
    void LandGift()
    {
        arriving.Live()?.BeforeSave();
        arriving = null;
    }

    void SetClosed(bool closed)
    {
        if (closedSign.Target is { } sign) sign.Active = closed;
    }

    static void SpreadTargets(WFConstantSpawner spawner) => (spawner.spawnTargets[1].LocalPosition, spawner.spawnTargets[2].LocalPosition) = (second, third);
}
