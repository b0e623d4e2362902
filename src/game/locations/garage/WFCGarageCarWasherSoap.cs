namespace Wrenfold.Custom;

/// <summary>The foam of a car wash, in the colour of the soap that was put into it.</summary>
public sealed class WFCGarageCarWasherSoap : CeilingTool
{
    /// <summary>The car there is its first child.</summary>
    public SceneObject? carSpot;

    /// <summary>For a bottle of soap.</summary>
    public WFSocket? socket;
    public RObject ceilingDor = new();

    /// <summary>One for each colour.</summary>
    public SceneObject[] pipes = [];
    public RComponent washManager = new();

    [Stored] int curentpipe;

    /// <summary>Of the last bottle. Clear as long as there was none.</summary>
    [Stored] Color dye;

    protected override WFCGarageCarWasher? Washer => washManager.GetTarget<WFCGarageCarWasher>();
    protected override SceneObject? Light => Washer?.soapOn;
    protected override SceneObject? Door => ceilingDor.Target;
    protected override Vector2 RestPlace => new(459.45f, 10.71f);
    protected override Vector2 Approach => new(0, -6.1f);

    protected override void Started()
    {
        base.Started();
        if (socket.Live() is not { } tank) return;
        Sockets.Hear(this, tank, TakeSoap);
        if (tank.DraggablesList is [var bottle, ..]) TakeSoap(tank, bottle);
        else TintJets();
    }

    /// <summary>Each car foams in the colour of the jets.</summary>
    public void Soap()
    {
        Tint(BubblesOfCar);
        StartRun();
    }

    public void MoveSoapBack() => MoveBack();

    void TakeSoap(object sender, WFDraggableObject bottle)
    {
        if (bottle.Object.First<WFCGarageSoapColor>() is not { } soap) return;
        dye = soap.color;
        TintJets();
        ShowPipe(false);
        curentpipe = soap.num;
        ShowPipe(true);
        BubblesOfCar.Live()?.Set(false);
    }

    WFEInstantiateParticleSystem? BubblesOfCar =>
        carSpot.Live() is { Transform.Children: [var car, ..] } ? WFCGarageControlPanel.EffectsOf(car.Object).Bubble : null;

    void ShowPipe(bool isShown)
    {
        if (curentpipe < pipes.Length) pipes[curentpipe].Live()?.Active = isShown;
    }

    void TintJets()
    {
        foreach (var jet in particle) Tint(jet);
    }

    void Tint(WFEInstantiateParticleSystem? jet)
    {
        if (dye.A > 0 && jet.Live()?.particleSys.Live() is { } effect) (effect.StartColor, effect.StartColor2) = (dye, null);
    }
}
