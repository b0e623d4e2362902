namespace Wrenfold.Custom.Hotel;

/// <summary>A blanket: folded in a hand and on the floor, spread out on a bed.</summary>
public sealed class WFCBlanket : WFInteractive
{
    /// <summary>Folded, and spread out.</summary>
    public Sprite? sprite0, sprite1;

    /// <summary>What hangs down in front of the bed.</summary>
    public SpriteDisplay? inBedSprite;

    /// <summary>Where it is spread out.</summary>
    public WFTagsDefinitions.SensitiveType socketType = new();

    protected override void Started()
    {
        if (Object.Parent?.FirstAbove<WFSocket>() is { } socket && socket.socketTag == socketType) SetState(1);
    }

    protected override void OnPointerDown(object sender, Vector2 position) => Show(sprite0, hangs: false);

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (socket.socketTag == socketType) SetState(1);
    }

    /// <param name="state">0 without what hangs down.</param>
    public void SetState(int state) => Show(sprite1, state != 0);

    void Show(Sprite? look, bool hangs)
    {
        if (inBedSprite.Live() is { } front) front.Object.Active = hangs;
        if (GetObject<WFDraggableObject>() is not { } thing) return;
        if (thing.Sprites?.MainSprite is { } picture && look.Live() != null) picture.Sprite = look;
        thing.Physics.UpdateDragCollider(true, true);
    }
}
