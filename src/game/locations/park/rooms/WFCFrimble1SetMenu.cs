namespace Wrenfold.Custom;

/// <summary>A close-up that hides the calendar too.</summary>
public sealed class WFCFrimble1SetMenu : WFCHomeSetMenu
{
    public SceneObject? dayRewards;

    protected override void Started()
    {
        base.Started();
        // A clip that hid them may never get to its end while another room shows.
        _ = new InRoom(this, BringBack);
    }

    void BringBack(bool shows)
    {
        if (!shows) SetMenu(true);
    }

    protected override void SetupMenuReferences()
    {
        base.SetupMenuReferences();
        dayRewards = Scenes.First<WFDayReward>()?.Object is { Name: "DayRewards" } calendar ? calendar : null;
    }

    public override void SetMenu(bool value)
    {
        base.SetMenu(value);
        if (dayRewards.Live() is { } calendar) calendar.Active = value;
    }

    protected override void AfterLoad()
    {
        base.AfterLoad();
        SetMenu(true);
    }
}
