namespace Wrenfold.Custom.Street;

/// <summary>The hours go by behind a window, and now and then it rains.</summary>
public sealed class WCFStreetBedroomWeather : WFBehaviour
{
    const float FadeTime = 1, CrossTime = 0.5f;

    /// <summary>From morning to evening.</summary>
    public List<SceneObject> dayCycles = [];

    /// <summary>The drops, and the sky behind them.</summary>
    public SceneObject? rain, rainBg;

    /// <summary>Seconds of each hour.</summary>
    public float waitTime = 20;

    /// <summary>That it rains after a change, from 0 to 1.</summary>
    public float rainChance = 0.3f;

    protected override void Started()
    {
        if (dayCycles.Count > 0 && rain.Live() is { } drops && rainBg.Live() is { } sky) Run(Weather(drops, sky));
    }

    void Fade(SceneObject picture, float alpha, float time = 0) => Tweens.Fade(picture, alpha, new() { Time = time, Owner = this, Ease = Ease.Linear });

    Steps Weather(SceneObject drops, SceneObject sky)
    {
        var hours = new Ring(dayCycles.Count);
        var hour = hours.Random();
        Fade(sky, 0);
        drops.Active = false;
        for (var i = 0; i < dayCycles.Count; i++)
        {
            Fade(dayCycles[i], i == hour ? 1 : 0);
            dayCycles[i].Active = i == hour;
        }
        while (true)
        {
            yield return waitTime;
            var (previous, wasRaining) = (dayCycles[hour], drops.Active);
            hour = hours.Next(hour);
            if (Chance.Value <= rainChance)
            {
                // Nobody sees the hours pass while it rains.
                if (!wasRaining)
                {
                    drops.Active = true;
                    Fade(sky, 1, FadeTime);
                    yield return FadeTime;
                }
            }
            else
            {
                var next = dayCycles[hour];
                next.Active = true;
                Fade(next, 1, wasRaining ? 0 : FadeTime);
                if (wasRaining)
                {
                    yield return Wait.Frame;
                    Fade(sky, 0, FadeTime);
                    yield return FadeTime;
                    drops.Active = false;
                }
                else yield return CrossTime;
            }
            if (!previous.Active || previous == dayCycles[hour]) continue;
            Fade(previous, 0, FadeTime);
            yield return FadeTime;
            previous.Active = false;
        }
    }
}
