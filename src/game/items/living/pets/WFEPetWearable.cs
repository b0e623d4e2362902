namespace Wrenfold.Extensions;

/// <summary>How something looks on one kind of pet.</summary>
[Record]
public sealed class PetWearableVariants
{
    public WFEPetController.PetBodyType petType;
    public SceneObject? wearableStand, wearableSit;
}

/// <summary>What pets wear. It lies about folded; on a pet it shows what is cut for its kind and posture.</summary>
public sealed class WFEPetWearable : WFInteractive
{
    const string Collar = @"Pets\PetWearCollar", Outfit = @"Pets\PetWearOutfit";

    /// <summary>Most of a worn outfit or collar leaves the finger to its wearer, or nobody could carry a dressed pet.</summary>
    static readonly Vector2 collarGrowth = new(0.6f), standingGrowth = new(0.4f, 0.8f), sittingGrowth = new(0.8f, 0.4f);

    /// <summary>Told whenever a child puts an outfit on a pet.</summary>
    public static Action<WFEPetWearable>? ShouldSendAnalyticsEvent;

    public WFSocketTag type = new();
    public SceneObject? folded;
    public PetWearableVariants[] worn = [];

    readonly GhostCopy preview;

    /// <summary>Whoever wears it, or is held under it.</summary>
    WFEPetController? pet;
    WFEPetMannequin? manequin;

    public WFEPetWearable() => preview = new(this, dims: 2);

    WFDraggableObject Draggable => GetObject<WFDraggableObject>()!;

    bool IsWorn => pet.Live() != null || manequin.Live() != null;

    protected override void Created()
    {
        base.Created();
        SocketFilter.Refuse(this, Draggable, ShouldIgnoreSocket);
    }

    protected override void Started() => UpdateLook(true);

    protected override void Removed()
    {
        base.Removed();
        preview.End();
        Forget();
    }

    protected override void SwitchedOn() => StartFadeIn();

    public void StartFadeIn() => preview.Brighten();

    public void StartFadeOut() => preview.Dim();

    /// <summary>Pets for whom nothing is cut cannot wear it.</summary>
    public bool ShouldIgnoreSocket(WFSocket socket) =>
        socket.Object.FirstAbove<WFEPetController>() is { } one && !Array.Exists(worn, variant => variant.petType == one.bodyType);

    public bool CheckBodyType(WFEPetController.PetBodyType bodyType) => pet.Live()?.bodyType == bodyType;

    public bool CheckState(CharState state) => pet.Live()?.charState is { } posture && (posture == CharState.Sleeping ? CharState.Standing : posture) == state;

    public bool CheckBodyTypeAndState(WFEPetController.PetBodyType bodyType, CharState state)
    {
        if (pet.Live() != null && (!CheckBodyType(bodyType) || !CheckState(state))) return false;
        return manequin.Live() is { } dummy ? dummy.bodyType == bodyType && dummy.outfitState.ToString() == state.ToString() : pet.Live() != null;
    }

    /// <summary>The picture for whoever wears it. Several kinds may share one; sleepers wear that of who stands.</summary>
    SceneObject? Fitting()
    {
        foreach (var variant in worn)
        {
            if (CheckBodyTypeAndState(variant.petType, CharState.Standing)) return variant.wearableStand.Live();
            if (CheckBodyTypeAndState(variant.petType, CharState.Sitting)) return variant.wearableSit.Live();
        }
        return null;
    }

    /// <param name="doPhysics">Fingers find it as it looks now.</param>
    public void UpdateLook(bool doPhysics)
    {
        var fitting = Fitting();
        Show(IsWorn ? fitting : folded.Live());
        if (!doPhysics) return;
        if (fitting != null && Draggable.Physics.DraggableCollider is { } touched) touched.Enabled = fitting.FirstBelow<SpriteDisplay>(inactiveToo: true) != null;
        var place = pet.Live() != null ? Draggable.CurrentSocketTag?.socketTag.name : null;
        var sits = CheckState(CharState.Sitting);
        Draggable.Physics.Refit(growth: place switch { Outfit => sits ? sittingGrowth : standingGrowth, Collar => collarGrowth, _ => null });
        // A pet is lifted by its belly. Its outfit comes off from behind, and where it sits facing us, by the hem.
        if (place == Outfit && Draggable.Physics.DraggableCollider is BoxCollider box) box.Offset -= 0.75f * box.Size * (sits ? Vector2.UnitY : Vector2.UnitX);
    }

    public void UpdateLookToFolded()
    {
        Show(folded.Live());
        StartFadeIn();
    }

    void Show(SceneObject? picture)
    {
        foreach (var variant in worn)
        {
            if (variant.wearableStand.Live() is { } standing) standing.Active = standing == picture;
            if (variant.wearableSit.Live() is { } sitting) sitting.Active = sitting == picture;
        }
        if (folded.Live() is { } parcel) parcel.Active = parcel == picture;
    }

    void Find(WFSocket socket)
    {
        Forget();
        pet = socket.Object.FirstAbove<WFEPetController>();
        manequin = socket.Object.FirstAbove<WFEPetMannequin>();
    }

    void Forget()
    {
        if (pet.Live() is { } wearer) wearer.OnStateChanged -= OnStateChanged;
        pet = null;
        manequin = null;
    }

    public void OnStateChanged(CharState state) => UpdateLook(true);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        UpdateLookToFolded();
        Draggable.Physics.Refit();
        Draggable.PointerOffset = Vector2.Zero;
    }

    /// <summary>Shows how it would look there, in place of what is worn already.</summary>
    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        Find(socket);
        if (!IsWorn) return;
        preview.End();
        if (Fitting() is { } picture)
        {
            preview.Hide(socket.Object);
            preview.Show(Draggable, picture, socket.Object, Draggable.ContainsSocketTag(socket.socketTag)).Active = true;
            if (socket.socketTag.name == Collar) socket.SortingGroup.Enabled = false;
        }
        StartFadeOut();
        pet.Live()?.SortHatAndMask(this, null);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (!IsWorn) return;
        preview.End();
        TakeOff(socket);
        StartFadeIn();
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        Find(socket);
        if (!IsWorn) return;
        // The places of a body are as large as the body.
        Scale = Vector2.One;
        if (pet.Live() is { } wearer) wearer.OnStateChanged += OnStateChanged;
        if (socket.socketTag.name == Collar) SortWithBody(socket, true);
        if (socket.socketTag.name == Outfit && pet.Live() != null && socket.IsPlayingSoundThisReceive) ShouldSendAnalyticsEvent?.Invoke(this);
        preview.BrightenNow();
        UpdateLook(true);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (IsWorn) TakeOff(socket);
    }

    void TakeOff(WFSocket socket)
    {
        if (socket.socketTag.name == Collar) SortWithBody(socket, false);
        Forget();
        UpdateLook(true);
    }

    /// <summary>A collar lies between the pictures of its wearer.</summary>
    void SortWithBody(WFSocket socket, bool on)
    {
        socket.SortingGroup.Enabled = !on && socket.DraggablesList.TrueForAll(held => held == Draggable);
        Draggable.SortingGroup.Enabled = !on;
    }
}
