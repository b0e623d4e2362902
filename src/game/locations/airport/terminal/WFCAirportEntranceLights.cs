namespace Wrenfold.Custom.Airport;

/// <summary>Lamps over a door that come on one by one to the right, go out to the left, and then the other way round, for ever.</summary>
public sealed class WFCAirportEntranceLights : WFBehaviour
{
    const float Pause = 1, StepTime = 0.1f;

    /// <summary>From left to right.</summary>
    public SceneObject[] lights = [];

    protected override void Started()
    {
        foreach (var lamp in lights) lamp.Active = false;
        Run(Chase());
    }

    Steps Chase()
    {
        while (true)
        {
            yield return Wait.Inner(LightsOnRight());
            yield return Wait.Inner(LightsOffRight());
            yield return Wait.Inner(LightsOnLeft());
            yield return Wait.Inner(LightsOffLeft());
        }
    }

    Steps LightsOnRight() => Switch(true, toTheRight: true);
    Steps LightsOffRight() => Switch(false, toTheRight: false);
    Steps LightsOnLeft() => Switch(true, toTheRight: false);
    Steps LightsOffLeft() => Switch(false, toTheRight: true);

    Steps Switch(bool lit, bool toTheRight)
    {
        yield return Pause;
        for (var i = 0; i < lights.Length; i++)
        {
            lights[toTheRight ? i : lights.Length - 1 - i].Active = lit;
            yield return StepTime;
        }
    }
}
