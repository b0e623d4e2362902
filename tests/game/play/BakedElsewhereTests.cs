using Wrenfold.Custom.FarmHouse;
using Wrenfold.Custom.Home;

namespace Wrenfold.Tests;

/// <summary>What fits into an oven is baked there, wherever it comes from.</summary>
public sealed class BakedElsewhereTests() : InPlace("")
{
    static bool IsDone(WFDraggableObject thing) => thing.Object.First<BiscuitMold>()?.baked!.Active ?? thing.Object.First<WFEFoodItem>()!.isCooked;

    [Theory]
    [InlineData("farm", "FarmKitchen", "oven/cookie_mold_0", "home", "Kitchen", 0.45f)]
    [InlineData("farm", "FarmKitchen", "oven/cookie_mold_0", "grandparents", "OldKitchen", 0)]
    [InlineData("museum", "CaveRoom", "ham", "home", "Kitchen", 0.45f)]
    public void AnOvenBakesWhatSomebodyBrings(string from, string fromRoom, string path, string place, string room, float share)
    {
        Visit(from, fromRoom);
        stage.Wait(0.5f);
        var thing = The<WFDraggableObject>(path);
        thing.CurrentSocketParent?.Remove(thing);
        var cook = WFECharacterController.characters.Find(static one => one.socketData.rightHand.Live() is { Count: 0 } && one.bodyType == CharacterBodyType.Adult)!;
        Assert.True(cook.socketData.rightHand!.Receive(thing));
        stage.Wait(0.5f);
        var name = cook.Name;
        cook.ForceAddToMenu(false, true, false);
        Visit(place, room, share);
        var hand = Person(name).socketData.rightHand!;
        thing = hand.FirstChild!;
        hand.Remove(thing);
        var oven = Scenes.First<WFCHomeOvenButton>()?.ovenSocket ?? The<WFSocket>("range/rack");
        foreach (var dish in oven.DraggablesList.ToArray()) oven.Remove(dish);
        Assert.True(oven.Receive(thing));
        stage.Wait(0.5f);
        if (place == "home") finger.Tap(At("stove/oven-switch"));
        else finger.Tap(At("range/oven-door") + new Vector2(0, 0.4f)).Rest(1).Tap(At("range/oven-door") + new Vector2(0, -0.1f));
        stage.Wait(9);
        Assert.True(IsDone(thing));
    }
}
