namespace Wrenfold.Tests;

/// <summary>Sauce and spices over what lies on the table.</summary>
public sealed class SeasoningTests : AtHome
{
    static float Lean(string thing) => MathF.IEEERemainder(Thing(thing).Sprites!.LocalRotation, 360);

    static bool Flows(string thing) => Thing(thing).Object.FirstBelow<ParticleEffect>()!.IsEmitting;

    void Take(string thing, Vector2 to) => HoldAt(Thing(thing), to).Rest(0.2f);

    [Fact]
    public void KetchupTipsToTheSideOfTheFoodAndNeverOverADrink()
    {
        Open("Kitchen", 0.8f);
        var told = new List<string>();
        var bottle = Thing("ketchup").Object.First<WFEKetchup>()!;
        bottle.OnStartSaucing += food => told.Add("on " + food.Name);
        bottle.OnStopSaucing += food => told.Add("off " + food.Name);
        var food = MiddleOf(Thing("pancakes"));
        Take("ketchup", food + new Vector2(0.1f, 0.4f));
        Assert.Equal((135, true), (MathF.Round(Lean("ketchup")), Flows("ketchup")));
        finger.Move(finger.Place + new Vector2(-0.25f, 0)).Rest(0.4f);
        Assert.Equal((-135, true), (MathF.Round(Lean("ketchup")), Flows("ketchup")));
        finger.Move(finger.Place + new Vector2(0, 1.5f)).Rest(0.4f);
        Assert.Equal((0, false), (Lean("ketchup"), Flows("ketchup")));
        Assert.Equal(["on pancakes", "off pancakes"], told.Distinct());
        Assert.Single(told, "off pancakes");

        // Let go, or saved, in the middle of it, it stands upright.
        finger.Move(finger.Place - new Vector2(0, 1.5f)).Rest(0.4f);
        Assert.True(Flows("ketchup"));
        Open("Kitchen", 0.8f);
        Assert.Equal((0, Vector2.Zero, false), (Lean("ketchup"), Thing("ketchup").Sprites!.LocalPosition, Flows("ketchup")));
    }

    [Fact]
    public void HerbsAreSprinkledOnlyWhereSomethingLiesOnThePlate()
    {
        Open("Kitchen", 0.8f);
        var plate = Thing("breakfast").Object.FirstBelow<WFSocket>()!;
        Take("herbs", plate.WorldPosition + new Vector2(0, 0.35f));
        Assert.True(Flows("herbs"));
        finger.Move(finger.Place + new Vector2(0, 1.5f)).Rest(0.4f);
        Assert.Equal((0, false), (Lean("herbs"), Flows("herbs")));
        finger.Move(plate.WorldPosition + new Vector2(2, -1.5f)).Up().Rest(0.5f);
        Take("pancakes", plate.WorldPosition + new Vector2(1, -1.5f));
        finger.Up();
        Take("herbs", plate.WorldPosition + new Vector2(0, 0.35f));
        Assert.False(Flows("herbs"));
        finger.Up();
    }
}
