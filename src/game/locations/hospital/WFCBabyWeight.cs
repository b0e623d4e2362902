using System.Globalization;

namespace Wrenfold.Custom.Hospital;

/// <summary>Shows how heavy a baby is: each one always the same.</summary>
public sealed class WFCBabyWeight : WFBehaviour
{
    const float Lightest = 2.3f;

    /// <summary>Carries the text.</summary>
    public RObject rtext = new();

    public WorldText? Textnum => rtext.Target?.First<WorldText>();

    protected override void Started()
    {
        var socket = Object.FirstBelow<WFSocket>();
        RefWait.When(this, () =>
        {
            if (socket.Live()?.FirstChild is { } baby) CalculateWeight(baby);
            else SetWeightZero();
        }, rtext);
        if (socket.Live() is not { } place) return;
        place.OnReceivedObject += HandleRecieve;
        place.OnRemovedObject += HandleRemove;
        AtEnd(() =>
        {
            place.OnReceivedObject -= HandleRecieve;
            place.OnRemovedObject -= HandleRemove;
        });
    }

    public void CalculateWeight(WFDraggableObject baby)
    {
        var number = MathF.Abs(baby.Object.First<WFIdentifier>()?.ID ?? 0);
        Show(number % 100 / 100 + Lightest);
    }

    public void SetWeightZero() => Show(0);

    void Show(float weight)
    {
        if (Textnum is { } text) text.Text = weight.ToString("000.00", CultureInfo.InvariantCulture);
    }

    void HandleRecieve(object sender, WFDraggableObject baby) => CalculateWeight(baby);

    void HandleRemove(object sender, WFDraggableObject baby) => SetWeightZero();
}
