/*
 * Keeps the sound, the bowl's gate, the lamps, the handle and the spinning candy in line with one
 * flag, isOn, which a press flips and Show applies. A stick that enters the bowl is noted in over,
 * and MakeCottonCandy is called for it a second later. Leaving the bowl removes it from over,
 * which is how the late call knows that it has gone.
 */
namespace Wrenfold.Custom;

/// <summary>While it spins, a bare stick that is held over its bowl for a moment wears a cloud.</summary>
public sealed class WFCStoresCottonCandyMachine : WFBehaviour
{
    const string Stick = "88_food_cotton";
    const float MakingTime = 1;

    /// <summary>The bowl.</summary>
    public WFHovering? hoverArea;
    public RObject indicatorOn = new(), indicatorOff = new();

    /// <summary>Upside down while it is on.</summary>
    public RObject switcher = new();

    /// <summary>What spins in the bowl.</summary>
    public RObject candyAnim = new();
    public SoundClip? loop;
    public bool isOn;

    /// <summary>The sticks in the bowl; each finger can hold one.</summary>
    readonly HashSet<WFDraggableObject> over = [];
    OwnedSound? running;
    StateGate? bowl;

    public event Action? OnCottonCandyMade;

    protected override void Started()
    {
        running = new(this, loop, loop: true);
        bowl = new StateGate(this).WhenOpen(hoverArea);
        Sockets.HearOver(this, hoverArea, enter: HoverArea_OnDraggableEnterRegion, exit: HoverArea_OnDraggableLeaveRegion);
        Taps.Hear(this, Object.First<WFClickableObject>(), () =>
        {
            isOn = !isOn;
            Show();
        });
        // isOn may have changed without a press here, so Show brings everything back in line with
        // it.
        SaveCare.Of(this).Refresh(_ => Show());
    }

    void Show()
    {
        bowl!.Set(isOn);
        running!.Set(isOn);
        OneShown.Either(isOn, indicatorOn.Target, indicatorOff.Target);
        if (switcher.Target?.First<SpriteDisplay>() is { } handle) handle.MirrorY = isOn;
        if (candyAnim.Target is not { } candy) return;
        candy.Active = isOn;
        // Comparing isPlaying with isOn keeps a repeated Show from starting an animation again
        // that already runs.
        if (candy.First<WFEObjectAnimation>() is not { } frames || frames.isPlaying == isOn) return;
        if (isOn) frames.PlayTheAnimation();
        else frames.StopAnimation(true);
    }

    void HoverArea_OnDraggableEnterRegion(object sender, WFDraggableObject draggable, Vector2 position)
    {
        if (!IsStick(draggable)) return;
        over.Add(draggable);
        CallLater(nameof(MakeCottonCandy), MakingTime, draggable);
    }

    void HoverArea_OnDraggableLeaveRegion(object sender, WFDraggableObject draggable, Vector2 position) => over.Remove(draggable);

    static bool IsStick(WFDraggableObject thing) => thing.Name.Contains(Stick, StringComparison.OrdinalIgnoreCase);

    void MakeCottonCandy(WFDraggableObject candyStick)
    {
        // A second has passed since the stick came in, so all is checked now: the machine may be
        // off, the stick gone, or its currentState no longer 0, which is the bare one.
        if (!isOn || !over.Contains(candyStick) || candyStick.Object.First<WFEFoodItem>() is not { currentState: 0 } bare) return;
        // The cloud is the last picture: with four foodSprites, currentState becomes 3.
        bare.currentState = bare.foodSprites.Count - 1;
        bare.UpdateSprite();
        bare.Object.First<WFPhysics>()?.Refit();
        OnCottonCandyMade?.Invoke();
    }
}
