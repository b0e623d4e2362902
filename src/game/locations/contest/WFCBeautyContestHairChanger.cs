namespace Wrenfold.Custom.BeautyContest;

/// <summary>
/// A machine over a salon chair. Its head comes down on somebody's hair, and two arrows try on the hair of all the others.
/// </summary>
public sealed class WFCBeautyContestHairChanger : WFBehaviour
{
    /// <summary>What somebody had on their head when the machine met them.</summary>
    [Record]
    public sealed class HairStyle
    {
        [Unsaved] public WFECharacterController? character;
        public Sprite? hairFront, hairBack, hairSafe, trim;
    }

    /// <summary>The head that moves, and the picture on it.</summary>
    public Transform? rMyTransform;

    /// <summary>What the head hangs on. They grow longer as it comes down.</summary>
    public Transform? wires;
    public float wireLength = 1;
    public SpriteDisplay? rHairTemplate;
    public WFSocket? rSittingSocket;
    public WFClickableObject? rLeftButton, rRightButton, rDownButton;
    public float moveDuration = 1;

    /// <summary>Where the head comes to rest, above the hair.</summary>
    public float gap;
    public WFEInstantiateParticleSystem? part;
    public SoundClip? loop;

    /// <summary>All that it has met. Whoever leaves with other hair finds their own here on any later day.</summary>
    public List<HairStyle> hairStyles = [];

    readonly WorkLock work;
    readonly TrayWatch tray;
    int listCounter;
    OwnedSound? loopContr;
    TwoPlaces? head;
    Vector2 topPosition;
    WFECharacterController? charContr;

    public WFCBeautyContestHairChanger() => (work, tray) = (new(this), new(isInWorld =>
    {
        if (!isInWorld) Rise();
    }));

    WFECharacterController? Guest => rSittingSocket.Live()?.FirstPresent?.Object.First<WFECharacterController>() is { bodyType: not CharacterBodyType.Baby } guest ? guest : null;

    bool isDown => head is { IsOpen: true, IsMoving: false };

    protected override void Started()
    {
        topPosition = rMyTransform!.LocalPosition.Flat();
        loopContr = new(this, loop, loop: true);
        HidePreview();
        Taps.Hear(this, rLeftButton, () => ChangeHairstyle(-1));
        Taps.Hear(this, rRightButton, () => ChangeHairstyle(1));
        Taps.Hear(this, rDownButton, HandleButtonDown);
        SaveCare.Of(this).Settle(Rise);
        AtEnd(() => tray.Follow(null));
        Sockets.Hear(this, rSittingSocket, leave: (_, _) => Rise());
        _ = new InRoom(this, static room => room.Contains("salon", StringComparison.OrdinalIgnoreCase), shows =>
        {
            if (!shows) Rise();
        });
    }

    void HandleButtonDown()
    {
        // An impatient second press would send it back before it has met anybody.
        if (head is { IsMoving: true }) return;
        if (isDown)
        {
            Work(false);
            head!.Shut();
            return;
        }
        if (Guest is not { } guest || guest.visualData.hairRenderer.Live() is not { } hair) return;
        charContr = guest;
        tray.Follow(guest);
        if (guest.hasShampooPS) guest.removeShampooPS();
        // Nobody is pulled from under it, and nothing is put on or taken off.
        work.Take(guest.DraggableObject.Physics.DraggableCollider, guest.socketData.wig, guest.socketData.hat);
        var low = rMyTransform!.Parent!.ToLocal(hair.Transform.Position).Y + gap;
        var down = topPosition with { Y = MathF.Min(topPosition.Y, low) };
        head = new TwoPlaces(this, false, moveDuration, reached: MovingDone)
            .Slide(rMyTransform, topPosition, down)
            .Scale(wires, Vector2.One, new(1, 1 + (topPosition.Y - down.Y) / wireLength));
        Work(true);
        head.Open();
    }

    void Work(bool on)
    {
        loopContr!.Set(on);
        part.Live()?.Set(on);
        if (!on) HidePreview();
    }

    void HidePreview()
    {
        var preview = rHairTemplate!;
        preview.Object.Active = false;
        (preview.Sprite, preview.Color) = (null, Color.White);
    }

    void MovingDone(bool down)
    {
        if (!down)
        {
            work.Release();
            return;
        }
        if (charContr.Live() is not { } guest) return;
        if (guest.socketData.wig.Live() is { } wig && wig.FirstChild?.Object.First<WFEWig>() is not { actAsHairExtension: true }) wig.DiscardAll();
        guest.socketData.hat.Live()?.DiscardAll();
        GetAllHairStylesFromTheScene();
        var worn = hairStyles.FindIndex(style => style.hairFront == guest.visualData.hairSprite);
        if (worn >= 0) listCounter = worn;
        ShowPreview(guest);
    }

    /// <summary>Those who come later bring theirs, and nobody's is shown twice.</summary>
    void GetAllHairStylesFromTheScene()
    {
        foreach (var one in WFECharacterController.characters)
        {
            var look = one.visualData;
            if (one.bodyType == CharacterBodyType.Baby || look.hairSprite.Live() is not { } front || hairStyles.Exists(style => style.hairFront == front)) continue;
            hairStyles.Add(new() { character = one, hairFront = front, hairSafe = look.hairSafeSprite, hairBack = look.hairRenderer2.Live()?.Sprite, trim = TrimOf(one)?.Sprite });
        }
    }

    static SpriteDisplay? TrimOf(WFECharacterController one) => one.visualData.hairRenderer.Live()?.Transform.Child("trim")?.Object.First<SpriteDisplay>();

    void ChangeHairstyle(int incrementBy)
    {
        if (!isDown || charContr.Live() is not { } guest || hairStyles.Count == 0) return;
        var ring = new Ring(hairStyles.Count);
        listCounter = incrementBy < 0 ? ring.Previous(listCounter) : ring.Next(listCounter);
        var style = hairStyles[listCounter];
        var look = guest.visualData;
        (look.hairSprite, look.hairSafeSprite) = (style.hairFront, style.hairSafe);
        look.hairRenderer!.Sprite = style.hairFront;
        look.hairRenderer2.Live()?.Sprite = style.hairBack;
        TrimOf(guest)?.Sprite = style.trim;
        ShowPreview(guest);
    }

    void ShowPreview(WFECharacterController guest)
    {
        var preview = rHairTemplate!;
        preview.Object.Active = hairStyles.Count > 0;
        if (hairStyles.Count == 0) return;
        preview.Sprite = hairStyles[listCounter].hairFront;
        preview.Color = guest.visualData.hairRenderer!.Color;
    }

    /// <summary>At once, and everybody is free.</summary>
    void Rise()
    {
        if (head == null) return;
        Work(false);
        head.Set(false, atOnce: true);
        work.Release();
    }
}
