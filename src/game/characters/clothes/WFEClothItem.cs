namespace Wrenfold.Extensions;

/// <summary>
/// The base of what is worn in one of the places of a body. Held over such a place, it shows a preview there; worn, it
/// belongs to its wearer; taken off, it falls to the ground on which the wearer stands.
/// </summary>
public class WFEClothItem : WFInteractive
{
    /// <summary>The numbers stand in saves and content.</summary>
    public enum ClothType { NONE = 0, SHOE = 1, CLOTH = 2, WIG = 4, HAT = 8, NECK = 16, MASK = 32, GLOVE = 64, GLASSES = 128, ACCESORY = 256 }

    /// <summary>The look of a thing that is carried.</summary>
    public enum BaseClothState { NORMAL, FOLDED, HANGED }

    /// <summary>The pictures of a thing on its wearer, lying and in the hand. A missing one is the normal one.</summary>
    [Record]
    public struct Looks
    {
        public Sprite? normal, folded, hanged;
    }

    public ClothType type;
    public BaseClothState dragState = BaseClothState.HANGED;

    /// <summary>Shows a preview over every socket that takes it.</summary>
    public bool overrideSocketTagCheck;

    protected readonly GhostCopy preview;
    [Unsaved] protected Wearer wearer;
    WFDraggableObject? draggableObject;
    WFEStackable? stackable;
    SpriteDisplay? spriteRenderer;
    SceneObject? form;
    LookTable<BaseClothState>? looks;

    public WFEClothItem() => preview = new(this);

    public WFDraggableObject DraggableObject { get => draggableObject.Live() ?? (draggableObject = GetObject<WFDraggableObject>()!); set => draggableObject = value; }

    public WFECharacterController? CurrentCharacter => wearer.Character.Live();
    public WFECharacterMannequin? CurrentMannequin => wearer.Mannequin.Live();

    public WFEStackable? Stackable
    {
        get
        {
            if (stackable.Live() != null || !Fill(out stackable)) return stackable.Live();
            stackable.stackHeightOffset = 0.1f;
            stackable.stackLimit = 5;
            return stackable;
        }
    }

    protected WFPhysics Physics => DraggableObject.Physics;

    /// <summary>What it always is; for other things content says it.</summary>
    protected virtual ClothType OwnType => type;

    /// <summary>Below one it would not be seen, so there is no preview of it either.</summary>
    protected virtual bool HidesUnderHat => type == ClothType.WIG;

    /// <summary>Its three pictures, for the kinds of things that have them.</summary>
    protected virtual Looks Pictures => default;

    /// <summary>
    /// Where among the layers of a body it is drawn, if not where its place lies. The place itself stays before the hands,
    /// or they would catch what is meant for it.
    /// </summary>
    protected virtual int? OwnOrder => null;

    /// <summary>How much larger than its picture it is to a finger while nobody wears it.</summary>
    protected virtual Vector2? LooseGrowth => null;

    public SpriteDisplay? GetSpriteRenderer() => spriteRenderer.Live();

    /// <summary>For a thing that is one form of another and shows a picture of that form alone.</summary>
    public void SetSpriteRenderer(SpriteDisplay? display)
    {
        ShowOn(display);
        form = display.Live()?.Object;
    }

    void ShowOn(SpriteDisplay? display)
    {
        spriteRenderer = display;
        looks = new(display, Pictures.normal) { [BaseClothState.FOLDED] = Pictures.folded, [BaseClothState.HANGED] = Pictures.hanged };
    }

    protected override void Created()
    {
        type = OwnType;
        base.Created();
        Physics.Refit(width: false, growth: LooseGrowth);
        ShowOn(DraggableObject.Sprites?.MainSprite.Live());
        if (GetSpriteRenderer() == null) WFCDebugLogDisplayer.OwnPrinterError($"Sprites.mainSprite not found on {Name}!", this);
        SocketFilter.Refuse(this, DraggableObject, ShouldIgnoreSocket);
    }

    protected override void Removed()
    {
        base.Removed();
        preview.End();
    }

    protected override void SwitchedOn() => SetFullOpaque();

    /// <summary>Whether this is where it is worn.</summary>
    public bool CheckSocket(string sname) => type != ClothType.NONE && type == TypeWornIn(sname);

    protected bool IsWornIn(WFSocket socket) => CheckSocket(socket.socketTag.name);

    protected bool IsWorn => DraggableObject.CurrentSocketParent is { } socket && IsWornIn(socket);

    static ClothType TypeWornIn(string socket) => socket switch
    {
        @"Default\CharOutfit" => ClothType.CLOTH,
        @"Default\CharHat" => ClothType.HAT,
        @"Default\CharWig" => ClothType.WIG,
        @"Default\CharNeck" => ClothType.NECK,
        @"Default\CharMask" => ClothType.MASK,
        @"Default\CharGlasses" => ClothType.GLASSES,
        @"Default\CharAccessory" => ClothType.ACCESORY,
        @"Default\CharGloveLeft" or @"Default\CharGloveRight" => ClothType.GLOVE,
        _ => ClothType.NONE,
    };

    /// <summary>What carries others on it goes nowhere.</summary>
    public virtual bool ShouldIgnoreSocket(WFSocket socket) => Stackable is { stack.Count: > 0 };

    /// <summary>What a bag holds keeps its own look.</summary>
    SceneObject OwnPictures => DraggableObject.Sprites?.Object ?? Object;

    public void SetFullOpaque() => preview.BrightenNow(OwnPictures);

    protected void StartFadeIn() => preview.Brighten(OwnPictures);

    protected void StartFadeOut() => preview.Dim(OwnPictures);

    protected void Show(BaseClothState look, bool refit = true)
    {
        looks?.Show(look);
        // Some places show it smaller, and it falls out of them at its own size.
        if (refit) DraggableObject.MeasureAtRest(static physics => physics.Refit());
    }

    /// <summary>Over a place where it can be worn: a preview there instead of what is worn already, and the thing itself is faint.</summary>
    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket) && !overrideSocketTagCheck) return;
        StartFadeOut();
        GeneratePreview(socket);
    }

    protected virtual void GeneratePreview(WFSocket socket) => ShowPreview(preview, socket);

    protected void ShowPreview(GhostCopy ghost, WFSocket socket)
    {
        socket.RemoveNulls();
        if (socket.FirstChild is { } worn) ghost.Hide(worn.Object);
        if (HidesUnderHat && Wearer.Of(socket).Slots?.hat is { Count: > 0 } || (form.Live() ?? DraggableObject.Sprites?.Object) is not { } pictures) return;
        var group = ghost.Show(DraggableObject, pictures, socket.Object, DraggableObject.ContainsSocketTag(socket.socketTag)).Add<SortGroup>();
        (group.SortingLayer, group.SortingOrder) = (socket.SortingGroup.SortingLayer, socket.Count + 1);
        SortItself(socket, group);
    }

    void SortItself(WFSocket place, SortGroup pictures)
    {
        if (OwnOrder is not { } order) return;
        place.SortingGroup.Enabled = false;
        WFUtilities.QuickSort(pictures, order);
    }

    void LeaveOrder(WFSocket place)
    {
        if (OwnOrder != null && IsWornIn(place)) place.SortingGroup.Enabled = place.FirstChild?.Object.All<WFEClothItem>().Exists(worn => worn.OwnOrder != null && worn.IsWornIn(place)) != true;
    }

    /// <summary>Shows, or ends, the preview of a thing that is one form of another.</summary>
    public virtual void ActAsPreview(WFSocket socket, bool active)
    {
        if (active)
        {
            GeneratePreview(socket);
            return;
        }
        preview.End();
        LeaveOrder(socket);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        preview.End();
        LeaveOrder(socket);
        StartFadeIn();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (Stackable is { } pile) pile.canStack = false;
        wearer = default;
        if (!IsWornIn(socket)) return;
        PutOn();
        Physics.Refit(width: false, support: false);
        SortItself(socket, DraggableObject.SortingGroup);
        wearer = Wearer.Of(socket);
        // The wearer is left to the finger.
        Physics.SetTouchable(false);
        socket.OnRemovedObject += RemovedFromSocket;
    }

    /// <summary>Between the curls of a wig, or under a helmet, the wearer is taken.</summary>
    protected bool IsFace(Vector2 place)
    {
        var bounds = Physics.DraggableCollider!.Bounds;
        return place.Y < bounds.Centre.Y && MathF.Abs(place.X - bounds.Centre.X) < bounds.Size.X / 4;
    }

    protected void PutOn()
    {
        StopAll();
        preview.End();
        SetFullOpaque();
        LocalPositionZ = 0;
        // The places of a body are as large as the body.
        Scale = new(MathF.Sign(Scale.X), MathF.Sign(Scale.Y));
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (Stackable is { } pile) pile.canStack = true;
        LeaveOrder(socket);
    }

    protected virtual void RemovedFromSocket(object sender, WFDraggableObject draggable)
    {
        if (draggable != DraggableObject || sender is not WFSocket socket) return;
        socket.OnRemovedObject -= RemovedFromSocket;
        Physics.Refit(growth: LooseGrowth);
        Physics.SetTouchable(true);
        draggable.dropSoundVolume = 1;
        if (CurrentCharacter is { } person && !draggable.IsMoving) FallBeside(person.DraggableObject);
        wearer = default;
    }

    /// <summary>Lets it fall past shelves and tables, down to where the wearer stands, or before the seat.</summary>
    void FallBeside(WFDraggableObject person)
    {
        if (person.Physics is not { DraggableCollider: { } touched, SupportCollider: { } support }) return;
        // It comes to lie on the floor, not on the wearer's feet.
        Physics.Ignore(support, true);
        var (upper, lower) = (touched.Bounds, support.Bounds);
        var feet = MathF.Min(upper.Bottom, lower.Bottom);
        DraggableObject.IgnoreHeightInterval(MathF.Max(upper.Top, lower.Top), MathF.Min(feet, WFDraggableObject.FootOf(person) ?? feet) - 0.01f, person);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        wearer = default;
        // A hand that gets it from the finger holds it as it does the next day.
        DraggableObject.MeasureAtRest(physics => physics.Refit(support: false, growth: LooseGrowth));
    }

    protected override void OnPointerUp(object sender, Vector2 position) => preview.End();
}
