namespace Wrenfold.Custom.Airport;

/// <summary>The steward's button. It blinks while somebody calls; one tap answers all of them.</summary>
public sealed class WFCAirportStuwardessAnswerBtn : WFInteractive
{
    public bool isOn;
    public WFCAirportStuwardessCallBtn[] btns = [];

    readonly Hold waiting = new();

    protected override void Started()
    {
        AtEnd(waiting.Release);
        if (!isOn) Rest();
    }

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (!isOn) return;
        isOn = false;
        foreach (var call in btns) call.Live()?.TurnOff();
        Rest();
    }

    public void TurnOn()
    {
        if (isOn) return;
        isOn = true;
        waiting.Release();
        Object.First<WFEClickObjectAnimation>()?.PlayAnimation(true);
    }

    /// <summary>Without a call there is nothing to answer.</summary>
    void Rest()
    {
        if (Object.First<BoxCollider>() is { } touched) waiting.Take(touched);
        Run(BeStill());
    }

    /// <summary>The press that answers sets the frames going as well: they stop after it.</summary>
    Steps BeStill()
    {
        yield return Wait.Frame;
        if (!isOn) Object.First<WFEClickObjectAnimation>()?.StandStill();
    }
}
