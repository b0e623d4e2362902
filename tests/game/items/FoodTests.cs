/*
 * Feeds Grandma and handles food in the kitchen, checking bites, faces, cooking, melting and what
 * the next day keeps of them. A test usually opens the kitchen, brings her to the table, holds the
 * food at her mouth for some simulated time and reads the food's state and the sprite of her lips.
 * Calling Open while the finger is still down stands for a game closed in mid action. The helpers
 * search the scene at each use, so they also work after such a reopening.
 */
namespace Wrenfold.Tests;

/// <summary>People of the home who are fed, with fingers as small children have them, and what is left of a meal the next day.</summary>
public sealed class FoodTests : AtHome
{
    static WFECharacterController Grandma => Person("grandma");

    static Vector2 MouthOf(WFECharacterController person) => person.socketData.mouth!.WorldPosition;

    /// <summary>
    /// The expression is told by the sprite's name, which the tests search for words such as
    /// laughing or eating, or compare with the name from before the meal.
    /// </summary>
    static string LipsOf(WFECharacterController person) => person.Object.FirstBelow<WFEEmotions>()!.interior!.Sprite!.Name;

    static WFEFoodItem Food(string name) => Thing(name).Object.First<WFEFoodItem>()!;

    /// <summary>
    /// Places her three units to the left of the pancakes, so that they can be dragged to her.
    /// </summary>
    void ComeToTable() => TakeOut(Grandma, new(Thing("pancakes").WorldPositionX - 3, 0.5f));

    [Theory]
    [InlineData("rests", 0)]
    [InlineData("rolls", 0.12f)]
    public void WhoeverIsFedOpensTheMouthBitesAndChews(string how, float roll)
    {
        Open("Kitchen", 0.8f);
        ComeToTable();
        var (food, face, shares) = (Food("pancakes"), LipsOf(Grandma), new List<float>());
        food.OnStateChanged += shares.Add;
        finger.Down(MiddleOf(food)).Move(MouthOf(Grandma)).Rest(0.5f);
        Assert.Contains("laughing", LipsOf(Grandma));
        // Every second step is shifted by roll, so the finger trembles sideways by 0.12 in one
        // case and keeps still in the other. Trembling must neither interrupt a bite nor add one.
        for (var i = 0; i < 17; i++) finger.Move(MouthOf(Grandma) + new Vector2(i % 2 * roll, 0), 0.1f);
        // The pattern matches a list of exactly one element, so a second bite by this time fails
        // as well. The name of the case serves as the message.
        Assert.True(shares is [0.25f], how);
        Assert.Contains("eating", LipsOf(Grandma));
        finger.Rest(1.5f);
        Assert.Equal([0.25f, 0.5f], shares);

        // Let go, it lies there half eaten, and Grandma looks as before; so they do the next day.
        finger.Move(MouthOf(Grandma) + new Vector2(1.5f, -0.5f)).Up().Rest(1.5f);
        for (var day = 1; day <= 2; day++)
        {
            // The slice drops the first four characters, the folder in front: set/pancakes/bite-2
            // becomes pancakes/bite-2.
            Assert.Equal((1, "pancakes/bite-2"), (Food("pancakes").currentState, Food("pancakes").GetObject<WFDraggableObject>()!.Sprites!.MainSprite!.Sprite!.Name[4..]));
            Assert.Equal(face, LipsOf(Grandma));
            Open("Kitchen", 0.8f);
        }
    }

    [Fact]
    public void WhatLooksDifferentInAHandIsNoLessEatenThere()
    {
        Open("Kitchen", 0.8f);
        var food = Food("pancakes");
        // Gives the food a picture of its own for being dragged. Picking it up after a bite must
        // still show the bitten one.
        food.Object.Add<WFESpriteManager>().onDrag = food.foodSprites[0];
        food.ConsumeFood(true);
        finger.Down(MiddleOf(food)).Rest(0.3f);
        Assert.Equal("set/pancakes/bite-1", food.GetObject<WFDraggableObject>()!.Sprites!.MainSprite!.Sprite!.Name);
    }

    [Fact]
    public void NobodyDrinksFromAnEmptyGlass()
    {
        Open("Kitchen", 0.43f);
        TakeOut(Grandma, new(Thing("latte").WorldPositionX - 3, 0.5f));
        var face = LipsOf(Grandma);
        // Five seconds is far longer than the other tests need for a bite, so a sip or a changed
        // face would have shown.
        finger.Down(MiddleOf(Food("latte"))).Move(MouthOf(Grandma)).Rest(5);
        Assert.Equal((0, face), (Food("latte").currentState, LipsOf(Grandma)));
    }

    [Fact]
    public void ACakeThatHeartsBringIsEatenLikeAnyOther()
    {
        Open("Kitchen", 0.8f);
        ComeToTable();
        var cake = Resources.Get<Template>("bakery/gifts/won-birthday-cake")!.Copy((Grandma.WorldPosition + new Vector2(1.5f, 0)).At(0));
        // The fresh copy needs these frames to hide itself; it is then shown and handed over by
        // AllocateGift before anyone can eat it.
        stage.Frames(2);
        Assert.False(cake.Active);
        cake.Active = true;
        cake.First<WFGiftItem>()!.AllocateGift(0, Grandma.Object.Parent);
        stage.Wait(1.5f);
        var food = cake.First<WFEFoodItem>()!;
        finger.Down(MiddleOf(food)).Move(MouthOf(Grandma)).Rest(1.5f);
        Assert.True(food.currentState > 0);
    }

    [Fact]
    public void AMouthThatWasFullWhenTheGameClosedIsItselfTheNextDay()
    {
        Open("Kitchen", 0.8f);
        ComeToTable();
        var face = LipsOf(Grandma);
        finger.Down(MiddleOf(Food("pancakes"))).Move(MouthOf(Grandma)).Rest(1.5f);
        Assert.Contains("eating", LipsOf(Grandma));
        Open("Kitchen", 0.8f);
        // Besides the lips, the scale of the mouth's parent is compared, since chewing could
        // otherwise leave it stretched in what is saved.
        Assert.Equal((face, Vector3.One), (LipsOf(Grandma), Grandma.Object.FirstBelow<WFEEmotions>()!.interior!.Transform.Parent!.LocalScale));
        Assert.Equal(2, Food("pancakes").currentState);
    }

    /// <summary>Whoever has no hand free would snap at it if a finger let go.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.4f)]
    public void WhatIsHeldAtAMouthWhenTheGameClosesLosesNoBite(float rest)
    {
        Open("Kitchen", 0.8f);
        ComeToTable();
        // This fills both hands as well as checking that they took the things, so it has to run
        // before the food reaches the mouth.
        Assert.True(Grandma.socketData.leftHand!.Receive(Thing("teddy-bear")) && Grandma.socketData.rightHand!.Receive(Thing("volleyball")));
        var whole = Food("pancakes").currentState;
        finger.Down(MiddleOf(Food("pancakes"))).Move(MouthOf(Grandma)).Rest(rest);
        // The second reopening shows that the bite does not come late, from what the first one
        // saved.
        for (var day = 2; day <= 3; day++)
        {
            Open("Kitchen", 0.8f);
            Assert.Equal(whole, Food("pancakes").currentState);
        }
    }

    [Fact]
    public void WhatIsHeldOverABinWhenTheGameClosesIsNotThrownAway()
    {
        Open("Kitchen", 0.8f);
        // The bin nearest to the pancakes, as the kitchen may hold several. The food must be found
        // again within one unit of it.
        var bin = Scenes.All<WFETrash>().MinBy(one => Vector2.Distance(one.WorldPosition, MiddleOf(Food("pancakes"))))!.WorldPosition;
        finger.Down(MiddleOf(Food("pancakes"))).Move(bin + new Vector2(0, 0.6f)).Rest(0.4f);
        for (var day = 2; day <= 3; day++)
        {
            Open("Kitchen", 0.8f);
            Assert.InRange(Food("pancakes").GetObject<WFDraggableObject>()!.WorldPositionX - bin.X, -1, 1);
        }
    }

    [Fact]
    public void WhatBrownsIsDoneByTheNextDayAndCanBeTaken()
    {
        Open("Kitchen", 0.8f);
        var (food, told) = (Food("pancakes"), 0);
        food.OnCooked += _ => told++;
        food.CookFood(false);
        stage.Wait(0.4f);
        food.CookFood(false);
        // Cooking is caught half way: already marked as cooked, but with no event told and the
        // collider that a finger grabs still off. Closing now is what could leave it untakeable.
        Assert.Equal((true, 0, false), (food.isCooked, told, food.GetObject<WFDraggableObject>()!.Physics.DraggableCollider!.Works));
        for (var day = 2; day <= 3; day++)
        {
            Open("Kitchen", 0.8f);
            food = Food("pancakes");
            Assert.Equal((true, new Color(0.7f, 0.5f, 0.4f)), (food.isCooked, food.GetObject<WFDraggableObject>()!.Sprites!.MainSprite!.Color));
            finger.Down(MiddleOf(food)).Rest(0.1f);
            Assert.True(food.GetObject<WFDraggableObject>()!.IsMoving);
            finger.Up().Rest(0.5f);
        }
        // Reset must undo what cooking did to both the flag and the colour.
        food.Reset(0);
        Assert.Equal((false, Color.White), (food.isCooked, food.GetObject<WFDraggableObject>()!.Sprites!.MainSprite!.Color));
    }

    [Fact]
    public void IceDripsInTheHandAndMeltsUnlessItLiesOnAPlate()
    {
        Open("Kitchen", 0.1f);
        var bucket = The<WFClickSpawner>("ice-bucket");
        var middle = bucket.WorldPosition + new Vector2(0, 0.3f);
        finger.Down(middle).Move(middle + new Vector2(2, -4.6f)).Rest(0.2f);
        // Also the first time, fresh out of the bucket.
        Assert.True(The<Transform>("ice/look/drip").Object.IsShown);
        finger.Up().Rest(1);
        // The piece lying outside is missing from the count. Once it has melted, two seconds
        // later, the bucket has it back and offers three.
        Assert.Equal(2, bucket.AvailItemsCount);
        stage.Wait(2);
        Assert.Equal(3, bucket.AvailItemsCount);
    }

    [Fact]
    public void FoodPutOntoAPlateInAHandKeepsItsSize()
    {
        Open("Kitchen", 0.8f);
        var plate = Thing("breakfast");
        var place = plate.Object.FirstBelow<WFSocket>()!;
        // The plate has to be empty and the pancakes out of the way, so that the socket can accept
        // the cookie.
        place.DiscardAll();
        Thing("pancakes").Active = false;
        finger.Down(MiddleOf(plate)).Move(plate.WorldPosition + new Vector2(0, 2)).Rest(0.5f);
        Assert.True(plate.IsMoving);
        var cookie = Resources.Get<Template>("food/cookie")!.Copy(new Vector3(plate.WorldPosition, 0)).First<WFDraggableObject>()!;
        stage.Frames(2);
        Assert.True(place.Receive(cookie));
        finger.Up().Rest(2);
        // World scale takes in the scale of the parents, so a size picked up from the plate while
        // it was in the hand would show here.
        Assert.Equal(1, cookie.Transform.WorldScale.X, 0.001f);
    }
}
