namespace Wrenfold.Custom.Home;

/// <summary>A taxi stop. The taxi that is sent off drives to the town.</summary>
public sealed class WFCHomeTaxiCall : CarCall
{
    const int MapScene = 2;

    /// <summary>Seconds from the start to the town.</summary>
    public float mapDelay = 1;

    public void CallTaxi(bool onlyCall) => Call(onlyCall);

    private protected override void DrivesOff() => Run(OpenMap(mapDelay));

    /// <summary>A press changes its picture already.</summary>
    private protected override void ShowButton()
    {
        if (button.Live()?.Object.First<WFCHomeTaxiButton>() is { } look && look.isOn != carcalled) look.CallTaxi();
    }

    /// <summary>Everybody is saved in the taxi, and comes back with it.</summary>
    Steps OpenMap(float openMapDelay)
    {
        yield return openMapDelay;
        if (SideScene.CanLeave(this) && Scenes.Load(MapScene) != null)
        {
            if (car.Live() is { } taxi) WFCHomeTaxiRiders.TakeAlong(taxi);
            yield break;
        }
        while (IsDriving) yield return Wait.Frame;
        FetchGuests(true);
    }
}
