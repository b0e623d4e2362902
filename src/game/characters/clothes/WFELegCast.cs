namespace Wrenfold.Extensions;

/// <summary>
/// A plaster cast. Dropped on somebody's feet, it is fastened to the nearer leg and stays there instead of the shoe, until it
/// is taken off or another one takes its place.
/// </summary>
public sealed class WFELegCast : WFInteractive
{
    /// <summary>How far it turns on a leg, in degrees.</summary>
    public float leftRotationStanding, rightRotationStanding, leftRotationSitting, rightRotationSitting;

    readonly GhostCopy preview;
    readonly Hold covered = new();
    SpriteDisplay? spriteRenderer;
    WFECharacterController? character;

    /// <summary>The place of the shoes over which it is held, or beside which it is fastened.</summary>
    WFSocket? theSocket;

    public WFELegCast() => preview = new(this, dims: 2);

    /// <summary>The person's own left, which is on the viewer's right.</summary>
    public bool IsOnLeft { get; private set; }

    public bool IsWorn => character.Live() != null;

    WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    static bool IsForShoes(WFSocket socket) => socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharShoes);

    /// <summary>Legs of wood do not break.</summary>
    static bool IsForShoesOfDummy(WFSocket socket) => IsForShoes(socket) && Wearer.Of(socket).Mannequin.Live() != null;

    public bool IsWornBy(WFECharacterController wearer) => character.Live() == wearer;

    /// <summary>All that somebody wears.</summary>
    public static IEnumerable<WFELegCast> GetExistingCasts(WFECharacterController wearer) => wearer.Object.AllBelow<WFELegCast>().Where(cast => cast.IsWornBy(wearer));

    public SpriteDisplay? GetRenderer() => spriteRenderer.Live() ?? (spriteRenderer = Object.FirstBelow<SpriteDisplay>());

    /// <summary>For a cast that is one form of another thing and shows a picture of that form alone.</summary>
    public void SetRenderer(SpriteDisplay? renderer) => spriteRenderer = renderer;

    protected override void Created()
    {
        base.Created();
        // Fastened beside their place, it leaves worn shoes where they are.
        Draggable.PassesThrough = IsForShoes;
        Draggable.socketIgnoreInterogations += IsForShoesOfDummy;
        AtEnd(() => Draggable.socketIgnoreInterogations -= IsForShoesOfDummy);
        Things.Hear(this, Draggable, gone: TakeOff);
    }

    protected override void Started()
    {
        // One form of another thing begins only when it is put on, and is fastened by then.
        if (!IsWorn && Object.FirstAbove<WFECharacterController>() is { socketData.shoes: { } feet } wearer && Object.Parent == feet.Object.Parent)
        {
            WFCDebugLogDisplayer.OwnPrinter("has char", this);
            ChooseLeg(feet);
            Fasten(wearer);
        }
        SaveCare.Of(this).Refresh(_ => WFCDebugLogDisplayer.OwnPrinter(IsWorn ? "load ok" : "not in shoe", this));
    }

    protected override void Removed()
    {
        base.Removed();
        preview.End();
        TakeOff(this);
    }

    void ChooseLeg(WFSocket feet)
    {
        theSocket = feet;
        IsOnLeft = IsLeftOf(feet);
    }

    /// <summary>As the person sees it, also one who lies.</summary>
    bool IsLeftOf(WFSocket feet) => feet.Transform.Parent!.ToLocal(Transform.Position).X > feet.LocalPositionX;

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (!IsForShoes(socket)) return;
        Preview_Set(socket);
        preview.Dim();
    }

    protected override void OnOverSocketDrag(object sender, WFSocket socket) => Preview_Update();

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (!IsForShoes(socket)) return;
        Preview_Reset();
        preview.Brighten();
    }

    /// <summary>Shows on the nearer leg how it would sit there, without the shoe.</summary>
    public void Preview_Set(WFSocket socket)
    {
        Preview_Reset();
        if (Wearer.Of(socket).Character is not { } wearer)
        {
            WFCDebugLogDisplayer.OwnPrinter($"NO CHARACTER FOUND FOR {Name}", this);
            return;
        }
        if (GetRenderer() is not { } picture) return;
        ChooseLeg(socket);
        var ghost = preview.Show(Draggable, picture.Object, socket.Object.Parent!, null);
        WFUtilities.QuickSort(ghost.Add<SortGroup>(), wearer.socketData.LegcastOrder);
        PutOnLeg(ghost.Transform, wearer, socket);
        if (ShoesOf(wearer)?.shoesStates.Of(IsOnLeft) is { } shoe) preview.Hide(shoe.Object);
    }

    /// <summary>Held over the other leg, it would go there.</summary>
    public void Preview_Update()
    {
        if (preview.Copy != null && theSocket.Live() is { } feet && IsLeftOf(feet) != IsOnLeft) Preview_Set(feet);
    }

    public void Preview_Reset() => preview.End();

    /// <summary>Places it, or its preview, beside the place of the shoes.</summary>
    void PutOnLeg(Transform cast, WFECharacterController wearer, WFSocket feet)
    {
        if (WFECharacterDataHolder.Instance?.GetDataOnly(wearer, IsOnLeft ? "leftShoe" : "rightShoe") is not [var place, var angles, var size]) return;
        var (at, scale) = (feet.Transform.LocalPosition, feet.Transform.LocalScale);
        cast.LocalPosition = at + place * scale;
        cast.LocalAngles = angles + new Vector3(0, 0, SetRotationOffset(wearer.charState));
        cast.LocalScale = Vector3.Abs(size * scale) * new Vector3(IsOnLeft ? 1 : -1, 1, 1);
    }

    float SetRotationOffset(CharState posture) => posture switch
    {
        CharState.Standing => IsOnLeft ? leftRotationStanding : rightRotationStanding,
        CharState.Sitting => IsOnLeft ? leftRotationSitting : rightRotationSitting,
        _ => 0,
    };

    /// <summary>The socket is about to draw it to its middle.</summary>
    protected override void OnBeforeSocketReceive(object sender, WFSocket socket)
    {
        if (IsForShoes(socket)) ChooseLeg(socket);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!IsForShoes(socket) || Wearer.Of(socket).Character is not { } wearer) return;
        // From here on it is worn, so that leaving the socket does not count as being taken off.
        character = wearer;
        socket.Remove(Draggable);
        WFUtilities.SetParent(Object, socket.Object.Parent);
        Fasten(wearer);
    }

    void Fasten(WFECharacterController wearer)
    {
        character = wearer;
        foreach (var other in GetExistingCasts(wearer).ToList())
            if (other != this && other.IsOnLeft == IsOnLeft) other.Discard();
        wearer.OnStateChanged += ChangeState;
        Draggable.Physics.Kinematic = true;
        preview.BrightenNow();
        wearer.SortLegcast(this);
        ChangeState(wearer.charState);
        ToggleShoes(wearer);
    }

    void ChangeState(CharState state)
    {
        if (character.Live() is not { } wearer || theSocket.Live() is not { } feet) return;
        Cover(state == CharState.Sleeping);
        PutOnLeg(Transform, wearer, feet);
    }

    /// <summary>Under a blanket nobody sees it, and no finger finds it.</summary>
    void Cover(bool on)
    {
        covered.Release();
        if (on) covered.Take(Draggable);
        if (Draggable.Sprites is { } pictures) pictures.Active = !on;
    }

    /// <summary>The shoe of this leg hides, or shows again.</summary>
    static void ToggleShoes(WFECharacterController wearer) => ShoesOf(wearer)?.ToCharacterState();

    static WFEShoes? ShoesOf(WFECharacterController wearer) => WFECharacterController.CharacterSocketData.Worn<WFEShoes>(wearer.socketData.shoes);

    void TakeOff(object sender)
    {
        if (character.Live() is not { } wearer) return;
        character = null;
        wearer.OnStateChanged -= ChangeState;
        Cover(false);
        ToggleShoes(wearer);
        Scale = Vector2.One;
        LocalRotation = 0;
        // A thing of several forms is itself again.
        if (theSocket.Live() is { } feet) WFDraggableObject.SimulateOnRemovedFromSocket(Draggable, this, feet);
    }

    /// <summary>Another one takes its leg.</summary>
    void Discard()
    {
        WFUtilities.FreeTransform(Object);
        TakeOff(this);
        Draggable.BeginDrop();
        Draggable.Physics.AddForce(new(IsOnLeft ? -300 : 300, 500), ForceMode.Push);
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (IsWorn) Draggable.BelongTo(theSocket);
        TakeOff(sender);
    }
}
