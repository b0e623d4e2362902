/*
 * Runs one offer of gifts, from the request until a gift is taken or everything hides again.
 * ShowGiftScreen draws hidden gifts and starts ShowBubbles, which makes one bubble for each; a
 * press goes to PressedButton with the bubble's index and on to Reveal or Take. The state behind
 * it is spawnedObjects: filled in ShowBubbles, emptied in Close, and read by IsVisible. Losing
 * focus, a save or arrival in the start room ends the offer through HideGiftScreen, which must
 * hide the gifts before Close forgets them.
 */
namespace Wrenfold.Core;

/// <summary>
/// The screen on which gifts are offered, one in each bubble. The first touch of a bubble shows what is in it, the second takes
/// it; the others hide again.
/// </summary>
public sealed class WFGiftSystem : SceneSingleton<WFGiftSystem>
{
    public const string PREFS_COLLECTED_FIRST = "FIRST_GIFT_COLLECTED";

    const float GiftSize = 0.9f;
    const string RoomWithoutMenus = "Aquarium";

    /// <summary>
    /// Parent is read when the offer is made, before Reveal hangs the gift under the camera.
    /// Without it neither Hide nor AllocateGift could bring the gift back to its room.
    /// </summary>
    sealed class Offer(SceneObject gift)
    {
        internal readonly SceneObject Gift = gift;
        internal readonly SceneObject? Parent = gift.Parent;
        internal int Presses;
    }

    /// <summary>One bubble: a layout size and an interface button.</summary>
    public SceneObject? UIGiftTemplate;

    /// <summary>How large a bubble grows, in units of the panel.</summary>
    public int sizeUI = 200;
    /// <summary>
    /// Share of the growth done in a second: at 4 a bubble is full after a quarter of a second.
    /// </summary>
    public float scaleSpeed = 4;

    /// <summary>Counts the hearts that were given for gifts.</summary>
    public CurrencyType? heartsCurrency;

    /// <summary>
    /// The place in this list is the index that a bubble hands to PressedButton, so the order must
    /// stay as it was filled.
    /// </summary>
    readonly List<Offer> spawnedObjects = [];
    readonly HiddenMenus disabledInterfaces = new();
    /// <summary>
    /// Bubbles outlive their offer: Close only scales the panel to nothing, and the next
    /// ShowBubbles removes them.
    /// </summary>
    readonly List<LayoutSize> elements = [];
    PanelGraphics graphics;
    /// <summary>
    /// After Created it changes only in Take, so hiding the screen and opening it again does not
    /// draw a new choice.
    /// </summary>
    int seed;

    public bool IsVisible => spawnedObjects.Count > 0;

    static int NewSeed => Chance.Int(1, 9999);

    protected override void Created()
    {
        base.Created();
        // Must stand before Close, which switches the panel through it.
        graphics = new(Object);
        seed = NewSeed;
        if (WFGameManager.Instance is { } game)
        {
            game.unfocused += OnBeforeSave;
            AtEnd(() => game.unfocused -= OnBeforeSave);
        }
        RoomChange.Hear(this, RoomChanged);
        Close();
    }

    // Also a save that comes without a pause must find every gift in its room.
    protected override void Started() => SaveCare.Of(this).Settle(HideGiftScreen);

    void OnBeforeSave(object sender) => HideGiftScreen();

    void RoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        // Other rooms leave the offer open; the revealed gifts hang under the camera and come
        // along.
        if (IsVisible && WFGeneralGameManager.Instance!.IsStartRoom(room)) HideGiftScreen();
    }

    public void SetVisibleState(bool state) => graphics.Set(state);

    /// <summary>Offers up to so many gifts; false when there is none.</summary>
    public bool ShowGiftScreen(int itemsCount)
    {
        // An open offer also gives false, since a second set would mix its gifts with the first. A
        // missing manager or an empty list ends here too, before anything on the screen is
        // changed.
        if (IsVisible || WFGiftsManager.Instance?.GetRandomGifts(itemsCount, seed) is not { Count: > 0 } gifts) return false;
        // The manager returns fewer than asked only when fewer are hidden: if three were asked for
        // and one came, it is the last.
        if (gifts.Count == 1 && WFNativeInAppRating.Instance is { } rating) rating.CanShowWindow = true;
        WFCameraManager.Instance?.DropAllObjects();
        disabledInterfaces.Hide(Object.FirstAbove<WFUserInterface>());
        BottomMenu.Instance?.HideMenu(true);
        Scale = Vector2.One;
        SetVisibleState(true);
        Run(ShowBubbles(gifts));
        return true;
    }

    Steps ShowBubbles(List<WFGiftItem> gifts)
    {
        foreach (var old in elements) old.Live()?.Object.Remove();
        elements.Clear();
        foreach (var gift in gifts) spawnedObjects.Add(new(gift.Object));
        for (var i = 0; i < gifts.Count; i++)
        {
            var bubble = UIGiftTemplate!.Copy(Object);
            var size = bubble.First<LayoutSize>()!;
            size.Width = size.Height = 0;
            elements.Add(size);
            AddButonListener(bubble.First<WFInterfaceButton>()!, i);
        }
        for (var progress = 0f; progress < 1;)
        {
            progress += scaleSpeed * Clock.FrameTime;
            // With the default values and frames of 1/16 second, progress runs 0.25, 0.5, 0.75, 1
            // and the size 50, 100, 150, 200.
            foreach (var size in elements) size.Width = size.Height = Maths.Blend(0, sizeUI, progress);
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Being a parameter, index is a separate variable for each bubble. Lambdas written straight
    /// into the loop would share its counter and read the value it ended with.
    /// </summary>
    void AddButonListener(WFInterfaceButton button, int index)
    {
        button.pointerDown += () => PressedButton(button, index);
        button.pointerDown += () => WFSoundManager.Instance?.PlayGiftSound("Reveal" + index);
    }

    void PressedButton(WFInterfaceButton button, int index)
    {
        // A bubble can still be pressed after Close has emptied the list; that press ends here.
        if (index >= spawnedObjects.Count) return;
        var offer = spawnedObjects[index];
        // One gift that no longer exists ends the whole offer. The test for exactly 2 is enough,
        // because Take empties the list and a third press cannot get this far.
        if (offer.Gift.Live() == null) HideGiftScreen();
        else if (++offer.Presses == 2) Take(offer, button);
        else Reveal(offer.Gift, button);
    }

    static void Reveal(SceneObject gift, WFInterfaceButton bubble)
    {
        gift.Active = true;
        WFUtilities.FreeTransform(gift);
        var measured = WFUtilities.CalculateBoundsFromRenderers(gift);
        var middle = measured.center - gift.Transform.Position.Flat();
        // The longer side becomes 0.9: a gift of 1.8 by 1.2 gets 0.5 and is then 0.9 by 0.6. The
        // measure must be taken before SetScale, and Hide returns the scale to 1 so that a later
        // offer starts from the same size.
        var size = GiftSize / MathF.Max(measured.width, measured.height);
        SetScale(gift, size);
        // Its middle comes to lie on that of the bubble, wherever its own point is.
        gift.Transform.Position = (bubble.Transform.Position.Flat() - middle * size).At(gift.Transform.Position.Z);
        // A ride may go on to another room meanwhile.
        WFUtilities.SetParent(gift, WFCameraManager.Instance?.CameraTransform?.Object);
        // Otherwise physics could pull it away from its bubble.
        if (gift.First<WFDraggableObject>() is { } thing) thing.Physics.Kinematic = true;
        WFGiftItem.SetLayer(gift, SortingLayer.S_DRAGGABLE);
        bubble.Object.First<GiftBubble>()?.Open();
    }

    void Take(Offer taken, WFInterfaceButton button)
    {
        // The others must go back before Close, which drops the list that knows their parents.
        foreach (var offer in spawnedObjects)
            if (offer != taken) Hide(offer);
        WFUtilities.FreeTransform(taken.Gift);
        SetScale(taken.Gift, 1);
        seed = NewSeed;
        if (taken.Gift.First<WFGiftItem>() is { } gift)
        {
            gift.AllocateGift(button.PointerId, taken.Parent);
            if (heartsCurrency.Live() is { } given) given.Amount += WFHeartsUI.heartsRequiredForGift;
            WFHeartsUI.Instance?.PayForGift();
            // Comes after the count and the payment, so that the save finds both done.
            WFSaveManager.Instance?.Save();
        }
        else WFCDebugLogDisplayer.OwnPrinterError("Gift was null!!!!");
        // HideGiftScreen would not do here: the taken gift is still in the list and would be
        // hidden with the rest.
        Close();
        button.pointerUp += static () => WFSoundManager.Instance?.PlayGiftSound("SelectPrize");
        if (!Preferences.Has(PREFS_COLLECTED_FIRST)) Preferences.Set(PREFS_COLLECTED_FIRST, 1);
    }

    /// <summary>Every gift goes back to where it hid.</summary>
    public void HideGiftScreen()
    {
        if (!IsVisible) return;
        foreach (var offer in spawnedObjects) Hide(offer);
        Close();
    }

    static void Hide(Offer offer)
    {
        if (offer.Gift.Live() is not { } gift) return;
        SetScale(gift, 1);
        WFGiftItem.SetLayer(gift, SortingLayer.S_INTERACTIVE);
        WFUtilities.SetParent(gift, offer.Parent);
        gift.Active = false;
    }

    /// <summary>
    /// Leaves the gifts themselves untouched; Created uses it to begin with an empty, unseen panel.
    /// </summary>
    void Close()
    {
        Scale = Vector2.Zero;
        SetVisibleState(false);
        spawnedObjects.Clear();
        ShowOtherUI();
    }

    static void SetScale(SceneObject gift, float size) => gift.Transform.LocalScale = new(size, size, 1);

    void ShowOtherUI()
    {
        // That room keeps them hidden itself.
        if (WFCameraManager.Instance?.currentRoom is { RoomName: RoomWithoutMenus }) WFCDebugLogDisplayer.OwnPrinter("Don't show UI, because we are in Aquarium room (Home");
        disabledInterfaces.Show();
    }
}
