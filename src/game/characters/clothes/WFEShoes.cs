namespace Wrenfold.Extensions;

/// <summary>A pair of shoes: side by side while it lies or is carried, one on each foot while it is worn.</summary>
public class WFEShoes : WFInteractive
{
    /// <summary>The two pictures. Both show a left shoe; worn on the right foot, it is mirrored.</summary>
    [Record]
    public sealed class ShoesStates
    {
        public SpriteDisplay? LeftRenderer, RightRenderer;

        static Color Shade => new(0.86f, 0.8f, 0.86f);

        /// <summary>In the hand: both seen from the same side, close together. The farther one is in the shade, or they would look like one.</summary>
        public void DragSetup()
        {
            Lay(LeftRenderer, new(0.33f, 0, -0.01f), 10, Color.White);
            Lay(RightRenderer, new(0.1f, 0, 0), 4, Shade);
        }

        public void NormalSetup()
        {
            if (LeftRenderer.Live() is { } left) (left.Enabled, left.MirrorX) = (true, false);
            if (RightRenderer.Live() is not { } right) return;
            (right.Enabled, right.MirrorX) = (true, true);
            Light(right, Color.White);
        }

        public SpriteDisplay? Of(bool left) => (left ? LeftRenderer : RightRenderer).Live();

        static void Light(SpriteDisplay shoe, Color light) => shoe.Color = light with { A = shoe.Color.A };

        static void Lay(SpriteDisplay? display, Vector3 place, float turn, Color light)
        {
            if (display.Live() is not { } shoe) return;
            (shoe.Enabled, shoe.MirrorX) = (true, false);
            Light(shoe, light);
            shoe.Transform.LocalPosition = place;
            shoe.Transform.LocalScale = Vector3.One;
            shoe.Transform.LocalAngles = new(0, 0, turn);
        }
    }

    public event Delegate? OnEquip;
    public event Delegate? OnUnequip;

    public ShoesStates shoesStates = new();

    /// <summary>The worn shoes are drawn behind the outfit.</summary>
    public bool behindClothing;

    readonly GhostCopy preview;
    Wearer wearer;

    public WFEShoes() => preview = new(this, dims: 2);

    public WFECharacterController? Character => wearer.Character.Live();
    public WFECharacterMannequin? Mannequin => wearer.Mannequin.Live();

    protected WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    static bool IsForShoes(WFSocket socket) => socket.socketTag.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharShoes);

    protected override void Created()
    {
        base.Created();
        LieDown();
    }

    protected override void Removed()
    {
        base.Removed();
        preview.End();
        if (Character is { } character) character.OnStateChanged -= HandleOnStateChangedCharacter;
    }

    /// <summary>Put away while it still fades, it would stay faint.</summary>
    protected override void SwitchedOn() => preview.BrightenNow();

    void LieDown()
    {
        shoesStates.DragSetup();
        UpdateColliders();
    }

    /// <summary>Shoes are small, so they are a little larger to the touch.</summary>
    public void UpdateColliders() => Draggable.Physics.Refit(growth: new(1.2f));

    /// <summary>Puts each shoe onto its foot, as the wearer stands, sits or lies. A leg in plaster shows none.</summary>
    public void ToCharacterState()
    {
        WFECharacterDataHolder.Instance?.GetData(this);
        if (Character is { } person)
            foreach (var cast in WFELegCast.GetExistingCasts(person))
                if (shoesStates.Of(cast.IsOnLeft) is { } covered) covered.Enabled = false;
        UpdateColliders();
    }

    protected override void OnPointerDown(object sender, Vector2 position) => LieDown();

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        UpdateColliders();
        preview.End();
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (!IsForShoes(socket)) return;
        ActAsPreview(socket, true);
        if (socket.FirstChild is { } worn) preview.Hide(worn.Object);
        preview.Dim();
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (!IsForShoes(socket)) return;
        ActAsPreview(socket, false);
        preview.Brighten();
    }

    /// <summary>Shows, or ends, a pair on the feet that belong to a socket.</summary>
    public void ActAsPreview(WFSocket socket, bool active)
    {
        preview.End();
        // What is not always a pair of shoes has other pictures too.
        if (!active || shoesStates.Of(left: true)?.Object.Parent is not { } pictures) return;
        wearer = Wearer.Of(socket);
        ToCharacterState();
        var ghost = preview.Show(Draggable, pictures, socket.Object, null);
        WFUtilities.QuickSort(ghost.Add<SortGroup>(), wearer.Slots?.OrderOf(this) ?? 0);
        wearer = default;
        LieDown();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!IsForShoes(socket)) return;
        wearer = Wearer.Of(socket);
        if (!wearer.Exists) return;
        preview.BrightenNow();
        LocalPositionZ = 0;
        Scale = Vector2.One;
        socket.OnRemovedObject += HandleOnRemovedObject;
        if (Character is { } character) character.OnStateChanged += HandleOnStateChangedCharacter;
        ToCharacterState();
        // Worn by a person they leave their wearer to the finger; from a dummy they can be taken.
        if (Draggable.Physics.DraggableCollider is { } touched) touched.Enabled = Mannequin != null;
        if (Draggable.Physics.SupportCollider is { } support) support.Enabled = false;
        wearer.SortShoesAndGloves();
        OnEquip?.Invoke(this);
    }

    void HandleOnStateChangedCharacter(CharState state) => ToCharacterState();

    void HandleOnRemovedObject(object sender, WFDraggableObject draggable)
    {
        if (draggable != Draggable || sender is not WFSocket socket) return;
        socket.OnRemovedObject -= HandleOnRemovedObject;
        if (Character is { } character) character.OnStateChanged -= HandleOnStateChangedCharacter;
        var physics = draggable.Physics;
        physics.SetTouchable(true);
        Scale = Vector2.One;

        // They stay on the floor while their shape changes.
        var bottom = physics.SupportBottom;
        LieDown();
        WorldPositionY += bottom - physics.SupportBottom;
        if (!draggable.IsMoving) StandOn(physics.PlacementHit(0, triggersToo: false));
        OnUnequip?.Invoke(this);
        wearer = default;
    }

    void StandOn(WFPlacementCollider? surface)
    {
        if (surface == null || surface == Draggable.CurrentPlacementParent) return;
        Draggable.CurrentPlacementParent?.UpdateOrdering();
        WFUtilities.SetParent(Object, surface.Object);
        Draggable.CurrentPlacementParent = surface;
        surface.UpdateOrdering();
    }
}
