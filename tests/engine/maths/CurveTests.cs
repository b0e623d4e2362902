/*
 * Checks what a Curve gives between its keys and outside of them, and that it sorts its keys by
 * time.
 */
namespace Wrenfold.Engine.Tests;

public class CurveTests
{
    /// <summary>
    /// The line climbs 5 for each unit of time. At 2.5 a loop is back at 0.5 and gives 2.5, while
    /// back and forth stands at 1.5 and gives 7.5; at -0.5 the two change places.
    /// </summary>
    [Theory]
    [InlineData(CurveEnd.Default, 2.5f, 10)]
    [InlineData(CurveEnd.Hold, -1, 0)]
    [InlineData(CurveEnd.Loop, 2.5f, 2.5f)]
    [InlineData(CurveEnd.Loop, -0.5f, 7.5f)]
    [InlineData(CurveEnd.BackAndForth, 2.5f, 7.5f)]
    [InlineData(CurveEnd.BackAndForth, -0.5f, 2.5f)]
    public void TheEndsDecideWhatComesOutsideOfTheKeys(CurveEnd end, float time, float expected)
    {
        var curve = Curve.Line(new(0, 0), new(2, 10));
        curve.Before = curve.After = end;
        Assert.Equal(expected, curve.At(time), 4);
    }

    [Fact]
    public void WeightsBendACurveAndEndlessTangentsMakeSteps()
    {
        var level = new Curve(new CurveKey(0, 0), new CurveKey(1, 1));
        // With level tangents the curve is 3t² - 2t³, so 0.25 gives 0.1875 - 0.03125.
        Assert.Equal(0.15625f, level.At(0.25f), 5);

        var late = new Curve(new CurveKey(0, 0) { Weights = KeyWeights.Out, OutWeight = 0.9f }, new CurveKey(1, 1));
        Assert.True(late.At(0.5f) < 0.4f);
        Assert.Equal(1, late.At(1));

        // The endless tangent leaves the first key, so its value holds until the very time of the
        // next.
        var step = new Curve(new CurveKey(0, 3, 0, float.PositiveInfinity), new CurveKey(1, 5));
        Assert.Equal(3, step.At(0.99f));
        Assert.Equal(5, step.At(1));
    }

    [Fact]
    public void KeysStandInTheOrderOfTheirTimes()
    {
        var curve = new Curve(new CurveKey(2, 20), new CurveKey(0, 1), new CurveKey(1, 10));
        Assert.Equal([1, 10, 20], Enumerable.Range(0, curve.Count).Select(i => curve[i].Value));
    }
}
