/*
 * Switches a wig or hair extension between its pictures as it is lifted, held over a head, worn
 * and laid down, and has the wearer's hair, hat and mask sorted to match. Pointer and socket
 * events drive it: a press shows the held picture, a socket in reach gets a preview, receiving
 * shows the worn picture, and removal, ground or contact end in Lie. An extension also borrows the
 * hair's colour, turns in the hand and has a decoration that is switched on and off.
 */
namespace Wrenfold.Extensions;

/// <summary>Hair to put on, or an extension of the wearer's own.</summary>
public sealed class WFEWig : WFEClothItem
{
    [Flags]
    public enum WigEffect : byte { HideMainHair = 2, HideAllHair = 4, HideNothing = 8 }

    const int BehindHair = 50;

    /// <summary>On a head, in the hand and lying about.</summary>
    public Sprite? headSprite, holdSprite, idleSprite;

    /// <summary>It takes the colour of the wearer's hair and stays visible under a hat.</summary>
    public bool actAsHairExtension;

    /// <summary>A hair extension is drawn behind the hair.</summary>
    public bool goBehindHair = true;
    public WigEffect effect = WigEffect.HideMainHair;
    [Stored] Color resetColor = Color.White;

    SpriteDisplay? decoration;

    /// <summary>
    /// Show picks by state: NORMAL is the picture on the head, HANGED the one in the hand and
    /// FOLDED the one lying about.
    /// </summary>
    protected override Looks Pictures => new() { normal = headSprite, folded = idleSprite, hanged = holdSprite };

    protected override int? OwnOrder => actAsHairExtension && goBehindHair ? BehindHair : null;

    protected override ClothType OwnType => ClothType.WIG;

    protected override bool HidesUnderHat => !actAsHairExtension;

    protected override void Created()
    {
        base.Created();
        // Searches inactive objects too, because ShowDecoration switches this one off. Without a
        // match the field stays null and ShowDecoration does nothing.
        if (actAsHairExtension) decoration = Object.AllBelow<SpriteDisplay>(inactiveToo: true).Find(display => display.Name == "sprite_decor");
    }

    /// <summary>Takes the colour of somebody's hair, or its own again.</summary>
    public void ActAsHairExtension(bool active, WFECharacterController? cc)
    {
        if (GetSpriteRenderer() is not { } display) return;
        // A missing or removed cc falls back to CurrentCharacter; if that has no hair renderer
        // either, resetColor is used even though active is true.
        display.Color = active && (cc.Live() ?? CurrentCharacter)?.visualData.hairRenderer.Live() is { } hair ? hair.Color : resetColor;
    }

    /// <summary>Hair, hat and mask make room, for the wig that is worn or for this one.</summary>
    public void ShowHideHeadStuff(WFSocket socket, bool preview) => Wearer.Of(socket).SortHead(wig: preview ? this : null);

    void ShowDecoration(bool on)
    {
        if (decoration.Live() is { } shown) shown.Object.Active = on;
    }

    void Lie()
    {
        Show(BaseClothState.FOLDED);
        if (!actAsHairExtension) return;
        ShowDecoration(false);
        LocalRotation = 0;
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        Show(BaseClothState.HANGED, refit: false);
        if (actAsHairExtension)
        {
            ShowDecoration(false);
            // Held at 90 degrees; OnPointerUp and Lie both turn it back to 0.
            LocalRotation = 90;
        }
        base.OnPointerDown(sender, position);
    }

    protected override void OnPointerUp(object sender, Vector2 position)
    {
        base.OnPointerUp(sender, position);
        if (actAsHairExtension) LocalRotation = 0;
    }

    protected override void OnGroundPlaced(object sender, Collider collider) => Lie();

    protected override void ContactBegan(Contact contact) => Lie();

    protected override void OnOverSocketEnter(object sender, WFSocket socket)
    {
        // The && binds first: an occupied socket turns away only an extension, while a full wig
        // still gets its preview. A dummy has no Character, so it gets none.
        if (!IsWornIn(socket) || Wearer.Of(socket).Character is not { } character || actAsHairExtension && socket.Count > 0) return;
        // The preview is made between the two Show calls, while the worn picture, and for an
        // extension the hair colour and decoration, are on. Moving it would give it the look of
        // the thing in the hand.
        Show(BaseClothState.NORMAL);
        if (actAsHairExtension)
        {
            ActAsHairExtension(true, character);
            ShowDecoration(true);
            StartFadeOut();
            GeneratePreview(socket);
            ShowDecoration(false);
        }
        else base.OnOverSocketEnter(sender, socket);
        Show(BaseClothState.HANGED);
        // True hands this wig to SortHead before it is worn; false, as on leaving, lets the
        // wearer's own places decide.
        ShowHideHeadStuff(socket, true);
    }

    protected override void OnOverSocketExit(object sender, WFSocket socket)
    {
        // In a socket where it is not worn, not even the base handler runs.
        if (!IsWornIn(socket)) return;
        if (actAsHairExtension) ActAsHairExtension(false, null);
        base.OnOverSocketExit(sender, socket);
        ShowHideHeadStuff(socket, false);
    }

    protected override void OnOverSocketRecieve(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        base.OnOverSocketRecieve(sender, socket);
        if (actAsHairExtension) ActAsHairExtension(true, CurrentCharacter);
        ShowHideHeadStuff(socket, false);
        Show(BaseClothState.NORMAL);
        ShowDecoration(true);
        // An extension is taken off by its decoration, so that the hair leaves the head to the finger.
        Physics.DraggableCollider!.Enabled = !actAsHairExtension || decoration.Live() == null || CurrentCharacter == null;
        // Set only for a wearer whose hair the effect touches, and cleared again in
        // OnRemovedFromSocket.
        if (CurrentCharacter != null && effect != WigEffect.HideNothing) DraggableObject.IsHiddenAt = IsFace;
    }

    protected override void OnRemovedFromSocket(object sender, WFSocket socket)
    {
        if (!IsWornIn(socket)) return;
        DraggableObject.IsHiddenAt = null;
        base.OnRemovedFromSocket(sender, socket);
        // Comes after the base call, since SortHead now reads the wearer's own places.
        ShowHideHeadStuff(socket, false);
        Lie();
        if (actAsHairExtension) ActAsHairExtension(false, null);
    }
}
