namespace Wrenfold.Custom;

/// <summary>
/// Washes the car in the bay. Each of five buttons calls a tool, and sends back the one that was there before. The one in the
/// middle sends all away.
/// </summary>
public sealed class WFCGarageCarWasher : WFBehaviour
{
    public enum Modules { Wash, Soap, Scrub, Rinse, Dryer, none }

    const float EffectDelay = 1, EffectTime = 30, BlinkTime = 0.5f;

    public Modules currentModule = Modules.none;

    /// <summary>The last tool has left, and the next one is there.</summary>
    public bool isGone = true, isRedy;

    /// <summary>The button through which the car leaves.</summary>
    public RObject entranceButtonObject = new();
    public WFClickableObject? wash, soap, scrub, rinse, dryer, start;

    /// <summary>The effects of the car that stands in the bay; without one there are none.</summary>
    [Unsaved] public WFEInstantiateParticleSystem? wet, spark, bubble;
    public WFCGarageWaterTankCtrl? waterCtrl;
    public RComponent soapModu = new();
    public WFCGarageCarWasherWater? washerScript;
    public WFCGarageCarWasherScrub? scrubScript;
    public WFCGarageCarWasherDryer? dryerScript;

    /// <summary>The lights of the buttons.</summary>
    public SceneObject? washOn, soapOn, scrubOn, rinseOn, dryerOn;

    /// <summary>Shows that no car can leave.</summary>
    public SceneObject? startButtonOff;

    /// <summary>Shows until the first wash.</summary>
    public SceneObject? dummyClick;

    readonly OneRun choosing, water, sparks, bubbles;
    readonly WorkLock buttons;

    public WFCGarageCarWasher() => (choosing, water, sparks, bubbles, buttons) = (new(this), new(this), new(this), new(this), new(this));

    WFCGarageCarWasherSoap? SoapTool => soapModu.GetTarget<WFCGarageCarWasherSoap>();
    WFCGarageEntranceButton? entranceButton => entranceButtonObject.Target?.First<WFCGarageEntranceButton>();

    protected override void Started()
    {
        RefWait.When(this, Join, entranceButtonObject);
        Taps.Hear(this, wash, () => Choose(Modules.Wash));
        Taps.Hear(this, soap, () => Choose(Modules.Soap));
        Taps.Hear(this, scrub, () => Choose(Modules.Scrub));
        Taps.Hear(this, rinse, () => Choose(Modules.Rinse));
        Taps.Hear(this, dryer, () => Choose(Modules.Dryer));
        Taps.Hear(this, start, Cancel);
        SaveCare.Of(this).Settle(Rest);
        CallForWater();
    }

    void Join()
    {
        if (entranceButton is not { } exit) return;
        exit.carRecivedEvent += OnCarRecived;
        exit.carLeftEvent += OnCarLeft;
        AtEnd(() =>
        {
            exit.carRecivedEvent -= OnCarRecived;
            exit.carLeftEvent -= OnCarLeft;
        });
    }

    void OnCarRecived() => startButtonOff.Live()?.Active = false;

    void OnCarLeft() => startButtonOff.Live()?.Active = true;

    void Choose(Modules module)
    {
        if (currentModule == module || wet.Live() == null) return;
        entranceButton?.TurnButtonOff();
        startButtonOff.Live()?.Active = true;
        BringToolBack();
        currentModule = module;
        choosing.Start(SetButtonCorutine());
    }

    public void BringToolBack()
    {
        LightOf(currentModule).Live()?.Active = false;
        switch (currentModule)
        {
            case Modules.Wash or Modules.Rinse:
                washerScript.Live()?.MoveWaterBack();
                break;
            case Modules.Soap:
                SoapTool?.MoveSoapBack();
                break;
            case Modules.Scrub:
                scrubScript.Live()?.MoveScrubBack();
                break;
            case Modules.Dryer:
                dryerScript.Live()?.MoveDryerBack();
                break;
        }
    }

    SceneObject? LightOf(Modules module) => module switch
    {
        Modules.Wash => washOn,
        Modules.Soap => soapOn,
        Modules.Scrub => scrubOn,
        Modules.Rinse => rinseOn,
        Modules.Dryer => dryerOn,
        _ => null,
    };

    Steps SetButtonCorutine()
    {
        while (!isGone) yield return Wait.Frame;
        isRedy = false;
        var module = currentModule;
        // The light of the step before may have been left on.
        if (module > Modules.Wash) LightOf(module - 1).Live()?.Active = false;
        LightOf(module).Live()?.Active = true;
        CarWashTool? tool = module switch
        {
            Modules.Wash or Modules.Rinse => washerScript,
            Modules.Soap => SoapTool,
            Modules.Scrub => scrubScript,
            Modules.Dryer => dryerScript,
            _ => null,
        };
        tool.Live()?.MoveToPosition();
        while (!isRedy) yield return Wait.Frame;
        switch (module)
        {
            case Modules.Wash or Modules.Rinse:
                WashTheCar();
                break;
            case Modules.Soap:
                SoapTheCar();
                break;
            case Modules.Scrub:
                ScrubTheCar();
                break;
            case Modules.Dryer:
                DryTheCar();
                break;
        }
        dummyClick.Live()?.Active = false;
    }

    public void WashTheCar()
    {
        isRedy = false;
        washerScript.Live()?.Wash();
        if (waterCtrl.Live() is { } tank && tank.WaterLvl()) tank.LowerWaterLvl();
        CallForWater();
        Begin(water, wet);
        bubbles.Stop();
        sparks.Stop();
        ClearMud();
        Foam?.Rinse();
    }

    public void SoapTheCar()
    {
        isRedy = false;
        SoapTool?.Soap();
        water.Stop();
        Begin(bubbles, bubble);
        sparks.Stop();
        Foam?.Lather(bubble.Live()?.particleSys.Live()?.StartColor ?? Color.White);
    }

    public void ScrubTheCar()
    {
        isRedy = false;
        scrubScript.Live()?.Scrub();
        ClearMud();
    }

    public void DryTheCar()
    {
        isRedy = false;
        dryerScript.Live()?.Drye();
        water.Stop();
        bubbles.Stop();
        Begin(sparks, spark);
        Foam?.Rinse();
    }

    /// <summary>A lamp on the empty tank blinks until somebody fills it.</summary>
    void CallForWater()
    {
        if (waterCtrl.Live() is { } tank && !tank.WaterLvl() && !HasCalls(nameof(Blink1)) && !HasCalls(nameof(Blink2))) Blink1();
    }

    public void Blink1()
    {
        waterCtrl.Live()?.Call(true);
        CallLater(nameof(Blink2), BlinkTime);
    }

    public void Blink2()
    {
        waterCtrl.Live()?.Call(false);
        CallLater(nameof(Blink1), BlinkTime);
    }

    /// <summary>There is water again.</summary>
    internal void StopBlinking()
    {
        CancelCalls(nameof(Blink1));
        CancelCalls(nameof(Blink2));
        waterCtrl.Live()?.Call(false);
    }

    CarFoam? Foam => wet.Live()?.Object.FirstAbove<WFCGarageCarTire>()?.Object.FirstBelow<CarFoam>();

    static void Begin(OneRun timer, WFEInstantiateParticleSystem? effect)
    {
        if (effect.Live() is { } shown) timer.Start(Part(shown), WhileRunning.Beside);
    }

    static Steps Part(WFEInstantiateParticleSystem effect)
    {
        try
        {
            yield return EffectDelay;
            effect.Live()?.Set(true);
            yield return EffectTime;
        }
        finally
        {
            // The car may have left meanwhile, and another one is washed.
            effect.Live()?.Set(false);
        }
    }

    void ClearMud()
    {
        if (wet.Live()?.Object.FirstAbove<WFCGarageCarTire>()?.carMud.Live() is not { } mud) return;
        mud.mudy = 0;
        mud.SlowUpdateMud();
    }

    void Cancel()
    {
        // What plays already runs out by itself.
        foreach (var (timer, effect) in (ReadOnlySpan<(OneRun, WFEInstantiateParticleSystem?)>)[(water, wet), (sparks, spark), (bubbles, bubble)])
            if (effect.Live() is { particleSys.IsEmitting: false }) timer.Stop();
        choosing.Start(MidleButtonCorutine());
    }

    Steps MidleButtonCorutine()
    {
        BringToolBack();
        while (!isGone) yield return Wait.Frame;
        Finish();
    }

    /// <summary>The car may leave.</summary>
    internal void Finish()
    {
        currentModule = Modules.none;
        if (entranceButton is { } exit && exit.currentCar.Live() != null)
        {
            exit.TurnButtonOn();
            startButtonOff.Live()?.Active = false;
        }
    }

    /// <summary>None of them works while a tool goes home.</summary>
    public void SetButtonsActive(bool active)
    {
        buttons.Release();
        if (!active) buttons.Take(wash, soap, scrub, rinse, dryer, start);
    }

    /// <summary>A wash that the end of the day cuts off is over.</summary>
    void Rest()
    {
        choosing.Stop();
        water.Stop();
        bubbles.Stop();
        sparks.Stop();
        buttons.Release();
        for (var module = Modules.Wash; module < Modules.none; module++) LightOf(module).Live()?.Active = false;
        (isGone, isRedy) = (true, false);
        if (currentModule != Modules.none) Finish();
    }
}
