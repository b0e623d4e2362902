namespace Wrenfold.Extensions;

/// <summary>
/// Shows on a button of the tray whom it brings, as they look now. While the button can be seen, whoever has changed is
/// photographed again, one person a frame.
/// </summary>
[Requires(typeof(WFSelectCharacterButton))]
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

    /// <summary>Marks the people that the open tray shows.</summary>
    public SceneObject? chosen;

    PictureElement? button;
    WFSelectCharacterButton? kind;
    int shownLook;
    float nextCheck;

    protected override void Created()
    {
        button = Object.First<PictureElement>();
        kind = Object.First<WFSelectCharacterButton>();
    }

    protected override void Removed() => photograph.Live()?.Texture?.Remove();

    protected override void Frame()
    {
        if (button.Live() is not { Enabled: true } || Clock.Now < nextCheck || lastPhotograph == Clock.FrameNumber) return;
        nextCheck = Clock.Now + Patience;
        chosen!.Active = BottomMenu.Instance is { IsVisible: true } tray && tray.CurrentMenuGroup == kind!.Group;
        var person = FindPerson();
        if (person != null) Portray(person);
        photograph!.Object.Active = person != null && photograph.Texture != null;
    }

    WFECharacterController? FindPerson()
    {
        foreach (var person in WFECharacterController.characters)
            if (person.bodyType == kind!.characterType && person.gender == kind.characterGender && person.Object.IsShown) return person;
        return null;
    }

    void Portray(WFECharacterController person)
    {
        // Neither a blink nor an open bubble belongs into a portrait.
        if (person.charState != CharState.Sleeping && !person.visualData.AreEyesOpen() || WFEEmotions.IsAnyActive) return;
        if (person.visualData.headRenderer.Live() is not { Sprite: { } face } head || person.DraggableObject.Sprites is not { } figure) return;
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
