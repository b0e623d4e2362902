namespace Wrenfold;

/// <summary>
/// A person. The other files of this class hold the places of the body and the look.
/// </summary>
public sealed partial class WFECharacterController : WFInteractive
{
    public delegate void State(CharState state);

    public event State? OnStateChanged;

    /// <summary>It came back from the tray, or went there because it left the view.</summary>
    public event Delegate? OnBecameVisible, OnBecameInvisible;

    public CharacterBodyType bodyType;
    public CharacterGender gender;
    public CharacterVisualData visualData = new();
    public CharacterSocketData socketData = new();

    public CharState charState { get; private set; }

    public WFDraggableObject DraggableObject => GetObject<WFDraggableObject>()!;

    protected override void Created()
    {
        base.Created();
        ChangeState(CharState.Standing, true);
    }

    /// <summary>Takes on a posture: body, places and all that is worn follow.</summary>
    public void ChangeState(CharState state, bool force)
    {
        if (state == charState && !force) return;
        charState = state;
        WFECharacterDataHolder.Instance?.GetData(this);
        OnStateChanged?.Invoke(state);
    }

    /// <summary>For the tray, which takes people in and gives them back.</summary>
    internal void TellVisible(bool visible) => (visible ? OnBecameVisible : OnBecameInvisible)?.Invoke(this);

    /// <summary>Brings hair, wig, hat and mask into order. What is not given is what is worn.</summary>
    public void SortHatMaskAndWig(WFEHat? hat, WFEMask? mask, WFEWig? wig)
    {
        hat ??= CharacterSocketData.Worn<WFEHat>(socketData.hat);
        mask ??= CharacterSocketData.Worn<WFEMask>(socketData.mask);
        wig ??= CharacterSocketData.Worn<WFEWig>(socketData.wig);
        socketData.SortHead(hat, mask);
        visualData.SortHead(hat, mask, wig);

        var hatAllows = hat == null || hat.effect.HasFlag(WFEHat.HatEffect.HideNothing);
        var shows = hat != null && wig != null ? wig.actAsHairExtension : hatAllows && mask is not { keepHairAndWig: false };
        if (!shows && hatAllows && mask != null) visualData.SafeHair(true);
        if (socketData.wig.Live() is { } place) place.Active = shows;
    }

    /// <summary>A cast lies before trousers and behind a long skirt.</summary>
    public void SortLegcast(WFELegCast? legcast)
    {
        if ((legcast ?? Object.FirstBelow<WFELegCast>()) is not { } cast || CharacterSocketData.Worn<WFEClothing>(socketData.outfit) is not { } outfit) return;
        WFUtilities.QuickSort(cast.Object.First<SortGroup>(), outfit.forceShoesBack ? 40 : 60);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        var kind = socket.socketTag;
        if (kind.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSitArea))
        {
            ChangeState(CharState.Sitting, true);
            socket.SortCharacters();
        }
        else if (kind.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSleepAreaLeft) || kind.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharSleepAreaRight))
            ChangeState(CharState.Sleeping, true);
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket) => ChangeState(CharState.Standing, false);
}
