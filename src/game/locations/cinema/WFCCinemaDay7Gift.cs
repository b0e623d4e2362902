namespace Wrenfold.Custom.Cinema;

/// <summary>What the last day of the calendar brings is seen at night: the scenery changes for it.</summary>
public sealed class WFCCinemaDay7Gift : WFBehaviour
{
    static readonly Vector3 pedestal = new(285.837f, 3.567f, 0);

    public RComponent day7gift = new();

    protected override void Started() => Run(ListenToGift());

    Steps ListenToGift()
    {
        yield return Wait.EndOfFrame;
        // Once it was given it is a thing like others.
        if (day7gift.GetTarget<WFDayGiftItem>() is not { } gift) yield break;
        Delegate show = _ => ShowAtNight(gift);
        gift.onGiftAllocated += show;
        AtEnd(() => gift.onGiftAllocated -= show);
    }

    void ShowAtNight(WFDayGiftItem gift)
    {
        if (Object.First<WFCCinemaChangeScene>() is not { yellowRoomActive: true } scenery) return;
        scenery.darkEnable();
        gift.Transform.Position = pedestal;
        if (gift.Object.FirstBelow<WFDraggableObject>(inactiveToo: true) is { } thing) thing.Active = true;
    }
}
