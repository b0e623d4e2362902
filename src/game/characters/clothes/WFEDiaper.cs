namespace Wrenfold.Extensions;

/// <summary>Put on a baby, a diaper is used and fades away. It comes back fresh.</summary>
public sealed class WFEDiaper : WFInteractive
{
    public WFTagsDefinitions.DefaultSocketTags mySocketTag = WFTagsDefinitions.DefaultSocketTags.CharOutfit;
    public SpriteDisplay? mySpriteRenderer;
    public Sprite? usedSprite;
    public bool disableScriptAfterUse = true;

    WFSocket? currentSocket;
    WFDraggableObject? draggable;
    LookTable<bool>? looks;

    protected override void Started()
    {
        var display = mySpriteRenderer.Live() ?? Object.FirstBelow<SpriteDisplay>();
        if (usedSprite.Live() == null || display == null)
        {
            WFCDebugLogDisplayer.OwnPrinter(Name + (usedSprite.Live() == null ? " WFEDiaper missing sprite" : " WFEDiaper missing SpriteRenderer"), this);
            Enabled = false;
            return;
        }
        looks = new(display) { [true] = usedSprite };
        draggable = GetObject<WFDraggableObject>()!;
        Things.Hear(this, draggable, gone: _ => BecomeFresh());
        SaveCare.Of(this).Settle(BecomeFresh);
    }

    void Show(bool used)
    {
        looks!.Show(used);
        draggable!.Physics.Refit();
    }

    /// <summary>Nobody finds a used one the next day.</summary>
    void BecomeFresh()
    {
        Show(used: false);
        if (disableScriptAfterUse) Enabled = true;
    }

    protected override void OnOverSocketEnter(object sender, WFSocket socket) => currentSocket = socket;

    /// <summary>Let go there, it leaves the place as well, and is used.</summary>
    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        if (draggable!.IsMoving) currentSocket = null;
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        // A baby also takes it in its hand when it is let go at the feet.
        if (looks == null || (draggable!.CurrentSocketParent ?? currentSocket.Live()) is not { } socket || !IsForDiapers(socket.socketTag)) return;
        if (Wearer.Of(socket).Character is not { bodyType: CharacterBodyType.Baby } baby) return;
        currentSocket = null;
        Show(used: true);
        Object.First<WFEFadeObject>()?.StartFade();
        if (disableScriptAfterUse) Enabled = false;
        if (draggable.CurrentSocketParent == socket) socket.DiscardAll();
        // Just before the feet, where it can be seen. Of one that lies, the face is where the feet of others are.
        var feet = baby.charState == CharState.Sleeping && baby.socketData.shoes.Live() is { } shoes ? shoes.WorldPosition : baby.WorldPosition;
        WorldPosition = feet - new Vector2(0, 0.15f);
    }

    bool IsForDiapers(WFTagsDefinitions.SensitiveType kind) =>
        kind.IsEqual(mySocketTag) || kind.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharLeftHand) || kind.IsEqual(WFTagsDefinitions.DefaultSocketTags.CharRightHand);
}
