namespace Wrenfold.Custom;

/// <summary>A bear, and how the dummy shows it.</summary>
[Record]
public sealed class BearsAndPreviews
{
    public RComponent bear = new();
    public Sprite? previewSprite;
}

/// <summary>A dummy that shows what a bear could wear, for as long as a finger holds that bear.</summary>
public sealed class WFCMallDummy : WFBehaviour
{
    public SceneObject? dummy;
    public BearsAndPreviews[] bearsAndPreviews = [];

    /// <summary>How many of the bears are in a hand.</summary>
    [Unsaved] public int pointerDownCount;

    protected override void Started() => SaveCare.Of(this).Refresh(Initialise);

    protected override void Removed() => RemoveListeners();

    /// <summary>No finger holds anything over a load.</summary>
    void Initialise(bool isNew)
    {
        pointerDownCount = 0;
        SetActiveDummy(false, null);
        RemoveListeners();
        AddListeners();
    }

    void AddListeners()
    {
        foreach (var row in bearsAndPreviews)
        {
            if (row.bear.GetTarget<WFDraggableObject>() is not { } bear) continue;
            bear.OnPointerDown += HandlePointerDown;
            bear.OnPointerUp += HandlePointerUp;
        }
    }

    void RemoveListeners()
    {
        foreach (var row in bearsAndPreviews)
        {
            if (row.bear.GetTarget<WFDraggableObject>() is not { } bear) continue;
            bear.OnPointerDown -= HandlePointerDown;
            bear.OnPointerUp -= HandlePointerUp;
        }
    }

    void HandlePointerDown(object sender, Vector2 position)
    {
        if (pointerDownCount++ == 0) SetActiveDummy(true, GetDummySprite((WFDraggableObject)sender));
    }

    void HandlePointerUp(object sender, Vector2 position)
    {
        if (pointerDownCount > 0 && --pointerDownCount == 0) SetActiveDummy(false, null);
    }

    Sprite? GetDummySprite(WFDraggableObject bear) => Array.FindLast(bearsAndPreviews, row => row.bear.GetTarget<WFDraggableObject>() == bear)?.previewSprite;

    void SetActiveDummy(bool on, Sprite? sprite)
    {
        if (dummy.Live() is not { } figure) return;
        if (sprite.Live() != null && figure.FirstBelow<SpriteDisplay>(inactiveToo: true) is { } display) display.Sprite = sprite;
        figure.Active = on;
    }
}
