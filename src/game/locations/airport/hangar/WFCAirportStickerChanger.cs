/*
 * Lets the player browse the unlocked stickers, previews the choice on the small plane, and on the
 * green button puts it on the big plane with a flight along four curves. ClickedGreen records the
 * index in WFCAirportPlaneSkinSaver, Wear shows it on the big plane and the control room's plane,
 * and ChangeSticker animates what Wear returned. After a load the recorded index goes through Wear
 * alone, so nothing flies.
 */
namespace Wrenfold.Custom.Airport;

/// <summary>The screen of stickers: the chosen one flies onto the big plane.</summary>
public sealed class WFCAirportStickerChanger : WFBehaviour
{
    public WFClickableObject? leftArrow, rightArrow, greenButton;

    /// <summary>The stickers of the small plane on the screen, and those of the big one. Their children have the numbers of the entries.</summary>
    public SceneObject? stickersOnPlane;
    public RObject rStickersOnBigPlane = new();
    public RComponent rUnlockables = new();
    public int[] stickerIndices = [];
    public SceneObject[] stickerPoses = [];
    public SoundClip? sound;

    /// <summary>The flight: place, size and angle over its whole time.</summary>
    public Curve curvePosX = new(), curvePosY = new(), curveScale = new(), curveRot = new();
    public float animDuration = 1;
    public Transform? selector;

    readonly OneRun flight;
    UnlockBrowser? stickers;
    OwnedSound? aud;

    public WFCAirportStickerChanger() => flight = new(this);

    protected override void Started()
    {
        aud = new(this, sound);
        stickers = new(this, () => rUnlockables.GetTarget<Transform>(), stickerPoses, selector!, Preview, leftArrow, rightArrow, greenButton) { Unlocked = stickerIndices };
        Taps.Hear(this, greenButton, ClickedGreen);
        SaveCare.Of(this).Settle(flight.Stop).Refresh(_ => LoadStickersOnPlanes());
    }

    internal void Show(int[] unlocked)
    {
        stickerIndices = unlocked;
        // Before Started the array is only stored; Started passes it to the browser.
        if (stickers == null) return;
        stickers.Unlocked = unlocked;
        stickers.Render();
    }

    void LoadStickersOnPlanes()
    {
        stickers!.Render();
        Wear(WFCAirportPlaneSkinSaver.Instance.Live()?.stickerIndex ?? 0);
    }

    void Preview() => ShowOnly(stickersOnPlane, stickers!.Chosen);

    void ClickedGreen()
    {
        WFCDebugLogDisplayer.OwnPrinter("Sticker changer activated", this);
        // A press for the sticker already worn does nothing, so its flight is not repeated.
        if (WFCAirportPlaneSkinSaver.Instance.Live() is not { } skin || skin.stickerIndex == stickers!.Chosen) return;
        skin.stickerIndex = stickers.ChosenEntry == null ? 0 : stickers.Chosen;
        // Wear runs for 0 too, which takes the old sticker off; only an index above 0 has
        // something to fly.
        if (Wear(skin.stickerIndex) is { } worn && skin.stickerIndex > 0) flight.Start(ChangeSticker(worn.Transform));
    }

    /// <summary>On the big plane and on that of the control room.</summary>
    SceneObject? Wear(int index)
    {
        var tower = WFCAirportControlRoomPlaneManager.Instance.Live();
        // Removed first, so that index 0 leaves the control room's plane without a sticker.
        tower?.RemoveSticker();
        if (index > 0) tower?.SetSticker(index);
        return ShowOnly(rStickersOnBigPlane.Target, index);
    }

    static SceneObject? ShowOnly(SceneObject? holder, int index)
    {
        SceneObject? shown = null;
        // A null holder makes the comparison false, so the loop is skipped and null comes back.
        // With index 2, child 2 is switched on and returned and its siblings go off.
        for (var i = 0; i < holder?.Transform.Children.Count; i++)
        {
            var sticker = holder.Transform.Children[i].Object;
            sticker.Active = i == index;
            if (i == index) shown = sticker;
        }
        return shown;
    }

    Steps ChangeSticker(Transform sticker)
    {
        aud!.Play();
        try
        {
            // The share stays below 1 here: with a duration of 1 and frames of 0.25 it is 0, 0.25,
            // 0.5 and 0.75. A duration of 0 skips the loop and its division.
            for (var time = 0f; time < animDuration; time += Clock.FrameTime)
            {
                Pose(time / animDuration);
                yield return Wait.Frame;
            }
        }
        finally
        {
            // Brings the sticker to the end of its curves, also when the steps are disposed in
            // mid-flight.
            Pose(1);
        }

        void Pose(float share)
        {
            // The sticker may be gone before the flight ends, and the last call from finally comes
            // through here as well.
            if (sticker.Live() == null) return;
            sticker.LocalPosition = new(curvePosX.At(share), curvePosY.At(share), 0);
            sticker.LocalAngles = new(0, 0, curveRot.At(share));
            sticker.LocalScale = new(curveScale.At(share));
        }
    }
}
