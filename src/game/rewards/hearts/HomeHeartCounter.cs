/*
 * Mirrors the home's heart currency in a label and lets its element be seen outside the start room
 * while hidden gifts remain.
 */
namespace Wrenfold.Core;

/// <summary>Shows how many hearts the home has collected, as long as there is a gift left.</summary>
public sealed class HomeHeartCounter : WFBehaviour
{
    const float OutOfView = 999;

    public CurrencyType? homeHeart;
    public LabelElement? text;
    public SceneObject? UIElement;

    protected override void Started()
    {
        Log.Info("Hearts Test: " + homeHeart!.Amount);
        // Called by hand once, because the event tells of later changes and not of the amount
        // already there.
        HomeHeart_OnAmountChanged(homeHeart, homeHeart.Amount);
        homeHeart.OnAmountChanged += HomeHeart_OnAmountChanged;
        AtEnd(() => homeHeart.OnAmountChanged -= HomeHeart_OnAmountChanged);
        RoomChange.Hear(this, RoomChanged);
        if (WFCameraManager.Instance?.currentRoom is { } room) RoomChanged(room);
    }

    void HomeHeart_OnAmountChanged(CurrencyType currency, int value) => text!.Text = value.ToString();

    void RoomChanged(WFGeneralGameManager.RoomInformations room)
    {
        // A missing manager also gives null here and so counts as no gift left.
        if (WFGiftsManager.Instance?.GetRandomGift() == null)
        {
            if (LocalPositionY != OutOfView && UIElement.Live() is { } last) last.Active = false;
            HeartsGone.Tell();
            return;
        }
        if (WFGeneralGameManager.Instance is not { } rooms || UIElement.Live() is not { } element) return;
        // Scaled to nothing rather than switched off, so the next room only has to set the scale
        // again.
        element.Transform.LocalScale = rooms.IsStartRoom(room) ? new(0, 0, 1) : Vector3.One;
    }
}
