namespace Wrenfold;

/// <summary>
/// A plaster cast. Dropped on somebody's feet, it is fastened to the nearer leg and stays there, over the shoe, until it is
/// taken off or another one takes its place.
/// </summary>
public sealed class WFELegCast : WFInteractive
{
    const float Dimmed = 0.4f, FadeInSpeed = 8, FadeOutSpeed = 2;

    /// <summary>How far it turns on a leg, in degrees.</summary>
    public float leftRotationStanding, rightRotationStanding, leftRotationSitting, rightRotationSitting;

    readonly GhostCopy preview = new();
    readonly Fade fade;
    WFECharacterController? character;

    public WFELegCast() => fade = new(this);

    /// <summary>The person's own left, which is on the viewer's right.</summary>
    public bool IsOnLeft { get; private set; }

    WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    static bool IsForShoes(WFSocket socket) => socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharShoes);

    bool IsLeftOf(WFSocket feet) => feet.WorldPositionX < WorldPositionX;

    /// <summary>Whether somebody wears it, and who.</summary>
    public bool IsWornBy(WFECharacterController wearer) => character.Live() == wearer;

    protected override void Started()
    {
        if (Object.FirstAbove<WFSocket>() != null || Object.FirstAbove<WFECharacterController>() is not { } wearer) return;
        if (wearer.socketData.shoes.Live() is not { } feet) return;
        IsOnLeft = IsLeftOf(feet);
        Fasten(wearer);
    }

    protected override void Removed()
    {
        base.Removed();
        preview.End();
        Unfasten();
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (!IsForShoes(socket)) return;
        ActAsPreview(socket, true);
        fade.To(Dimmed, FadeOutSpeed);
    }

    protected override void OnOverSocketDrag(object sender, WFSocket socket)
    {
        if (preview.Copy != null && IsLeftOf(socket) != IsOnLeft) ActAsPreview(socket, true);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (!IsForShoes(socket)) return;
        ActAsPreview(socket, false);
        fade.To(1, FadeInSpeed);
    }

    /// <summary>Shows, or ends, a preview on the nearer leg.</summary>
    public void ActAsPreview(WFSocket socket, bool active)
    {
        preview.End();
        if (!active || Draggable.Sprites is not { } pictures || Wearer.Of(socket).Character is not { } wearer) return;
        IsOnLeft = IsLeftOf(socket);
        var ghost = preview.Show(Draggable, pictures.Object, socket.Object.Parent ?? socket.Object, null);
        WFUtilities.QuickSort(ghost.Add<SortGroup>(), 101);
        PutOnLeg(ghost.Transform, wearer, socket);
    }

    /// <summary>Places it, or its preview, beside the place of the shoes.</summary>
    void PutOnLeg(Transform cast, WFECharacterController wearer, WFSocket feet)
    {
        if (WFECharacterDataHolder.Instance?.GetDataOnly(wearer, IsOnLeft ? "leftShoe" : "rightShoe") is not [var place, var angles, var size]) return;
        var (at, scale) = (feet.Transform.LocalPosition, feet.Transform.LocalScale);
        cast.LocalPosition = at + place * scale;
        cast.LocalAngles = angles + new Vector3(0, 0, Turn(wearer.charState));
        cast.LocalScale = Vector3.Abs(size * scale) * new Vector3(IsOnLeft ? 1 : -1, 1, 1);
    }

    float Turn(CharState posture) => posture switch
    {
        CharState.Standing => IsOnLeft ? leftRotationStanding : rightRotationStanding,
        CharState.Sitting => IsOnLeft ? leftRotationSitting : rightRotationSitting,
        _ => 0,
    };

    /// <summary>The socket is about to draw it to its middle.</summary>
    protected override void OnBeforeSocketReceive(object sender, WFSocket socket) => IsOnLeft = IsLeftOf(socket);

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!IsForShoes(socket) || Wearer.Of(socket).Character is not { } wearer) return;
        // The place of the shoes stays free for shoes.
        socket.Remove(Draggable);
        WFUtilities.SetParent(Object, socket.Object.Parent);
        Fasten(wearer);
    }

    void Fasten(WFECharacterController wearer)
    {
        foreach (var other in wearer.Object.AllBelow<WFELegCast>())
            if (other != this && other.IsWornBy(wearer) && other.IsOnLeft == IsOnLeft) other.FallOff();

        character = wearer;
        wearer.OnStateChanged += ChangeState;
        Draggable.Physics.Kinematic = true;
        fade.Stop();
        Fade.Set(Object, 1);
        Draggable.UpdateSorting(101, SpriteLayer.S_INTERACTIVE);
        wearer.SortLegcast(this);
        ChangeState(wearer.charState);
        RefreshShoes(wearer);
    }

    void ChangeState(CharState state)
    {
        if (character.Live() is not { socketData.shoes: { } feet } wearer) return;
        // Under a blanket nobody sees it.
        if (Draggable.Sprites is { } pictures) pictures.Active = state != CharState.Sleeping;
        PutOnLeg(Transform, wearer, feet);
    }

    /// <summary>The shoe under it shows, or hides.</summary>
    static void RefreshShoes(WFECharacterController wearer) =>
        wearer.socketData.shoes.Live()?.FirstChild.Live()?.Object.First<WFEShoes>()?.ToCharacterState();

    void Unfasten()
    {
        if (character.Live() is not { } wearer) return;
        character = null;
        wearer.OnStateChanged -= ChangeState;
        if (Draggable.Sprites is { } pictures) pictures.Active = true;
        RefreshShoes(wearer);
    }

    void FallOff()
    {
        Unfasten();
        Lie();
        WFUtilities.FreeTransform(Object);
        Draggable.BeginDrop();
        Draggable.Physics.AddForce(new(IsOnLeft ? -300 : 300, 500), ForceMode.Push);
    }

    void Lie()
    {
        Scale = Vector2.One;
        LocalRotation = 0;
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Unfasten();
        Lie();
    }
}
