namespace Wrenfold.Extensions;

/// <summary>
/// Shows the children of one object page by page and slides from one page to the next. Saves find the children where
/// the scene has them: the list takes itself apart before a save and builds itself again after it.
/// </summary>
public sealed partial class WFEScrollableObjectList : WFBehaviour
{
    public enum enumTemplateUsage { None, Sequential, Random }

    public enum enumSlideType { None, Horizontal, Vertical, HorizontalLerp, VerticalLerp }

    public enum emumEffectType { None, Scale }

    const string error1 = "<color=#004488ff><b>", error2 = "</b></color>";

    /// <summary>So fast that a list built anew stands still in its first picture.</summary>
    const float AtOnce = 10000;

    [Unsaved] public bool inited;
    public SceneObject? objectsParent;
    public WFClickableObject? rightButton, leftButton;

    /// <summary>A backdrop under each item.</summary>
    public enumTemplateUsage templateUsage;
    public SceneObject[] templates = [];

    /// <summary>The least time between two page changes.</summary>
    public float pause = 1;
    public int colsPerPage = 2, rowsPerPage = 2;
    public float colsDistance = 1, rowsDistance = 1;
    public bool showing = true;

    /// <summary>Off, each tap moves on by one item only; that is meant for a single row.</summary>
    public bool scrollEntirePage = true;
    public float speedMultiplier = 1;

    /// <summary>The first item that shows, where the list moves on by single items.</summary>
    public int currentPage;
    public bool loop;

    /// <summary>The items' physics goes on while they slide.</summary>
    public bool persistentObjects;
    public SoundClip? scrollAudio;
    public float scrollVolume;
    public float slideOffset = 4;
    public enumSlideType slideIn, slideOut;
    public float slideSpeed = 2;

    /// <summary>Items come from the right or above even when paging back.</summary>
    public bool monoDirection;
    public Curve scaleCurve = Curve.Smooth(Vector2.Zero, Vector2.One);
    public emumEffectType effectIn, effectOut;
    public float scaleSpeed = 1;

    /// <summary>Saves may find the items wherever they are.</summary>
    public bool isStatic;

    [Unsaved] public List<ScrollableItem> items = [];
    [Unsaved] public SceneObject? container;
    [Unsaved] public int currentIndex = -1;
    [Unsaved] public bool canChangePage = true;
    [Unsaved] public int scrollDir = 1;
    [Unsaved] public float timer;

    int ItemsPerStep => scrollEntirePage ? colsPerPage * rowsPerPage : 1;

    protected override void Created()
    {
        if (objectsParent.Live() == null)
        {
            WFCDebugLogDisplayer.OwnPrinterError($"{error1}Objects Parent is null. Please reference the object that holds the objects.{error2}", this);
            Enabled = false;
            return;
        }
        WFSharing.onBeforeSave += OnBeforeSave;
        WFSharing.onAfterSave += Build;
        WFSharing.onAfterLoad += OnAfterLoad;
        Touches.Hear(this, rightButton, down: ShowNext);
        Touches.Hear(this, leftButton, down: ShowPrevious);
        container = new("RUNTIME LIST", Object) { NeverSaved = true };
    }

    protected override void Started()
    {
        if (WFGameManager.Instance is not { enableSharing: true } || !inited) OnAfterLoad();
    }

    protected override void Removed()
    {
        WFSharing.onBeforeSave -= OnBeforeSave;
        WFSharing.onAfterSave -= Build;
        WFSharing.onAfterLoad -= OnAfterLoad;
    }

    protected override void Frame()
    {
        foreach (var item in items) item.Update();
    }

    public void ShowNext(object sender, Vector2 position) => Turn(1);

    public void ShowPrevious(object sender, Vector2 position) => Turn(-1);

    void Turn(int way)
    {
        if (!showing) return;
        foreach (var item in items)
            if (item.DoPos || item.DoScale) return;
        ShowPage(currentPage + way, 1, false, false);
    }

    public void ShowPageByItemIndex(int itemindex)
    {
        if (!showing || colsPerPage * rowsPerPage == 0) return;
        currentPage = itemindex / (colsPerPage * rowsPerPage);
        ShowPage(currentPage, 1, false, false);
    }

    public void ShowHideToggle() => ShowHide(!showing);

    public void ShowHide(bool show)
    {
        showing = show;
        if (container.Live() is { } holder) holder.Active = show;
    }

    /// <param name="overrideSpeed">How much faster than usual the items slide and grow.</param>
    /// <param name="force">Even while the list is hidden, and even when the page shows already.</param>
    public void ShowPage(int newPage, float overrideSpeed, bool silent, bool force)
    {
        if (!showing && !force || !canChangePage || colsPerPage < 1 || rowsPerPage < 1 || timer > Clock.Now) return;
        timer = Clock.Now + pause;
        var first = GetTrueIndex(newPage);
        if (first == currentIndex && !force) return;

        ShowHidePage(false, currentIndex, overrideSpeed);
        ShowHidePage(true, first, overrideSpeed);
        if (!silent) WFSoundManager.Instance?.Play(scrollAudio, scrollVolume);
        currentIndex = first;
    }

    /// <summary>Brings a page into the list, or round to its other end, and gives the index of its first item.</summary>
    int GetTrueIndex(int newPage)
    {
        scrollDir = currentPage < newPage ? 1 : -1;
        var pages = (items.Count + ItemsPerStep - 1) / ItemsPerStep;
        // Of a list shorter than the window the first item is also the last stop.
        var last = Math.Max(0, pages - (scrollEntirePage ? 1 : colsPerPage));
        if (newPage < 0) currentPage = loop ? last : 0;
        else if (newPage > last) currentPage = loop ? 0 : last;
        else currentPage = newPage;
        return currentPage * ItemsPerStep;
    }

    void ShowHidePage(bool show, int first, float overrideSpeed)
    {
        var corner = new Vector2(colsDistance * (colsPerPage - 1), rowsDistance * (rowsPerPage - 1)) / 2;
        for (var slot = 0; slot < colsPerPage * rowsPerPage; slot++)
        {
            var index = first + slot;
            if (index < 0 || index >= items.Count) return;
            var place = new Vector2(colsDistance * (slot % colsPerPage), rowsDistance * (slot / colsPerPage)) - corner;
            ShowHide(show, items[index], place.At(0), overrideSpeed);
        }
    }

    void ShowHide(bool show, ScrollableItem item, Vector3 pos, float overrideSpeed)
    {
        if (scaleSpeed < 0.5f) WFCDebugLogDisplayer.OwnPrinter($"{error1}ScaleSpeed may be too low. May cause unexpected behaviour.{error2}", this);
        item.positionSpeed = speedMultiplier * slideSpeed * overrideSpeed;
        item.scaleSpeed = scaleSpeed * speedMultiplier * overrideSpeed;
        item.scaleCurve = scaleCurve;
        item.off = !show;

        var slide = show ? slideIn : slideOut;
        var way = slide is enumSlideType.Horizontal or enumSlideType.HorizontalLerp ? Vector3.UnitX : Vector3.UnitY;
        way *= slideOffset * (monoDirection ? 1 : scrollDir);
        item.linear = slide is enumSlideType.None or enumSlideType.Horizontal or enumSlideType.Vertical;

        if (slide == enumSlideType.None)
        {
            item.positionSpeed = show ? 0.01f : 0.1f;
            if (show) item.SetPosition(pos + Vector3.UnitY * 0.01f, pos);
            else item.SetPosition(pos + Vector3.UnitY * 0.001f);
        }
        else if (show) item.SetPosition(pos + way, pos);
        else item.SetPosition(pos - way);

        if (show) item.SetScale(effectIn == emumEffectType.Scale ? 0 : 1);
        else if (effectOut == emumEffectType.Scale) item.SetScale(1);
    }

    void OnAfterLoad()
    {
        TakeApart();
        Build();
    }

    void Build()
    {
        if (items.Count > 0 || objectsParent.Live() is not { } source) return;
        inited = true;
        for (var i = source.Transform.Children.Count - 1; i >= 0; i--) AddItem(source.Transform.Children[i].Object);
        timer = -1;
        ShowPage(currentPage, AtOnce, true, true);
        ShowHide(showing);
    }

    public void AddItem(SceneObject t)
    {
        var holder = new SceneObject(t.Name, container);
        if (templates.Length > 0)
        {
            if (templateUsage == enumTemplateUsage.Sequential) templates[container!.Transform.Children.Count % templates.Length].Copy(holder);
            else if (templateUsage == enumTemplateUsage.Random) Chance.Pick(templates).Copy(holder);
        }
        items.Add(new(holder, t, persistentObjects));
    }

    void OnBeforeSave()
    {
        if (!isStatic) TakeApart();
    }

    /// <summary>The last item goes back first, which restores the order of the children.</summary>
    void TakeApart()
    {
        foreach (var item in items) item.EnableDisableColliders(true);
        for (var i = items.Count - 1; i >= 0; i--)
            if (items[i].item.Live() is { } thing && thing.Parent == items[i].parent) thing.Transform.Put(objectsParent.Live()?.Transform, Keep.Local);
        items.Clear();
        if (container.Live() is not { } holders) return;
        for (var i = holders.Transform.Children.Count - 1; i >= 0; i--) holders.Transform.Children[i].Object.RemoveNow();
    }
}
