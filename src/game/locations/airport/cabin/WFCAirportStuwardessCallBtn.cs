namespace Wrenfold.Custom.Airport;

/// <summary>Calls the steward, and glows until he answers.</summary>
public sealed class WFCAirportStuwardessCallBtn : WFInteractive
{
    public WFCAirportStuwardessAnswerBtn? btn;
    public RObject turnedOnSprite = new(), turnedOffSprite = new();
    public bool isOn;

    readonly WorkLock called;

    public WFCAirportStuwardessCallBtn() => called = new(this);

    protected override void Started() => RefWait.When(this, Show, turnedOnSprite, turnedOffSprite);

    protected override void OnPointerDown(object sender, Vector2 position)
    {
        if (isOn) return;
        isOn = true;
        Show();
        btn.Live()?.TurnOn();
    }

    public void TurnOff()
    {
        isOn = false;
        Show();
    }

    /// <summary>One call is enough: until it is answered, the button is dead.</summary>
    void Show()
    {
        OneShown.Either(isOn, turnedOnSprite.Target, turnedOffSprite.Target);
        called.Release();
        if (isOn) called.Take(Object.First<BoxCollider>());
    }
}
