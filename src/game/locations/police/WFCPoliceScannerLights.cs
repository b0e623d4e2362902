namespace Wrenfold.Custom.Police;

/// <summary>What a scanner shows while it works: a light that sweeps over the glass and back, and a bar that fills and empties.</summary>
public sealed class WFCPoliceScannerLights : WFBehaviour
{
    const float FillStep = 0.25f, Full = 1, EmptyStep = 0.3f;

    /// <summary>The bar, from its first lamp on.</summary>
    public SceneObject[] loadingList = [];

    /// <summary>It works; it waits.</summary>
    public SpriteDisplay? redLight, greenLight;
    public Transform? scanLight;

    /// <summary>Where the sweeping light rests and turns, and how fast it goes there and back.</summary>
    public float scanFrom = -7.172f, scanTo = -6.327f, speed = 0.8f, speedBack = 0.9f;

    readonly OneRun scanning;

    public WFCPoliceScannerLights() => scanning = new(this);

    protected override void Started()
    {
        Rest();
        SaveCare.Of(this).Settle(scanning.Stop);
    }

    public void StartWait() => scanning.Start(Wait());

    Steps Wait()
    {
        try
        {
            Show(works: true);
            Sweep(scanTo, speed, LightBack);
            foreach (var lamp in loadingList)
            {
                lamp.Active = true;
                yield return FillStep;
            }
            yield return Full;
            for (var i = loadingList.Length - 1; i >= 0; i--)
            {
                loadingList[i].Active = false;
                yield return EmptyStep;
            }
        }
        finally
        {
            Rest();
        }
    }

    void LightBack() => Sweep(scanFrom, speedBack, null);

    void Sweep(float to, float pace, Action? then)
    {
        if (scanLight.Live() is { } light) Glide.LocalPlace(this, light.Object, new(to, light.LocalPosition.Y), speed: pace, ease: Ease.InSine, then: then);
    }

    void Rest()
    {
        Glide.Stop(this);
        foreach (var lamp in loadingList) lamp.Active = false;
        if (scanLight.Live() is { } light) light.LocalPosition = light.LocalPosition with { X = scanFrom };
        Show(works: false);
    }

    void Show(bool works)
    {
        scanLight.Live()?.Object.Active = works;
        redLight.Live()?.Enabled = works;
        greenLight.Live()?.Enabled = !works;
    }
}
