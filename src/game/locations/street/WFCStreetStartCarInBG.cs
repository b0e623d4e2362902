namespace Wrenfold.Custom.Street;

/// <summary>Sends cars past a window, as long as somebody is in the room to see them.</summary>
public sealed class WFCStreetStartCarInBG : WFBehaviour
{
    public WFCStreetCarInBackground[] cars = [];
    public float waitTime = 2;
    public string roomName = "Dentist Waiting Room";

    readonly OneRun run;

    public WFCStreetStartCarInBG() => run = new(this);

    protected override void Started() => _ = new InRoom(this, name => name == roomName, shows =>
    {
        if (shows && cars.Length > 0) run.Start(Traffic());
        else run.Stop();
    });

    Steps Traffic()
    {
        while (true)
        {
            var car = cars[Chance.Int(0, cars.Length)];
            yield return waitTime;
            car.MoveCar();
            yield return waitTime;
        }
    }
}
