namespace Wrenfold.Tests;

/// <summary>Places for piles and for what belongs to them: mats, a dish rack, a basket of logs, a crate of bottles.</summary>
public sealed class StackPlaceTests : AtHome
{
    static WFSocket Socket(string name) => Scenes.All<WFSocket>().Find(place => place.Name == name || place.Object.Parent?.Name == name)!;

    static int Above(string thing) => Thing(thing).Object.First<WFEStackable>()!.stack.Count;

    [Fact]
    public void AMatTakesOnePlateAndNoPile()
    {
        Open("Kitchen", 0.35f);
        var floor = new Vector2(Thing("plate").WorldPositionX + 6, 0.9f);
        Carry(Thing("plate-honey"), floor);
        Carry(Thing("plate-mint"), floor + new Vector2(1, 0));
        Go("Kitchen", 0.61f);
        var mat = The<WFSocket>("place-mat").WorldPosition;
        Carry(Thing("plate-honey"), mat + new Vector2(0, 0.1f));
        Assert.Equal("place-mat", Thing("plate-honey").CurrentSocketParent?.Name);
        Carry(Thing("plate-mint"), mat + new Vector2(0.05f, 0.15f));
        Assert.Equal(0, Above("plate-honey"));
        for (var day = 2; day <= 3; day++)
        {
            Open("Kitchen", 0.61f);
            Assert.Equal("place-mat", Thing("plate-honey").CurrentSocketParent?.Name);
            Assert.Equal(0, Above("plate-honey"));
        }
    }

    [Fact]
    public void TheRackHoldsAPileOfOneKind()
    {
        Open("Kitchen", 0.35f);
        var rack = Socket("dish-rack").WorldPosition;
        Carry(Thing("plate-honey"), rack + new Vector2(0, 0.1f));
        Assert.Equal("place", Thing("plate-honey").CurrentSocketParent?.Name);
        Carry(Thing("plate-mint"), rack + new Vector2(0.32f, 0.25f));
        Carry(Thing("plate-rose"), rack + new Vector2(0, 0.3f));
        Carry(Thing("cup-mint"), rack + new Vector2(0.1f, 0.4f));
        for (var day = 1; day <= 3; day++)
        {
            if (day > 1) Open("Kitchen", 0.35f);
            Assert.Equal((2, 1), (Above("plate-honey"), Socket("dish-rack").Count));
            Assert.Null(Thing("cup-mint").CurrentSocketParent);
        }
        Carry(Thing("cup-mint"), rack + new Vector2(2, -2.3f));
        Carry(Thing("plate-rose"), rack + new Vector2(0.4f, -2));
        Assert.Equal(1, Above("plate-honey"));
    }

    [Theory, InlineData("plate-honey"), InlineData("plate-honey", "plate-mint")]
    public void FoodStaysWhereAPlateInTheRackIsOnlyTapped(params string[] pile)
    {
        Open("Kitchen", 0.35f);
        foreach (var plate in pile) Carry(Thing(plate), Socket("dish-rack").WorldPosition + new Vector2(0, 0.1f + 0.2f * Array.IndexOf(pile, plate)));
        Assert.Equal(pile.Length - 1, Above("plate-honey"));
        Assert.True(Thing(pile[^1]).Object.FirstBelow<WFSocket>()!.Receive(Thing("pancakes")));
        for (var day = 1; day <= 2; day++)
        {
            if (day > 1) Open("Kitchen", 0.35f);
            finger.Tap(Thing(pile[0]).WorldPosition + new Vector2(0, 0.03f)).Rest(1);
            Assert.Equal(pile[^1], Thing("pancakes")?.CurrentSocketParent?.Object.FirstAbove<WFDraggableObject>()?.Name);
        }
    }

    [Theory]
    [InlineData("plate-honey", "food", "food/pancakes", false)]
    [InlineData("cup-mint", "straw", "cinema/foyer/Straw", true)]
    public void ADishComesIntoTheRackWithoutItsMealButWithItsStraw(string dish, string place, string content, bool stays)
    {
        Open("Kitchen", 0.35f);
        var thing = Resources.Get<Template>(content)!.Copy(Thing(dish).WorldPosition3).First<WFDraggableObject>()!;
        stage.Frames(2);
        var inside = Thing(dish).Object.AllBelow<WFSocket>().Find(socket => socket.Name == place)!;
        Assert.True(inside.Receive(thing));
        Carry(Thing(dish), Socket("dish-rack").WorldPosition + new Vector2(0, 0.1f));
        Assert.Equal(("place", stays), (Thing(dish).CurrentSocketParent?.Name, inside.Count == 1));
    }

    [Fact]
    public void WhatIsServedOnAPlateGoesWithItAndKeepsItOutOfPiles()
    {
        Open("Kitchen", 0.35f);
        var floor = new Vector2(Thing("plate").WorldPositionX + 3, 0.9f);
        Carry(Thing("plate-honey"), floor);
        Go("Kitchen", 0.52f);
        Carry(Thing("pancakes"), floor + new Vector2(0, 0.4f));
        Assert.Equal("food", Thing("pancakes").CurrentSocketParent?.Name);
        for (var day = 2; day <= 3; day++)
        {
            Open("Kitchen", 0.35f);
            var plate = Thing("plate-honey");
            finger.Down(plate.WorldPosition + new Vector2(0, 0.03f)).Rest(0.2f).Move(Thing("plate-mint").WorldPosition + new Vector2(0, 0.1f)).Rest(0.2f);
            Assert.True(plate.IsMoving);
            finger.Up().Rest(1);
            Assert.Equal(2, Above("plate"));
            Assert.Equal(plate.Object, Thing("pancakes").Object.Parent!.FirstAbove<WFDraggableObject>()?.Object);
            finger.Down(plate.WorldPosition + new Vector2(0, 0.03f)).Rest(0.2f).Move(floor).Rest(0.2f).Up().Rest(1);
        }
        Carry(Thing("pancakes"), floor + new Vector2(1.5f, 0));
        Carry(Thing("plate-honey"), Thing("plate-mint").WorldPosition + new Vector2(0, 0.1f));
        Assert.Equal(3, Above("plate"));
    }

    [Fact]
    public void NeitherFoodNorAMatLetsAPlateMakeAPileForTheOther()
    {
        Open("Kitchen", 0.61f);
        var plate = Thing("breakfast");
        var (mat, stackable) = (plate.CurrentSocketParent!, plate.Object.First<WFEStackable>()!);
        mat.Discard(plate);
        Assert.False(stackable.canStack);
        mat.Receive(plate);
        plate.Object.FirstBelow<WFEFoodItem>()!.GetObject<WFDraggableObject>()!.DestroyMe();
        Assert.False(stackable.canStack);
        mat.Discard(plate);
        Assert.True(stackable.canStack);
    }

    [Fact]
    public void BottlesStandInTheirCrateAndLieElsewhere()
    {
        string Look() => Thing("juice").Sprites!.MainSprite!.Sprite!.Name;

        Open("Kitchen", 0.35f);
        var home = Thing("juice").WorldPosition;
        for (var day = 1; day <= 3; day++)
        {
            Assert.EndsWith("standing", Look());
            finger.Down(MiddleOf(Thing("juice"))).Rest(0.2f).Move(home + new Vector2(1.5f, -0.4f)).Rest(0.2f);
            Assert.EndsWith("standing", Look());
            finger.Up().Rest(1);
            Assert.EndsWith("lying", Look());
            Open("Kitchen", 0.35f);
            Assert.EndsWith("lying", Look());
            Carry(Thing("juice"), home);
            Assert.Equal(home.X, Thing("juice").WorldPositionX, 0.01f);
            Assert.EndsWith("standing", Look());
            Open("Kitchen", 0.35f);
        }
    }

    [Fact]
    public void LogsLieOnEachOtherInTheBasket()
    {
        Open("LivingRoom", 0.1f);
        var pile = Socket("log-basket");
        for (var day = 1; day <= 3; day++)
        {
            if (day > 1) Open("LivingRoom", 0.1f);
            stage.Wait(1.2f);
            pile = Socket("log-basket");
            Assert.Equal([0, 0.22f], pile.DraggablesList.Select(static log => MathF.Round(log.LocalPositionY, 2)));
            var top = pile.GetDraggableAtIndex(1);
            finger.Down(MiddleOf(top)).Rest(0.2f).Move(pile.WorldPosition + new Vector2(-1.5f, -1)).Rest(0.2f).Up().Rest(1);
            Assert.Equal(1, pile.Count);
            finger.Down(MiddleOf(top)).Rest(0.2f).Move(pile.WorldPosition + new Vector2(0, 0.5f)).Rest(0.2f).Up().Rest(1);
            Assert.Equal(2, pile.Count);
        }
    }
}
