namespace Wrenfold.Custom;

/// <summary>Puts the corner buttons away while one looks into the hamsters' tank.</summary>
public sealed class WFCDaycareCharControler : WFBehaviour
{
    protected override void Started()
    {
        // The map brings the last one of the row, with the cars.
        var buttons = Scenes.All<Transform>().FindAll(static one => one.Name is "TopCornerButtons" or "car-list");
        _ = new InRoom(this, static room => room == "HamsterTank", isTank =>
        {
            foreach (var one in buttons)
                if (one.Live() is { } button) button.Object.Active = !isTank;
        });
    }
}
