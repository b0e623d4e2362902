namespace Wrenfold.Custom.BeautyContest;

/// <summary>
/// Four kinds of wrapping behind one window. The arrows turn the pages, and after the last page of a kind comes the next
/// kind; the wheel leads there at once, and shows which one it is.
/// </summary>
public sealed class WFCBeautyContestCategoryCabinetController : WFBehaviour
{
    static readonly Vector2 parked = new(0, 100);

    /// <summary>To where the wheel points next.</summary>
    const float Quarter = 90;

    [Record]
    public sealed class Category
    {
        /// <summary>Lit while this kind shows.</summary>
        public SceneObject? categoryGO;
        public SceneObject[] pages = [];
    }

    public enum MoveDirection { Left = 1, Right = -1 }

    /// <summary>How far a page slides, and how long it takes.</summary>
    public float moveAmount, moveDuration = 0.4f;
    public SceneObject? categoryWheel;
    public WFClickableObject? categoryWheelBttn, leftButton, rightButton;
    public Category baskets = new(), wrappings = new(), boxes = new(), bows = new();
    public SoundClip? wheelRotateSound;

    [Stored] int categoryIndex, pageIndex;
    Category[] categories = [];
    SceneObject pageToDisable = null!;
    bool canClick = true;

    SceneObject Page => categories[categoryIndex].pages[pageIndex];

    protected override void Started()
    {
        categories = [baskets, wrappings, boxes, bows];
        foreach (var page in categories.SelectMany(static category => category.pages)) Put(page, parked);
        Put(Page, Vector2.Zero);
        categoryWheel.Live()?.Transform.LocalAngles = new(0, 0, Quarter * categoryIndex);
        ShowCategory();
        SaveCare.Of(this).Settle(() => Glide.Finish(this));
        Taps.Hear(this, categoryWheelBttn, () => MoveCategory(MoveDirection.Right));
        Taps.Hear(this, leftButton, () => MovePage(MoveDirection.Left));
        Taps.Hear(this, rightButton, () => MovePage(MoveDirection.Right));
    }

    public void MovePage(MoveDirection direction)
    {
        if (!canClick) return;
        var next = pageIndex - (int)direction;
        if (next < 0 || next >= categories[categoryIndex].pages.Length) MoveCategory(direction);
        else Slide(direction, categoryIndex, next);
    }

    public void MoveCategory(MoveDirection direction)
    {
        if (!canClick) return;
        WFSoundManager.Instance?.Play(wheelRotateSound);
        var ring = new Ring(categories.Length);
        var next = direction == MoveDirection.Right ? ring.Next(categoryIndex) : ring.Previous(categoryIndex);
        Slide(direction, next, direction == MoveDirection.Right ? 0 : categories[next].pages.Length - 1);
        if (categoryWheel.Live() is { } wheel) Glide.Angle(this, wheel, Quarter * categoryIndex, moveDuration, Ease.Linear);
        ShowCategory();
    }

    void Slide(MoveDirection direction, int category, int page)
    {
        var way = new Vector2(moveAmount * (int)direction, 0);
        canClick = false;
        pageToDisable = Page;
        Glide.LocalPlace(this, pageToDisable, way, moveDuration, Ease.Linear, MovingDone);
        (categoryIndex, pageIndex) = (category, page);
        Put(Page, -way);
        Glide.LocalPlace(this, Page, Vector2.Zero, moveDuration, Ease.Linear);
    }

    void MovingDone()
    {
        Put(pageToDisable, parked);
        canClick = true;
    }

    void ShowCategory()
    {
        for (var i = 0; i < categories.Length; i++) categories[i].categoryGO.Live()?.Active = i == categoryIndex;
    }

    static void Put(SceneObject page, Vector2 place) => page.Transform.LocalPosition = place.At(page.Transform.LocalPosition.Z);
}
