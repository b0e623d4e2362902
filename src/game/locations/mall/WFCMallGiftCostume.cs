namespace Wrenfold.Custom;

/// <summary>
/// A costume that hearts bring. It shows up at the machine that can dress a bear in it from now on, blinks for a while and is
/// gone. Whatever day it is, no save keeps it.
/// </summary>
public sealed class WFCMallGiftCostume : WFBehaviour
{
    const float BurstTime = 4, BlinkTime = 4, Blink = 0.5f;
    const int TopMost = 32767;

    /// <summary>Where it shows up.</summary>
    public Transform? parent;
    public WFCMallBearMachineFixed? machine;

    /// <summary>Shows on it while it blinks.</summary>
    public RObject image = new();

    /// <summary>What the camera looks at then, and how far to the right in that room.</summary>
    public WFGeneralGameManager.RoomInformations room = new();
    public float location;

    /// <summary>Otherwise it is gone at once.</summary>
    public bool vibrate = true;
    public bool vibrateImage = true;
    public Vector2 vibrateImageLocalPosition;

    bool isDestroyed;
    WFGiftItem? giftItem;

    protected override void Started()
    {
        if (Fill(out giftItem))
        {
            giftItem.onGiftAllocated += GiftAllocated;
            AtEnd(() => giftItem.onGiftAllocated -= GiftAllocated);
        }
        SaveCare.Of(this).Settle(BeforeSave);
        Run(LeaveIfGiven());
    }

    /// <summary>Won yesterday, just before the game ended.</summary>
    Steps LeaveIfGiven()
    {
        yield return Wait.EndOfFrame;
        if (Object.IsShown && !isDestroyed && !Object.Has<WFGiftItem>()) Object.Remove();
    }

    public void GiftAllocated(object sender)
    {
        if (Object.FirstBelow<SpriteDisplay>()?.Sprite is { } picture && machine.Live() is { } dresser)
            foreach (var costume in dresser.costumes)
                if (costume.costumeSprite == picture) costume.Unlock();
        if (parent.Live() is { } place) WorldPosition = place.Position.Flat();
        if (giftItem.Live() is { } gift)
        {
            gift.onGiftAllocated -= GiftAllocated;
            WFCameraManager.Instance?.GoToRoom(room.RoomName, location, 0);
            if (gift.particleSystemTemplate.Live() is { } burst)
                PassingCopy.Sort(PassingCopy.Show(burst, WorldPosition.At(0), life: BurstTime), SortingLayer.S_DRAGGABLE, TopMost);
        }
        isDestroyed = true;
        if (!vibrate)
        {
            Object.Remove();
            return;
        }
        if (vibrateImage && image.Target is { } extra)
        {
            var copy = extra.Copy(Object);
            copy.Transform.LocalPosition = vibrateImageLocalPosition.At(0);
            copy.Active = true;
        }
        Run(YBlink(Object.AllBelow<SpriteDisplay>()));
        Object.RemoveAfter(BlinkTime);
    }

    static Steps YBlink(List<SpriteDisplay> pictures)
    {
        for (var shows = false; ; shows = !shows)
        {
            yield return Blink;
            foreach (var picture in pictures) picture.Enabled = shows;
        }
    }

    void BeforeSave()
    {
        if (isDestroyed) Object.RemoveNow();
    }
}
