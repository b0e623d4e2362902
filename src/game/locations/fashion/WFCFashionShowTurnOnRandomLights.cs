namespace Wrenfold.Custom;

/// <summary>One lamp after the other, never the same twice in a row. A press turns them off and on, and a model makes all of them blink.</summary>
public sealed class WFCFashionShowTurnOnRandomLights : WFBehaviour
{
    const float Step = 0.5f, ModelTime = 2;
    const int Flips = 6;

    public SceneObject[] lights = [];

    readonly OneRun show;
    OneShown? lamps;
    TapSwitch? power;

    public WFCFashionShowTurnOnRandomLights() => show = new(this);

    protected override void Started()
    {
        lamps = new(lights);
        power = new(this, Object.First<WFClickableObject>(), true, on =>
        {
            if (on) show.Start(Light());
            else
            {
                show.Stop();
                lamps.Index = -1;
            }
        });
    }

    Steps Light()
    {
        while (true)
        {
            lamps!.Random();
            yield return Step;
        }
    }

    /// <summary>Somebody steps into the light: content calls it.</summary>
    public void Model()
    {
        if (power is { On: true }) show.Start(Blink());
    }

    Steps Blink()
    {
        Set(true);
        yield return ModelTime;
        for (var flip = 1; flip <= Flips; flip++)
        {
            Set(flip % 2 == 0);
            yield return Step;
        }
        yield return Wait.Inner(Light());

        void Set(bool lit)
        {
            foreach (var lamp in lights)
                if (lamp.Live() != null) lamp.Active = lit;
        }
    }
}
