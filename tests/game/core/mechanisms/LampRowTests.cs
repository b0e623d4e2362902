/*
 * Runs three lamps through four rhythms and samples once a second which are lit, then checks that
 * setting the row by hand ends the rhythm, so the lamps stay lit after the owner is removed.
 */
namespace Wrenfold.Tests;

public sealed class LampRowTests
{
    [Theory]
    [InlineData("blink", "111 000 000 111")]
    [InlineData("alternate", "101 010 101 010")]
    [InlineData("chase", "100 010 001 000")]
    [InlineData("fill", "100 110 111 111")]
    public void EachRhythmGoesOnUntilItIsStopped(string rhythm, string seen)
    {
        using var location = new Location();
        SceneObject[] lamps = [new("a"), new("b"), new("c")];
        var owner = Location.Clickable<WFClickableObject>("sign", location.Middle());
        var row = new LampRow(owner, lamps);
        if (rhythm == "blink") row.Blink(1, 2);
        if (rhythm == "alternate") row.Alternate(1);
        if (rhythm == "chase") row.Chase(1, pause: 1);
        if (rhythm == "fill") row.Fill(1, full: 1);
        location.stage.Wait(0.5f);
        var shown = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            shown.Add(string.Concat(lamps.Select(static lamp => lamp.Active ? '1' : '0')));
            // The owner is hidden between the first and second sample, and the rhythm must keep
            // its beat meanwhile: Blink(1, 2) is lit at 0.5 s, dark at 1.5 and 2.5, and lit again
            // at 3.5.
            owner.Active = i != 0;
            location.stage.Wait(1);
        }
        Assert.Equal(seen, string.Join(' ', shown));
        row.Set(true);
        owner.Object.Remove();
        location.stage.Wait(3);
        Assert.All(lamps, static lamp => Assert.True(lamp.Active));
    }
}
