namespace Wrenfold.Custom;

/// <summary>Puts the corner buttons away while one looks into the hamsters' tank.</summary>
public sealed class WFCDaycareCharControler : WFBehaviour
{
    protected override void Started()
    {
        var button = Scenes.All<Transform>().Find(static one => one.Name == "TopCornerButtons");
        _ = new InRoom(this, static room => room == "HamsterTank", isTank =>
        {
            if (button.Live() is { } buttons) buttons.Object.Active = !isTank;
        });
    }
}
