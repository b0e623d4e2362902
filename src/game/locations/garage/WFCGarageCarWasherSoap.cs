namespace Wrenfold.Custom;

/// <summary>The foam of a car wash, in the colour of the soap that was put into it.</summary>
public sealed class WFCGarageCarWasherSoap : CeilingTool
{
    const int BubblesOfCar = 6;

    /// <summary>The car there is its first child.</summary>
    public SceneObject? carSpot;

    /// <summary>For a bottle of soap.</summary>
    public WFSocket? socket;
    public RObject ceilingDor = new();

    /// <summary>One for each colour.</summary>
    public SceneObject[] pipes = [];
    public RComponent washManager = new();

    [Stored] int curentpipe;
    readonly OneRun colouring;

    public WFCGarageCarWasherSoap() => colouring = new(this);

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
    }

    public void Soap() => StartRun();

    public void MoveSoapBack() => MoveBack();

    void TakeSoap(object sender, WFDraggableObject bottle)
    {
        if (bottle.Object.First<WFCGarageSoapColor>() is not { } soap) return;
        foreach (var jet in particle) Tint(jet, soap.color);
        ShowPipe(false);
        curentpipe = soap.num;
        ShowPipe(true);
        colouring.Start(ChangeColor(soap));
    }

    void ShowPipe(bool isShown)
    {
        if (curentpipe < pipes.Length) pipes[curentpipe].Live()?.Active = isShown;
    }

    /// <summary>The next car foams in this colour too.</summary>
    Steps ChangeColor(WFCGarageSoapColor soap)
    {
        while (carSpot.Live() is not { Transform.Children.Count: > 0 }) yield return Wait.Frame;
        var parts = carSpot!.Transform.Children[0].Children;
        if (parts.Count <= BubblesOfCar || parts[BubblesOfCar].Object.First<WFEInstantiateParticleSystem>() is not { } bubbles) yield break;
        Tint(bubbles, soap.color);
        bubbles.Set(false);
    }

    static void Tint(WFEInstantiateParticleSystem? jet, Color color)
    {
        if (jet.Live()?.particleSys.Live() is { } effect) (effect.StartColor, effect.StartColor2) = (color, null);
    }
}
