namespace Wrenfold.Tests;

/// <summary>A button answers wherever a child sees it: at the top of a head, and at the leaf of a door that stands open.</summary>
public sealed class SeenAndTouchedTests() : InPlace("museum")
{
    [Theory]
    [InlineData("museum", "KnightsHall", 0.75f, "armoury/left-door", "open")]
    [InlineData("museum", "KnightsHall", 0.75f, "armoury/right-door", "open")]
    [InlineData("museum", "KnightsHall", 0.7f, "catapult", "arm-0")]
    [InlineData("firestation", "StationKitchen", 1, "station-fridge/door", "second")]
    [InlineData("dance", "DanceHall", 0.4f, "ballerina", "crank")]
    [InlineData("home", "FrontYard", 0.2f, "snowman", "hat")]
    [InlineData("home", "Terrace", 0.5f, "pool-elephant", "ear-left")]
    [InlineData("home", "Kitchen", 1, "frog-bin", "lid")]
    [InlineData("cinema", "Foyer", 0.5f, "waste-bin", "lid")]
    [InlineData("cinema", "CinemaFront", 1, "film-tickets", "screen")]
    [InlineData("park", "RainbowLawn", 0.4f, "picnic-basket", "moon")]
    [InlineData("police", "StationYard", 0.9f, "station/doors", "left")]
    [InlineData("hospital", "Ward", 0.2f, "ship-bed", "sail")]
    [InlineData("hospital", "Maternity", 0.6f, "stork", "cradle-front")]
    [InlineData("home", "Bedroom", 0, "wall-lamp", "shades")]
    [InlineData("home", "Bathroom", 1, "washer", "tail")]
    [InlineData("home", "Terrace", 0.9f, "brick-grill/body", "rods")]
    [InlineData("bakery", "CakeKitchen", 0, "curtained-window", "open/curtain-left")]
    [InlineData("bakery", "Counter", 0.5f, "bread-machine", "bottom")]
    [InlineData("school", "Cafeteria", 1, "Cafeteria/things/window", "open/curtain-right")]
    public void ATapOnAnyPartReachesIt(string place, string room, float share, string button, string part)
    {
        Visit(place, room, share);
        stage.Wait(0.5f);
        var touched = The<WFClickableObject>(button);
        var picture = The<SpriteDisplay>($"{button}/{part}");
        if (!picture.Object.IsShown || part == "lid") finger.Tap(MiddleOf(touched)).Rest(1.5f);

        var taps = 0;
        touched.OnPointerDown += (_, _) => taps++;
        finger.Tap(picture.Bounds.Centre.Flat());
        Assert.Equal(1, taps);
    }

    /// <summary>There somebody stands behind it, or a tractor, and a can is held.</summary>
    [Theory]
    [InlineData("farm", "Field", 1, "plot/to-water/earth")]
    [InlineData("farm", "Field", 0.4f, "seedholes/seedhole 2")]
    [InlineData("home", "Garden", 0.3f, "seed-bed/earth")]
    [InlineData("preschool", "NestGarden", 0.5f, "bed-left/earth")]
    public void AFingerDigsWhereEarthIsAndNotFarAbove(string place, string room, float share, string path)
    {
        Visit(place, room, share);
        LookAt(At(path).X);
        var bed = The<WFSocket>(path);
        Assert.True(IsTouched(0));
        Assert.False(IsTouched(0.9f));

        bool IsTouched(float above) => Finger.TakenAt!(bed.WorldPosition + new Vector2(0, above))?.Transform.IsWithin(bed.Transform) == true;
    }

    [Theory]
    [InlineData("grandparents", "OldKitchen", 1, "room-light/lamp", "lit/bulb-on")]
    [InlineData("grandparents", "OldGarage", 0.5f, "garage-light/lamp", "lit/bulb-on")]
    [InlineData("police", "BasementRoom", 0.5f, "cellar-lamps/rose", "lit/bulb")]
    [InlineData("firestation", "ControlRoom", 0.7f, "ceiling-lamp", "glow")]
    public void ATapOnALampDoesWhatItsSwitchDoes(string place, string room, float share, string lamp, string bulb)
    {
        Visit(place, room, share);
        var light = The<SpriteDisplay>($"{lamp}/{bulb}");
        var wasLit = IsLit();
        var shade = place == "firestation" ? The<SpriteDisplay>($"{lamp}/shade").Bounds.Centre.Flat() : At(lamp) + new Vector2(0, 0.4f);
        finger.Tap(shade).Rest(0.5f);
        Assert.NotEqual(wasLit, IsLit());

        bool IsLit() => light is { Enabled: true, Object.IsShown: true };
    }

    [Theory]
    [InlineData("fashion", "HairStudio", 0.6f, "sewingMachine/beak/head", "parrot")]
    [InlineData("school", "Cafeteria", 0, "penguin/body", "duck")]
    [InlineData("school", "MusicRoom", 0, "piano/eyes", "giggle")]
    [InlineData("street", "DentistOffice", 0.3f, "rabbit-chair/back", "giggle")]
    [InlineData("stores", "SweetShop", 0.2f, "corncob-blue/face", "giggle")]
    [InlineData("museum", "MuseumSteps", 0, "MuseumSteps/longneck", "lion")]
    [InlineData("museum", "DinoHall", 0.4f, "head/skull", "bone")]
    [InlineData("museum", "KnightsHall", 0.2f, "KnightsHall/stronghold", "snore")]
    [InlineData("garage", "Exterior", 0.5f, "Exterior/sleeping-hill", "yawn")]
    public void WhoeverHasAFaceAnswers(string place, string room, float share, string seen, string sound)
    {
        Visit(place, room, share);
        var face = The<SpriteDisplay>(seen).Bounds;
        finger.Tap(new Vector2(face.Centre.X, float.Lerp(face.Bottom, face.Top, 0.7f)));
        Assert.NotNull(Heard(sound));
    }

    [Theory]
    [InlineData("bakery", "ShopFront", 0.9f)]
    [InlineData("contest", "ShopStreet", 0.95f)]
    [InlineData("fashion", "VanYard", 1)]
    [InlineData("airport", "Entrance", 0.2f)]
    [InlineData("airport", "Apron", 1)]
    [InlineData("school", "SchoolYard", 0.2f)]
    public void TheSunLaughsInEverySky(string place, string room, float share)
    {
        Visit(place, room, share);
        finger.Tap(At($"{room}/sun"));
        Assert.NotNull(Heard("giggle"));
    }

    [Fact]
    public void AButterflyIsTouchedInFlight()
    {
        Visit("home", "Garden", 0.3f);
        finger.Tap(The<SpriteDisplay>("butterfly/body/wings").Bounds.Centre.Flat());
        Assert.NotNull(Heard("harp"));
    }

    [Fact]
    public void WhatStandsOnItsHeadIsTouchedThere()
    {
        Visit("dance", "MainMenu");
        var taps = 0;
        The<WFClickableObject>("dog").OnPointerDown += (_, _) => taps++;
        finger.Tap(The<SpriteDisplay>("dog").Bounds.Centre.Flat());
        Assert.Equal(1, taps);
    }

    [Theory]
    [InlineData("home", "LivingRoom", 0, "grandma", "head/hair", 0.65f, 0.9f)]
    [InlineData("school", "MusicRoom", 0.6f, "pupil-with-bows", "head/hair", 0.06f, 0.5f)]
    [InlineData("daycare", "BathRoom", 1, "baby-in-rose", "body", 0.9f, 0.3f)]
    [InlineData("spa", "SpaGarden", 0.5f, "spa-gardener", "body", 0.5f, 0.7f)]
    [InlineData("fashion", "VanYard", 0.3f, "model-with-pink-hair", "body", 0.5f, 0.15f)]
    public void SomebodyIsTakenByWhateverIsSeenOfThem(string place, string room, float share, string name, string part, float across, float up)
    {
        Visit(place, room, share);
        stage.Wait(0.5f);
        var seen = The<SpriteDisplay>($"{name}/look/figure/{part}").Bounds;
        finger.Down(new Vector2(seen.Left + across * seen.Size.X, seen.Bottom + up * seen.Size.Y)).Rest(0.3f).Move(finger.Place + new Vector2(-1, 0.5f), 0.5f);
        Assert.True(Person(name).DraggableObject.IsMoving);
    }

    /// <summary>It makes room for the hamster in the cup, and the dog stands beside that.</summary>
    [Fact]
    public void AnAppleForTheHamsterDoesNotGoBehindTheDog()
    {
        Visit("home", "LivingRoom", 1);
        var (cup, dog) = (Thing("teacup"), Thing("dog"));
        var apple = Resources.Get<Template>("red-apple")!.Copy(new Vector3(cup.WorldPositionX + 4, 0.6f, 0)).First<WFDraggableObject>()!;
        stage.Wait(1);
        Carry(apple, cup.WorldPosition + new Vector2(-0.3f, 1.1f));
        Assert.False(dog.Physics.SeenBounds.Contains(apple.Physics.SeenBounds.Centre.Flat()) && WFUtilities.IsAInFront(dog.SortingGroup, apple.SortingGroup), $"It lies at {apple.WorldPosition}.");
    }
}
