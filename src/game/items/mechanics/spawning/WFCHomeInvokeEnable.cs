namespace Wrenfold.Custom;

/// <summary>Its things come one by one, each when it likes.</summary>
public sealed class WFCHomeInvokeEnable : WFBehaviour
{
    public SceneObject?[] items = [];

    /// <summary>The earliest and the latest second.</summary>
    public float[] time = [0, 0];

    protected override void Started()
    {
        // They come anew each day.
        List<SceneObject> here = [];
        SaveCare.Of(this).Settle(() =>
        {
            here = [.. items.OfType<SceneObject>().Where(static item => item.Live() is { Active: true })];
            foreach (var item in here) item.Active = false;
        }).Resume(() => here.ForEach(static item => item.Active = true));
        foreach (var item in items)
            if (item.Live() is { Active: false } thing) Run(YShow(thing, Chance.Float(time[0], time[1])));
    }

    static Steps YShow(SceneObject thing, float delay)
    {
        yield return delay;
        if (thing.Live() != null) thing.Active = true;
    }
}
