namespace Wrenfold.Extensions;

/// <summary>
/// An outfit. It lies about and is carried folded; on a body it shows the picture of the wearer's size and posture.
/// </summary>
public sealed class WFEClothing : WFEClothItem
{
    /// <summary>The numbers stand in saves and content.</summary>
    public enum ClothStateType { Standing = 0, Sitting = 1, Folded = 4 }

    public delegate void StateChange(ClothStateType state);

    /// <summary>The pictures of one size by posture. A sleeper without one of its own shows the folded picture.</summary>
    [Record]
    public sealed class StateObjects
    {
        public SceneObject? standing, sitting, sleeping;

        public StateObjects() { }

        public StateObjects(SceneObject? standing, SceneObject? sitting) => (this.standing, this.sitting) = (standing, sitting);

        public void ToStand() => Enable(standing);
        public void ToSit() => Enable(sitting);
        public void ToSleep() => Enable(sleeping);

        public void HideAll()
        {
            standing.Live()?.Active = false;
            sitting.Live()?.Active = false;
            sleeping.Live()?.Active = false;
        }

        /// <summary>Without a picture for a posture everything stays as it is.</summary>
        void Enable(SceneObject? shown)
        {
            if (shown.Live() is not { } picture) return;
            HideAll();
            picture.Active = true;
        }
    }

    /// <summary>How much larger a folded outfit is to the touch than to the eye.</summary>
    static readonly Vector2 foldedGrowth = new(1.1f, 2);

    const int Order = 50;

    /// <summary>Told whenever somebody puts an outfit on.</summary>
    public static Action<WFEClothing>? ShouldSendAnalyticsEvent;

    public event StateChange? onChangedState;
    public event Delegate? onSit;
    public event Delegate? onStand;
    public event Delegate? onFolded;

    /// <summary>It fits babies, and nobody else.</summary>
    public bool babySize;

    /// <summary>Teenagers wear the adults' pictures.</summary>
    public StateObjects adultSet = new(), childSet = new(), babySet = new();
    public SceneObject? folded;

    /// <summary>Worn gloves, or shoes, are drawn behind this outfit.</summary>
    public bool forceGlovesBack, forceShoesBack;

    readonly OneRun scaling;
    StateObjects? currentStateObjects;

    public WFEClothing() => scaling = new(this);

    public ClothStateType ClothState { get; private set; }

    public StateObjects CurrentStateObjects => currentStateObjects ?? adultSet;

    protected override ClothType OwnType => ClothType.CLOTH;

    protected override void Created()
    {
        base.Created();
        if (babySet.sitting.Live() == null) babySet.sitting = babySet.standing;
        Fold();
        if (DraggableObject.Sprites is not { } pictures) return;
        foreach (var display in pictures.Object.AllBelow<SpriteDisplay>(inactiveToo: true))
            if (display.SortingOrder >= 0) display.SortingOrder = Order;
    }

    protected override void Removed()
    {
        base.Removed();
        LeaveWearer();
    }

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        if (wearer.Exists) SetScale(GetScale(wearer));
    }

    StateObjects SetFor(CharacterBodyType body) => body switch
    {
        CharacterBodyType.Child => childSet,
        CharacterBodyType.Baby => babySet,
        _ => adultSet,
    };

    void ChooseSet(CharacterBodyType body)
    {
        var chosen = SetFor(body);
        if (chosen == currentStateObjects) return;
        currentStateObjects?.HideAll();
        currentStateObjects = chosen;
    }

    public void ChangeState(ClothStateType newState, bool forceUpdate)
    {
        if (newState == ClothState && !forceUpdate) return;
        ClothState = newState;
        if (Stackable is { } pile) pile.canStack = newState == ClothStateType.Folded;
        if (newState == ClothStateType.Folded)
        {
            ChangeToFolded();
            onFolded?.Invoke(this);
            Physics.Refit(support: false);
        }
        else
        {
            folded.Live()?.Active = false;
            if (newState == ClothStateType.Sitting) CurrentStateObjects.ToSit();
            else CurrentStateObjects.ToStand();
            (newState == ClothStateType.Sitting ? onSit : onStand)?.Invoke(this);
            SetScale(GetScale(wearer));
        }
        onChangedState?.Invoke(newState);
    }

    public void ChangeToFolded()
    {
        scaling.Stop();
        if (DraggableObject.Sprites is { } pictures) pictures.Scale = Vector2.One;
        HideAll();
        folded.Live()?.Active = true;
    }

    public void HideAll()
    {
        adultSet.HideAll();
        childSet.HideAll();
        babySet.HideAll();
        folded.Live()?.Active = false;
    }

    void Fold()
    {
        ChangeState(ClothStateType.Folded, true);
        Physics.Refit(growth: foldedGrowth);
    }

    /// <summary>Shows what is cut for the wearer and their posture.</summary>
    void Dress()
    {
        ChooseSet(wearer.BodyType);
        ChangeState(StateFor(wearer.Posture), true);
        if (wearer.Posture != CharState.Sleeping || CurrentStateObjects.sleeping.Live() == null) return;
        folded.Live()?.Active = false;
        CurrentStateObjects.ToSleep();
    }

    static ClothStateType StateFor(CharState posture) => posture switch
    {
        CharState.Standing => ClothStateType.Standing,
        CharState.Sitting => ClothStateType.Sitting,
        _ => ClothStateType.Folded,
    };

    void CharacterStateChanged(CharState state) => Dress();

    void LeaveWearer()
    {
        if (CurrentCharacter is { } character) character.OnStateChanged -= CharacterStateChanged;
    }

    /// <summary>How large the pictures of its size are drawn on this wearer.</summary>
    static Vector2 GetScale(Wearer body)
    {
        if (body.Exists && WFECharacterDataHolder.Instance is { } data)
            foreach (var row in data.statesSprites)
                if (row.charType == body.BodyType && row.charGender == body.Gender) return new(row.scale);
        return Vector2.One;
    }

    void SetScale(Vector2 scale)
    {
        if (IsOn) scaling.Start(UpdateScale(scale));
    }

    /// <summary>Longer than the little animation of letting go, which scales the pictures too.</summary>
    Steps UpdateScale(Vector2 scale)
    {
        for (var frame = 0; frame < 15; frame++)
        {
            Scale = Vector2.One;
            if (DraggableObject.Sprites is { } pictures) pictures.Scale = scale;
            yield return Wait.Frame;
        }
    }

    public bool GetSizeFit(Wearer body) => body.Exists && babySize == (body.BodyType == CharacterBodyType.Baby);

    /// <summary>Nobody can put on what is too small or too large.</summary>
    public override bool ShouldIgnoreSocket(WFSocket socket)
    {
        if (base.ShouldIgnoreSocket(socket)) return true;
        if (Wearer.Of(socket) is not { Exists: true } body) return false;
        return IsWornIn(socket) ? !GetSizeFit(body) : GetSizeFit(body) && IsHeldBefore(body);
    }

    /// <summary>Held before a body, it is to be put on, however close the bag is that hangs from a hand.</summary>
    bool IsHeldBefore(Wearer body) => body.Slots?.outfit.Live()?.Collider is { Works: true } trunk && trunk.Bounds.Contains(DraggableObject.WorldPosition);

    /// <summary>The picture that a wearer of this place would show.</summary>
    protected override void GeneratePreview(WFSocket socket)
    {
        var body = Wearer.Of(socket);
        var set = SetFor(body.BodyType);
        var shown = body.Posture switch
        {
            CharState.Standing => set.standing,
            CharState.Sitting => set.sitting,
            CharState.Sleeping => set.sleeping.Live() ?? folded,
            _ => folded,
        };
        if (shown.Live() is not { } picture) return;
        if (socket.FirstChild is { } worn) preview.Hide(worn.Object);
        var place = socket.GetHoverData(DraggableObject)?.activeTarget.Live()?.Object ?? socket.Object;
        preview.Show(DraggableObject, picture, place, DraggableObject.ContainsSocketTag(socket.socketTag), GetScale(body));
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Fold();
        // It hangs from the finger by its lower edge.
        var lowest = WFUtilities.CalculateBoundsFromRenderers(DraggableObject.Object).yMin;
        DraggableObject.PointerOffset = DraggableObject.PointerOffset with { Y = MathF.Abs(WorldPositionY - lowest) };
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        if (!IsWorn) ChangeState(ClothStateType.Folded, false);
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        base.OnOverSocketEnter(sender, socket);
        Wearer.Of(socket).SortShoesAndGloves(outfit: this);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (preview.Copy == null) return;
        base.OnOverSocketExit(sender, socket);
        Wearer.Of(socket).SortShoesAndGloves();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        LeaveWearer();
        wearer = default;
        if (!IsWornIn(socket)) return;
        PutOn();
        wearer = Wearer.Of(socket);
        Dress();
        if (CurrentCharacter is { } character)
        {
            character.OnStateChanged += CharacterStateChanged;
            Physics.SetTouchable(false);
            if (socket.IsPlayingSoundThisReceive) ShouldSendAnalyticsEvent?.Invoke(this);
        }
        else Physics.Refit(support: false);
        // Its pictures lie between those of the body.
        DraggableObject.SortingGroup.Enabled = false;
        wearer.SortShoesAndGloves();
        socket.OnRemovedObject += RemovedFromSocket;
    }

    protected override void RemovedFromSocket(object sender, WFDraggableObject draggable)
    {
        if (draggable != DraggableObject) return;
        LeaveWearer();
        wearer.SortShoesAndGloves();
        DraggableObject.SortingGroup.Enabled = true;
        ChangeState(ClothStateType.Folded, true);
        base.RemovedFromSocket(sender, draggable);
    }
}
