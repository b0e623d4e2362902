namespace Wrenfold.Custom.Street;

/// <summary>Screens that show one film after the other while they are on.</summary>
public sealed class WFCStreetSkateTV : WFBehaviour
{
    /// <summary>Seconds for each picture.</summary>
    public float waitTime = 1;
    public SceneObject[] screens = [];

    readonly OneRun run;
    [Stored] bool isOn;
    int index;

    public WFCStreetSkateTV() => run = new(this);

    protected override void Started()
    {
        var films = new OneShown(screens);
        _ = new TapSwitch(this, Object.First<WFClickableObject>(), isOn, on =>
        {
            isOn = on;
            if (on) run.Start(TvOn(films));
            else run.Stop();
            if (!on) films.Index = -1;
        });
    }

    /// <summary>It goes on where it stopped.</summary>
    Steps TvOn(OneShown films)
    {
        for (; ; index = new Ring(screens.Length).Next(index))
        {
            films.Index = index;
            yield return waitTime;
        }
    }
}
