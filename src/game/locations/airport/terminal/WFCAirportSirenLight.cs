namespace Wrenfold.Custom.Airport;

/// <summary>A lamp that pulses from one tap to the next, while its room shows.</summary>
public sealed class WFCAirportSirenLight : WFBehaviour
{
    /// <summary>How much of its light comes or goes in a second.</summary>
    const float Speed = 2;

    public bool playFromStart;

    /// <summary>What pulses.</summary>
    public SceneObject? sirenLight;
    public bool isOn;

    readonly OneRun pulse;
    SpriteDisplay? sR;
    InRoom? view;

    public WFCAirportSirenLight() => pulse = new(this);

    protected override void Started()
    {
        sR = sirenLight!.First<SpriteDisplay>();
        isOn |= playFromStart;
        Taps.Hear(this, Object.First<IInput>(), Clicked);
        view = new(this, OnView);
    }

    public void StartLight()
    {
        isOn = true;
        if (view is { Shows: true }) pulse.Start(Fade());
    }

    /// <summary>It stays as bright as it was.</summary>
    public void StopLight()
    {
        isOn = false;
        pulse.Stop();
    }

    void Clicked()
    {
        if (isOn) StopLight();
        else StartLight();
    }

    void OnView(bool shows)
    {
        if (!shows) pulse.Stop();
        else if (isOn) pulse.Start(Fade());
    }

    Steps Fade()
    {
        while (true)
        {
            for (; sR!.Color.A < 1; Add(Speed)) yield return Wait.Frame;
            for (; sR.Color.A > 0; Add(-Speed)) yield return Wait.Frame;
        }
    }

    void Add(float speed) => sR!.Color = sR.Color with { A = Math.Clamp(sR.Color.A + speed * Clock.FrameTime, 0, 1) };
}
