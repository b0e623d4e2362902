namespace Wrenfold.Extensions;

/// <summary>One look in the hand, one on the ground, and one in certain places: a bottle stands in its crate and lies on the floor.</summary>
public sealed class WFESpriteManager : WFInteractive
{
    public bool setDragStateOnDestroy;
    public Sprite? onDrag;
    public float onDragRotation;
    public bool setGroundStateOnDestroy;
    public Sprite? onGround;
    public float onGroundRotation;
    public Sprite? inSocket;
    public float inSocketRotation;

    /// <summary>The sockets, and the regions to hover over, that show the look of a socket.</summary>
    public List<WFTagsDefinitions.SensitiveType> sockets = [];

    /// <summary>In these it lies in no pile.</summary>
    public bool noStackInGivenSockets;

    WFDraggableObject Thing => GetObject<WFDraggableObject>()!;

    protected override void Started()
    {
        Things.Hear(this, Thing, gone: ShowUnused);
        if (Thing.HaveASocketParent()) OnBeforeSocketReceive(this, Thing.CurrentSocketParent!);
    }

    protected override void Removed()
    {
        if (setDragStateOnDestroy) ShowHeld(false);
        else if (setGroundStateOnDestroy) ShowLying(false);
        base.Removed();
    }

    protected override void OnPointerDown(object sender, Vector2 position) => ShowHeld();

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        if (Thing.CurrentSocketParent is not { } socket || !sockets.Contains(socket.socketTag)) LieDown();
    }

    /// <summary>Let go while it pours it still leans, and is measured as it will lie.</summary>
    void LieDown()
    {
        var look = Thing.Sprites!;
        var turn = look.LocalRotation;
        look.LocalRotation = Thing.defaultRotation;
        ShowLying();
        look.LocalRotation = turn;
    }

    protected override void OnBeforeSocketReceive(object sender, WFSocket socket)
    {
        if (sockets.Contains(socket.socketTag)) ShowPutAway();
        else ShowLying();
    }

    protected override void OnOverHoverUp(object sender, WFHovering hover)
    {
        if (sockets.Contains(hover.hoverTag)) ShowPutAway();
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        ShowLying();
        AllowStacking(true);
    }

    /// <summary>The next one who gets it out of the pool sees it as if it was new.</summary>
    void ShowUnused(object sender)
    {
        if (onGround.Live() != null) ShowLying();
        else if (onDrag.Live() != null) ShowHeld();
        else SetMainSprite(inSocket, inSocketRotation, true);
    }

    void ShowHeld(bool refit = true) => SetMainSprite(onDrag, onDragRotation, refit);

    void ShowLying(bool refit = true) => SetMainSprite(onGround, onGroundRotation, refit);

    void ShowPutAway()
    {
        SetMainSprite(inSocket, inSocketRotation, true);
        AllowStacking(false);
    }

    void AllowStacking(bool allowed)
    {
        if (noStackInGivenSockets && Fill<WFEStackable>(out var stackable)) stackable.canStack = allowed;
    }

    public void SetMainSprite(Sprite? newSprite, float newRotation, bool updateColliders)
    {
        if (Thing.Sprites?.MainSprite is not { } display || Fill<WFEStackable>(out var pile) && pile.stack.Count > 0) return;
        if (newSprite.Live() is { } picture && picture != display.Sprite)
        {
            display.Transform.LocalAngles = new(0, 0, newRotation);
            if (Thing is { CurrentSocketTag: { } tag } && Thing.HaveASocketParent()) Thing.LocalPosition += tag.offset;
            display.Sprite = picture;
        }
        if (updateColliders) Thing.Physics.Refit();
    }
}
