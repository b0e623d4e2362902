using Wrenfold.Custom;
using Wrenfold.Custom.Airport;

namespace Wrenfold.Tests;

/// <summary>Eaten, burnt, thrown away or finished: whatever a child has used up can be used again, today and tomorrow.</summary>
public sealed class NothingRunsDryTests : IDisposable
{
    /// <summary>Seconds after which everything is back that went away.</summary>
    const float Patience = 45;

    /// <summary>What can be put on, sat on or packed has tests of its own.</summary>
    static readonly string[] dressing = [@"Default\", @"Pets\PetWear", @"Pets\PetSit", @"Miscs\Bag"];

    const string Mouth = @"DefaultHover\CharMouth", Person = @"DefaultHover\Character", Muzzle = @"Animals\AnimalMouth";

    Days days = new();
    string room = "";
    Stage stage = null!;
    Finger finger = null!;

    public void Dispose() => days.Dispose();

    /// <summary>All things that some kind of place takes are brought there, three times, as are all bones to the skeleton and all food to a mouth.</summary>
    [Theory]
    [MemberData(nameof(Places.Rooms), MemberType = typeof(Places))]
    public void WhatWasUsedUpCanBeUsedAgain(string place, string room)
    {
        this.room = room;
        BeginAnew(place);
        var faults = new List<string>();
        foreach (var kind in Places.OneInTurn(Kinds()))
        {
            BeginAnew(place);
            var things = ThingsFor(kind).Take(Stage.Tries(6, 1000)).ToList();
            var known = things.ConvertAll(static thing => (thing.Name, WFUtilities.GetIdentifier(thing)?.ID));
            var works = things.ConvertAll(thing => Bring(thing, kind, back: true) == null);
            for (var i = 0; i < 2; i++)
                foreach (var thing in things) Bring(thing, kind, back: false);
            stage.Wait(Patience);
            TryAgain("today");
            Open();
            var there = Scenes.All<WFDraggableObject>(inactiveToo: true).OrderByDescending(thing => thing.Object.IsShown && thing.Object.FirstAbove<WFRoom>()?.Object == Room).ToList();
            things = known.ConvertAll(one =>
            {
                var found = there.Find(thing => (thing.Name, WFUtilities.GetIdentifier(thing)?.ID) == one)!;
                there.Remove(found);
                return found;
            });
            TryAgain("tomorrow");

            void TryAgain(string when)
            {
                for (var i = 0; i < things.Count; i++)
                    if (works[i] && TryFor(things[i], kind) is { } fault) faults.Add($"{known[i].Name} for {kind} {fault} {when}");
            }
        }
        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));
    }

    /// <summary>Everything is tapped until it has given all that it has.</summary>
    [Theory]
    [MemberData(nameof(Places.Rooms), MemberType = typeof(Places))]
    public void WhatWasTappedManyTimesStillAnswers(string place, string room)
    {
        // The pins of the map lead away.
        if (room == "GPS") return;
        this.room = room;
        BeginAnew(place);
        for (var i = 0; i < 12; i++)
        {
            ThreeDaysTests.TouchAll(room);
            WaitHere(1.5f);
        }
        WaitHere(Patience);
        var silent = SilentTwice().ConvertAll(static one => one + " today");
        Open();
        silent.AddRange(SilentTwice().ConvertAll(static one => one + " tomorrow"));
        Assert.True(silent.Count == 0, string.Join(Environment.NewLine, silent));

        // The taxi drives off to the town.
        void WaitHere(float seconds)
        {
            stage.Wait(seconds);
            if (WFGameManager.Instance.Live() == null) Open();
        }
    }

    /// <summary>However many of its things lie about, a child sees no reason why there should be no more.</summary>
    [Theory]
    [InlineData("home", "Bedroom", "medicine")]
    [InlineData("home", "Kitchen", "party-cake/slices")]
    [InlineData("mall", "GroundFloor", "flower-stall/tulips")]
    public void WhatAlwaysLooksFullAlwaysGives(string place, string room, string path)
    {
        this.room = room;
        BeginAnew(place);
        var supply = Scenes.All<WFClickSpawner>().Find(one => one.Object.Path.EndsWith("/" + path))!;
        Look(supply.WorldPositionX);
        for (var taken = 0; taken < 9; taken++)
        {
            Assert.True(supply.GenerateNewItem(), $"Nothing comes after {taken}.");
            supply.SpawnedDraggable!.BeginDrop();
            stage.Wait(0.5f);
        }
    }

    [Theory]
    [InlineData("apartment", "Balcony")]
    [InlineData("preschool", "NestGarden")]
    public void WhereNothingFillsAWateringCanItIsNeverEmpty(string place, string room)
    {
        this.room = room;
        BeginAnew(place);
        var can = Scenes.All<WFEWateringCan>()[0];
        for (var i = 0; i < 100; i++) can.Pour(can.pourSpeed);
        Assert.False(can.IsEmpty);
    }

    [Fact]
    public void WhoeverHasSownTheLastSeedsAndPickedTheFlowersFindsSeedsTheNextDay()
    {
        room = "NestGarden";
        BeginAnew("preschool");
        var bed = Scenes.All<WFESeedHole>()[0];
        Bag().HaveGrown(bed);
        Open();
        Assert.InRange(Bag().WorldPositionY, -101, -99);
        foreach (var flower in Scenes.All<WFESeedHole>().SelectMany(static one => one.Object.AllBelow<WFDraggableObject>()).ToArray())
        {
            Assert.True(Take(flower));
            finger.Move(new(WFCameraBounds.Instance!.WorldPositionX, 1), 0.3f).Up().Rest(1);
        }
        Open();
        stage.Wait(Patience);
        Assert.InRange(Bag().WorldPositionY, 0, 3);
        Assert.True(Take(Bag().Object.First<WFDraggableObject>()!));

        static WFESeedBag Bag() => Scenes.All<WFESeedBag>(inactiveToo: true).Find(static bag => bag.Name == "daisy-seeds")!;
    }

    /// <summary>What runs may end without a sound, what is driven waits for a pull, far trucks drive away, and a dot of chalk on another is not seen.</summary>
    List<string> SilentTwice()
    {
        var silent = Silent();
        return silent.Count == 0 ? silent : [.. silent.Intersect(Silent())];

        List<string> Silent() => EveryPlaceTests.Silent(stage, room, static touched => !touched.Object.Has<DrivenVehicle>() && touched.Object.FirstAbove<WFCAirportTrucksInBG>() == null && !touched.Object.Has<WFEBlackboard>());
    }

    /// <summary>Some things are away for two minutes.</summary>
    string? TryFor(WFDraggableObject thing, string kind)
    {
        if (Bring(thing, kind, back: true) == null) return null;
        // What decorates a cake is free again when that is eaten.
        if (thing.Live()?.Object.Parent?.FirstAbove<SlicedCake>() is { } cake) cake.Thing.DestroyMe();
        else if (thing.Live()?.Object.Parent?.FirstAbove<WFEFoodItem>() is { } slice) slice.Object.First<WFDraggableObject>()!.DestroyMe();
        // A cup that is full of batter is emptied.
        foreach (var region in Regions.Where(region => KindOf(region) == kind && region is WFSocket { Count: 0 }))
            if (region.Object.FirstAbove<WFDraggableObject>() is { IsCreature: false } made && !thing.Transform.IsWithin(made.Transform)) made.DestroyMe();
        stage.Wait(3 * Patience);
        return Bring(thing, kind, back: true);
    }

    void BeginAnew(string place)
    {
        days.Dispose();
        days = new() { Place = place };
        Open();
    }

    void Open()
    {
        stage = days.Open(room);
        finger = stage.Finger();
    }

    static bool IsPiled(WFEStackable? cup) => cup != null && (cup.stack!.Count > 0 || cup.Object.Parent?.FirstAbove<WFEStackable>() != null);

    /// <summary>Somebody stands there who eats and listens. Whoever is out of view goes to the tray.</summary>
    void Invite(float x, string guest = "people/child-girl")
    {
        Look(x);
        Resources.Get<Template>(guest)!.Copy(new Vector3(WFCameraBounds.Instance!.WorldPositionX, 1.1f, 0));
        stage.Wait(0.5f);
    }

    SceneObject Room => WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.room!.Object;

    List<ISensitive> Regions => Room.AllBelow<ISensitive>().FindAll(static region => region.Object.IsShown && (region is WFSocket { Count: > 0 } || region.Object.First<Collider>() is { Works: true }) && Places.IsInReach(region));

    List<string> Kinds() => [.. Regions.Select(KindOf).OfType<string>().Append(Mouth).Distinct().Where(kind => !dressing.Any(kind.StartsWith) && ThingsFor(kind).Count > 0)];

    static string? KindOf(ISensitive region) => (region as WFSocket)?.socketTag.name ?? (region as WFHovering)?.hoverTag.name;

    List<WFDraggableObject> ThingsFor(string kind) => Room.AllBelow<WFDraggableObject>().FindAll(thing =>
        !thing.Object.Has<Creature>() && Places.IsInReach(thing) && thing.Physics.DraggableCollider is { Works: true }
        && (thing.ContainsSocketTag(new(kind)) != null || thing.ContainsHoverTag(new(kind)) != null));

    /// <summary>Carries a thing to a place for it, and holds it there. Answers what went wrong.</summary>
    /// <param name="back">Brings it back from there.</param>
    string? Bring(WFDraggableObject thing, string kind, bool back)
    {
        if (thing.Live() == null) return "is lost";
        // Who has it waits in the tray.
        if (thing.Object.FirstAbove<Creature>()?.IsInMenu() == true) return null;
        // The next press brings another.
        if (!thing.Object.IsShown && thing.Object.FirstAbove<WFSpawnerBase>() != null) return null;
        if (!thing.Object.Active && thing.Object.Parent?.FirstAbove<WFSocket>() is { } around && KindOf(around) == kind) ThrowAway(around);
        var home = thing.WorldPosition;
        if (kind is Mouth or Person && !Regions.Exists(region => KindOf(region) == kind)) Invite(home.X);
        // The only pet of a room may have gone to the tray.
        if (kind == Muzzle && !Room.AllBelow<ISensitive>(inactiveToo: true).Exists(region => KindOf(region) == kind)) Invite(home.X, "pets/dog");
        // Nothing fits into a cup in which another stands, and whoever wants the upper one takes it out first. A supply takes back its own alone.
        var places = Regions.Where(region => KindOf(region) == kind && !region.Transform.IsWithin(thing.Transform) && !IsPiled(region.Object.FirstAbove<WFEStackable>()))
            .Where(region => !region.Object.Has<WFClickSpawner>() || region is not WFSocket supply || !supply.IsRefused(thing))
            .OrderBy(region => region is WFSocket socket && !socket.HasRoomFor(thing)).ThenBy(region => Vector2.Distance(region.WorldPosition, home)).Take(4).ToList();
        // What turned away with a door comes back with it.
        if (places.Count == 0) return Room.AllBelow<ISensitive>(inactiveToo: true).Exists(region => KindOf(region) == kind) ? null : "finds no place";
        // Its own supply is quicker than any hand.
        if (places[0].Live() is WFSocket { Count: > 0 } fed && !fed.HasRoomFor(thing) && fed.Object.FirstAbove<WFConstantSpawner>() != null) return null;
        if (places[0].Live() is WFSocket { Count: > 0 } full && thing.CurrentSocketParent != full && !full.HasRoomFor(thing) && !Empty(full)) return $"finds {full.Name} full";
        if (!Take(thing))
        {
            // There it waits for what belongs to it, somebody wears it, or it runs on its rails.
            if (thing.CurrentSocketParent is { } place && (KindOf(place) == kind || place.Object.FirstAbove<Creature>() != null || Scenes.All<WFCTrain>().Exists(train => train.socket == place))) return null;
            return "cannot be taken";
        }
        for (var tries = 0; !places.Exists(region => IsAimedAt(region, thing)); tries++)
        {
            finger.Up().Rest(0.3f);
            // A heart that hangs there is taken first, and a door that was shut is opened.
            if (tries < 8 && At(places[0]) is WFBehaviour cover && (cover is WFClickableObject || cover.Object.Has<WFEHeart>()))
            {
                finger.Tap(MiddleOf(cover)).Rest(1);
                if (Take(thing)) continue;
            }
            // Not every place takes a whole pile, and one that stands before it may have taken the thing.
            if (IsPiled(thing.Object.First<WFEStackable>())) return null;
            // A child pushes aside what lies there already.
            var before = places[0].Live() is WFSocket { Count: > 0 } taken ? taken.DraggablesList[^1] : At(places[0]) as WFDraggableObject;
            if (tries == 8 || before == null || before == thing || !PutAside(before) || !Take(thing)) return $"is not noticed by {places[0].Name}";
        }
        // Eight seconds are enough for all bites.
        for (var i = 0; i < 16 && thing.IsMoving; i++) finger.Rest(0.5f);
        finger.Up().Rest(1);
        if (!back && thing.HaveASocketParent() || thing.Live() is not { Object.IsShown: true } || !Take(thing)) return null;
        var way = finger.Place - thing.WorldPosition;
        Look(home.X);
        finger.Move(home + way, 0.2f).Up().Rest(0.3f);
        return null;
    }

    bool Empty(WFSocket full)
    {
        foreach (var thing in full.DraggablesList.ToArray())
            if (!PutAside(thing)) return ThrowAway(full);
        return true;
    }

    bool PutAside(WFDraggableObject thing)
    {
        if (!Take(thing)) return false;
        // Not back to where it was, which may be in the middle of the floor.
        const float aside = 2;
        var middle = WFCameraBounds.Instance!.WorldPositionX;
        finger.Move(new(MathF.Abs(thing.WorldPositionX - middle) < aside ? middle - aside : middle, 1.2f), 0.2f).Up().Rest(0.5f);
        return true;
    }

    static IInput? At(WFBehaviour place) => WFCameraManager.Instance!.GetObjectAtPosition(MiddleOf(place));

    /// <summary>What has become part of something new leaves it when that goes into a bin.</summary>
    bool ThrowAway(WFSocket full)
    {
        var made = full.Object.FirstAbove<WFDraggableObject>()?.Object ?? full.Object.Parent!;
        foreach (var thing in made.AllBelow<WFDraggableObject>()) thing.DestroyMe();
        stage.Wait(Patience);
        return full.Count == 0;
    }

    /// <summary>Also from behind what stands about, which a child would push aside, but not from under a lid, nor a wheel from a car on the ground.</summary>
    bool Take(WFDraggableObject thing)
    {
        if (!thing.Object.IsShown || thing.Physics.DraggableCollider is not { } touched) return false;
        Look(thing.WorldPositionX);
        var middle = touched.Bounds.Centre.Flat();
        var isUnderLid = WFCameraManager.Instance!.GetObjectAtPosition(middle) is WFDraggableObject { CurrentSocketParent: { } place } && place.Object.Parent?.First<WFEDish>()?.cap == place;
        finger.Down(middle).Rest(0.3f);
        if (!thing.IsMoving && !isUnderLid && touched.Works && ((IHoldable)thing).Works && thing.Object.IsShown) WFCameraManager.Instance!.SetDraggable(0, thing);
        finger.Rest(0.1f);
        // What answers a tap waits a moment, whether this is one.
        if (!thing.IsMoving) finger.Rest(thing.TapDelay);
        if (thing.IsMoving) return true;
        finger.Up().Rest(0.2f);
        return false;
    }

    /// <summary>By its middle, by its foot, or by the finger: as a child tries.</summary>
    bool IsAimedAt(ISensitive region, WFDraggableObject thing)
    {
        // The view takes both along, the finger and what it holds.
        // A tractor sows with its end.
        var tool = thing.Transform.ToWorld(thing.Physics.boxOffset.At(0)).Flat();
        Vector2[] ways = [finger.Place - MiddleOf(thing), finger.Place - thing.WorldPosition, default, finger.Place - tool];
        Look(region.WorldPositionX);
        var goal = MiddleOf(region);
        // At once: on its way from far off it would be outside the window, which moves the view on.
        finger.Move(goal, 0);
        foreach (var beside in (Vector2[])[default, new(0, 0.25f), new(0, -0.25f)])
            foreach (var way in ways)
            {
                finger.Move(goal + way + beside, 0.2f).Rest(0.1f);
                if (!thing.IsMoving || region.GetHoverData(thing) != null || thing.CurrentSocketParent == region) return true;
            }
        return false;
    }

    void Look(float x) => Places.Go(stage, room, WFCameraManager.Instance!.currentRoom!.ShareOf(x));
}
