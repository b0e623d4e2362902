namespace Wrenfold.Extensions;

/// <summary>A heart that sleeps unseen in a room. From time to time a few of them wake, as long as there are gifts to win.</summary>
public sealed class WFEHeart : CollectibleHeart
{
    const int MostAwake = 5, MostAtOnce = 3;

    static readonly List<WFEHeart> activeHearts = [], innactiveHearts = [];

    Vector3 _startPosition;

    protected override bool FliesToBar => heartShared.Live() != null;

    /// <summary>Wakes up to three, and never so many that more than five are awake.</summary>
    public static void GenereateHearts()
    {
        if (WFGiftsManager.Instance?.GetRandomGift() == null) return;
        for (var i = 0; i < MostAtOnce && activeHearts.Count < MostAwake && innactiveHearts.Count > 0; i++)
            Chance.Pick(innactiveHearts).EnableMe();
    }

    /// <summary>Takes all of them away for good.</summary>
    public static void Disable()
    {
        foreach (var heart in innactiveHearts.Concat(activeHearts).ToArray()) heart.Object.Active = false;
    }

    protected override void Created()
    {
        base.Created();
        _startPosition = LocalPosition3;
        foreach (var picture in Object.All<Layered>()) picture.SortingLayer = SortingLayer.S_INTERACTIVE;
        Sleep();
    }

    public override void EnableMe()
    {
        Transform.LocalPosition = _startPosition;
        base.EnableMe();
        innactiveHearts.Remove(this);
        if (!activeHearts.Contains(this)) activeHearts.Add(this);
        SetVisible(true);
    }

    /// <summary>It waits to be woken again, also when the bar was out of view and it could not be counted.</summary>
    protected override void Gone() => Sleep();

    void Sleep()
    {
        activeHearts.Remove(this);
        if (!innactiveHearts.Contains(this)) innactiveHearts.Add(this);
        SetTouchable(false);
        SetVisible(false);
    }

    public override void Fade(float speed)
    {
        LeaveLists();
        base.Fade(speed);
    }

    protected override void SwitchedOff() => LeaveLists();

    void LeaveLists()
    {
        activeHearts.Remove(this);
        innactiveHearts.Remove(this);
    }
}
