namespace Wrenfold.Extensions;

/// <summary>
/// Shows on a button of the tray whom it brings, as they look now. While the button can be seen, whoever has changed is
/// photographed again, one a frame.
/// </summary>
public sealed class TrayPortrait : Behaviour
{
    const int Size = 144;
    const float Patience = 0.25f;

    /// <summary>Half of what it shows, and how far its middle lies above that of the face; both in heads.</summary>
    const float Closeness = 0.72f, Rise = 0.03f;

    static readonly List<SpriteDisplay> pictures = [];
    static int lastPhotograph;

    public RawPicture? photograph;

    /// <summary>What lies behind the head.</summary>
    public Color ground = Color.White;

    /// <summary>Marks the group that the open tray shows.</summary>
    public SceneObject? chosen;

    PictureElement? button;
    TrayGroupButton? kind;
    int shownLook;
    float nextCheck;

    protected override void Created()
    {
        button = Object.First<PictureElement>();
        kind = Object.First<TrayGroupButton>();
    }

    protected override void Removed() => photograph.Live()?.Texture?.Remove();

    protected override void Frame()
    {
        if (button.Live() is not { Enabled: true } || Clock.Now < nextCheck || lastPhotograph == Clock.FrameNumber) return;
        nextCheck = Clock.Now + Patience;
        chosen!.Active = BottomMenu.Instance is { IsVisible: true } tray && tray.CurrentMenuGroup == kind!.Group;
        var one = FindOne();
        if (one != null) Portray(one);
        photograph!.Object.Active = one != null && photograph.Texture != null;
    }

    Creature? FindOne()
    {
        foreach (var one in Creature.everybody)
            if (kind!.Brings(one) && one.addToMenu && one.Object.IsShown) return one;
        return null;
    }

    void Portray(Creature one)
    {
        // Neither a blink nor an open bubble belongs into a portrait.
        if (one.charState != CharState.Sleeping && !one.AreEyesOpen || WFEEmotions.IsAnyActive) return;
        if (one.Head.Live() is not { Sprite: { } face } head || one.DraggableObject.Sprites is not { } figure) return;
        var look = LookOf(figure.Object);
        if (look == shownLook) return;
        (shownLook, lastPhotograph) = (look, Clock.FrameNumber);

        var way = figure.Transform.Position - head.Transform.ToWorld(new(0, Rise * face.Local.Height, 0));
        var size = Closeness * face.Local.Height * head.Transform.WorldScale.Y;
        photograph!.Texture?.Remove();
        photograph.Texture = WFEPhotograf.TakePhotograf(Size, Size, figure.Object, ground, false, size, way.X, way.Y, head.Transform.Angles.Z);
    }

    /// <summary>Another number for every other look.</summary>
    static int LookOf(SceneObject figure)
    {
        pictures.Clear();
        figure.AllBelow(false, pictures);
        var look = new HashCode();
        foreach (var picture in pictures)
        {
            if (!picture.Enabled) continue;
            look.Add(picture.Sprite);
            look.Add(picture.Color);
        }
        return look.ToHashCode();
    }
}
