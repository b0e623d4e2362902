/*
 * Turns the amount of the heart currency into lit slots and decides when the bar is seen. Two
 * motions are kept apart: the whole object stands in the corner or is parked far above, while only
 * the strip of boundsRenderer slides sideways to open and close. Amounts come in through
 * HandleOnHeartsChaged and rooms through RoomChanged, both connected in YStart once the gifts
 * manager exists. A flying heart calls OpenHeartBar first and then aims at GetNextPosition.
 */
namespace Wrenfold.Core;

/// <summary>
/// The hearts bar in the upper right corner. It slides in when a heart comes or a finger taps it, and out again after a while.
/// Seven hearts fill it: the next tap opens the gifts.
/// </summary>
public sealed class WFHeartsUI : WFBehaviour
{
    public const int heartsRequiredForGift = 7;

    /// <summary>
    /// OutOfView is set as a local height, while IsParked compares the world height with FarUp. A
    /// bar in use must therefore stay at a world height of 100 or below.
    /// </summary>
    const float OutOfView = 999, FarUp = 100, SlideSpeed = 2, TimeOpen = 4;
    const int GiftsOffered = 3;

    /// <summary>In narrower windows the other buttons get smaller, and it with them.</summary>
    const float FullSizeFrom = 16f / 9;

    /// <summary>After every redraw of the slots.</summary>
    public static Action? OnHeartsChanged;
    static WFHeartsUI? instance;

    public static WFHeartsUI? Instance => instance.Live();

    /// <summary>How far left of the corner the open strip lies.</summary>
    public float showOffset = 1;

    /// <summary>What slides.</summary>
    public SpriteDisplay? boundsRenderer;

    /// <summary>The slots in the order in which they fill.</summary>
    public List<SpriteDisplay> Hearts = [];
    public CurrencyType? heartCurrency;

    Camera? gameCamera;
    WFESpriteAnimation? spriteAnimation;
    /// <summary>
    /// isBarOpened stays true until the slide back has ended; firstOpen marks that HideBar has not
    /// yet moved the strip.
    /// </summary>
    bool isBarOpened, firstOpen = true;
    /// <summary>
    /// Starts at -1 so that the first amount is drawn even when it is 0.
    /// </summary>
    int lastHeartCount = -1;
    float initialPosition, placedFor;
    Routine? sliding;

    /// <summary>Out of view: hearts that are tapped now cannot come.</summary>
    public bool IsParked => WorldPositionY > FarUp;

    int Amount => heartCurrency.Live()?.Amount ?? 0;

    /// <summary>
    /// A missing manager counts as no gift left, and RoomChanged would then note that for good.
    /// This is why YStart waits before it listens.
    /// </summary>
    static bool HasGifts => WFGiftsManager.Instance?.GetRandomGift() != null;

    protected override void Created()
    {
        instance = this;
        spriteAnimation = Object.First<WFESpriteAnimation>();
        gameCamera = Object.FirstAbove<Camera>();
        Touches.Hear(this, Object.FirstBelow<WFClickableObject>(), down: HandleClicked);
        // Read before any slide, since HideBar later returns the strip to this place.
        initialPosition = boundsRenderer!.Transform.LocalPosition.X;
        LocalPositionY = OutOfView;
        if (spriteAnimation.Live() is { } full) full.loop = true;
    }

    protected override void SwitchedOn() => CloseHeartBar();

    protected override void Started() => Run(YStart());

    Steps YStart()
    {
        while (WFGiftsManager.Instance == null) yield return Wait.Frame;
        RoomChange.Hear(this, RoomChanged);
        if (heartCurrency.Live() is { } currency) currency.OnAmountChanged += HandleOnHeartsChaged;
        WFSharing.onAfterLoad += OnAfterLoad;
        HandleOnHeartsChaged(Amount, false);
    }

    protected override void Removed()
    {
        if (heartCurrency.Live() is { } currency) currency.OnAmountChanged -= HandleOnHeartsChaged;
        WFSharing.onAfterLoad -= OnAfterLoad;
    }

    /// <summary>The slot to which a heart flies.</summary>
    public Transform GetNextPosition() => Hearts[Math.Clamp(Amount - 1, 0, Hearts.Count - 1)].Transform;

    /// <summary>A gift costs what the bar holds when it is full, so that the next one has to be found again.</summary>
    internal void PayForGift()
    {
        // 9 hearts leave 2, 7 leave 0, and fewer than 7 also end at 0 instead of below it.
        if (heartCurrency.Live() is { } currency) currency.Amount = Math.Max(0, currency.Amount - heartsRequiredForGift);
    }

    void HandleOnHeartsChaged(CurrencyType currency, int value) => HandleOnHeartsChaged(value, true);

    public void HandleOnHeartsChaged(int value, bool updateVisibility)
    {
        // An unchanged amount ends here, so neither the animation nor the check for gifts is
        // repeated.
        if (value == lastHeartCount) return;
        lastHeartCount = value;
        for (var i = 0; i < Hearts.Count; i++) Hearts[i].Enabled = i < value;
        RestAnimation();
        if (value >= heartsRequiredForGift)
        {
            // Sounds at exactly 7, so an eighth heart on a full bar does not announce the gift
            // again.
            if (value == heartsRequiredForGift && !WFGeneralGameManager.IsInStartRoom) WFSoundManager.Instance?.PlayGiftSound("WinGift");
            PlayAnimation();
        }
        if (updateVisibility && !HasGifts)
        {
            // HideBar and LateFrame both leave a bar with zero scale alone, so neither brings it
            // back.
            Scale = Vector2.Zero;
            WFEHeart.Disable();
        }
        OnHeartsChanged?.Invoke();
    }

    public void PlayAnimation()
    {
        if (spriteAnimation.Live() is not { IsPlaying: false } full) return;
        full.loop = true;
        full.PlayAnimation();
    }

    void RestAnimation()
    {
        if (spriteAnimation.Live() is not { } full) return;
        full.StopAnimation();
        full.ResetAnimation();
    }

    void HandleClicked(object sender, Vector2 position) => HandleClickedPublic();

    public void HandleClickedPublic()
    {
        if (WFGeneralGameManager.IsInStartRoom) return;
        WFSoundManager.Instance?.PlayGiftSound("ButtonPress");
        if (Amount >= heartsRequiredForGift) WFGiftSystem.Instance?.ShowGiftScreen(GiftsOffered);
        else if (!isBarOpened) OpenHeartBar();
        else
        {
            // The timed call is still waiting; left in place it would start another slide after
            // this one.
            CancelCalls(nameof(CloseHeartBar));
            CloseHeartBar();
        }
    }

    public void OpenHeartBar()
    {
        WFSaveManager.Instance?.Load();
        HandleOnHeartsChaged(Amount, false);
        Slide(ShowBar());
        if (spriteAnimation.Live() is { IsPlaying: true }) RestAnimation();
        // Each opening starts the four seconds anew, so hearts that come one after another keep
        // the bar open.
        CancelCalls(nameof(CloseHeartBar));
        CallLater(nameof(CloseHeartBar), TimeOpen);
    }

    public void CloseHeartBar() => Slide(HideBar());

    void Slide(Steps steps)
    {
        // Two slides at once would pull the strip towards two places.
        sliding?.Stop();
        if (Object.IsShown) sliding = Run(steps);
    }

    /// <summary>
    /// Not an iterator itself: the flag is set at the call, even when Slide then runs nothing
    /// because the object is not shown.
    /// </summary>
    Steps ShowBar()
    {
        isBarOpened = true;
        return SlideTo(-showOffset);
    }

    Steps HideBar()
    {
        var width = boundsRenderer!.Bounds.Size.X;
        // Without scale the division below has no use, and without width there is no distance to
        // go. firstOpen stays true, so a later call makes the first slide.
        if (Scale.X == 0 || width == 0) yield break;
        // The width is in world units and the target in local ones: 2 wide at scale 0.5 means 4.
        var target = firstOpen ? width / Scale.X : initialPosition;
        firstOpen = false;
        yield return Wait.Inner(SlideTo(target));
        // Not reached when ShowBar cuts the slide short, so the flag then rightly stays true.
        isBarOpened = false;
    }

    Steps SlideTo(float target)
    {
        var strip = boundsRenderer!.Transform;
        var from = strip.LocalPosition.X;
        for (var progress = 0f; progress < 1;)
        {
            // Any distance takes half a second, and the limit of 1 makes the last step end on the
            // target.
            progress = MathF.Min(1, progress + SlideSpeed * Clock.FrameTime);
            strip.LocalPosition = strip.LocalPosition with { X = Maths.Blend(from, target, progress) };
            yield return Wait.Frame;
        }
    }

    void RoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        if (!HasGifts)
        {
            LocalPositionY = OutOfView;
            HeartsGone.Tell();
        }
        else if (WFGeneralGameManager.Instance is not { } rooms) PutInCorner();
        else if (rooms.IsStartRoom(room)) LocalPositionY = OutOfView;
        else if (Object.IsShown) Run(ResetOffset());
    }

    Steps ResetOffset()
    {
        yield return Wait.EndOfFrame;
        // Asked again, because the room may have changed during the wait.
        if (!WFGeneralGameManager.IsInStartRoom) PutInCorner();
    }

    void PutInCorner()
    {
        var camera = gameCamera!;
        placedFor = camera.Aspect;
        // A 4:3 window gives 0.75; 16:9 and wider give 1.
        Scale = new(MathF.Min(1, placedFor / FullSizeFrom));
        Transform.LocalPosition = (camera.ViewToWorld(Vector2.One) - camera.Transform.Position).Flat().At(1);
    }

    /// <summary>A window can change its shape at any time.</summary>
    protected override void LateFrame()
    {
        // PutInCorner sets both place and scale, so it would bring back a bar that is parked or
        // scaled to nothing.
        if (!IsParked && Scale.X > 0 && gameCamera!.Aspect != placedFor) PutInCorner();
    }

    void OnAfterLoad()
    {
        // Full here means every slot, elsewhere heartsRequiredForGift; the two agree as long as
        // Hearts holds seven.
        if (Amount < Hearts.Count) RestAnimation();
        else PlayAnimation();
    }
}
