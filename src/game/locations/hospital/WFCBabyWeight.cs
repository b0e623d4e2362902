using System.Globalization;

namespace Wrenfold.Custom.Hospital;

/// <summary>Shows how heavy a baby is: each one always the same.</summary>
public sealed class WFCBabyWeight : WFBehaviour
{
    const float Lightest = 2.3f;

    /// <summary>Carries the text.</summary>
    public RObject rtext = new();

    public WorldText? Textnum => rtext.Target?.First<WorldText>();

    protected override void Started() => RefWait.When(this, () =>
    {
        SetWeightZero();
        WhileHeld.In(this, Object.FirstOwn<WFSocket>(), CalculateWeight, _ => SetWeightZero());
    }, rtext);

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
}
