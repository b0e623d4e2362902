using System.Runtime.CompilerServices;
using Wrenfold.Custom.Airport;
using Wrenfold.Custom.Hospital;
using Wrenfold.Custom.Hotel;

namespace Wrenfold.Tests;

/// <summary>What holds in every place and room, also in those to come.</summary>
public sealed class EveryPlaceTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void EverythingBeginsInItsPlace(string place)
    {
        Places.Open(stage, place);
        var astray = new List<string>();
        foreach (var row in WFGeneralGameManager.Instance!.rooms)
        {
            Places.Go(stage, row.RoomName);
            stage.Wait(1);
            // What nobody can touch yet is in the hands of a machine.
            foreach (var thing in row.room!.Object.AllBelow<WFDraggableObject>().FindAll(static thing => thing.Physics.DraggableCollider is { Enabled: true } && Places.IsInReach(thing)))
                if (thing.Object.Parent is not { } under || under.First<WFPlacementCollider>() == null && under.FirstAbove<WFSocket>() == null && under.FirstAbove<WFEStackable>() == null) astray.Add(thing.Object.Path);
        }
        Assert.Empty(astray);
    }

    /// <summary>Out of step with itself the same tune is a muddle.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void NothingPlaysTheMusicOfItsRoomOnceMore(string place)
    {
        Places.Open(stage, place);
        var twice = from row in WFGeneralGameManager.Instance!.rooms
                    let music = row.room!.backgroundAudioInterpolation.soundData.ConvertAll(static piece => piece.clip)
                    // The flight tells its rooms what to play.
                    from thing in row.room!.Object.AllBelow<WFBehaviour>(inactiveToo: true).Where(static one => one is not WFCAirportPlaneStateSynchManager)
                    from field in thing.GetType().GetFields()
                    where field.FieldType == typeof(SoundClip) && field.GetValue(thing) is SoundClip clip && music.Contains(clip)
                    select $"{thing.Object.Path}: {field.Name}";
        Assert.Empty(twice);
    }

    /// <summary>Whoever still listens after the end keeps a whole place in memory, and answers the saves of the next.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void AnEndedPlaceIsLetGo(string place)
    {
        using var days = new Days { Place = place };
        Visit(days);
        var second = Visit(days);
        Visit(days);
        GC.Collect();
        Assert.False(second.IsAlive);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Visit(Days days)
    {
        days.Open(Places.RoomsOf(days.Place).First());
        return new(WFCameraManager.Instance!.currentRoom);
    }

    /// <summary>What a seat, a bed or a bath does to its guest stays there.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void WhoeverLeftASeatForTheTrayStandsThereInPeace(string place)
    {
        Places.Open(stage, place);
        var odd = new SortedSet<string>();
        var rooms = WFGeneralGameManager.Instance!.rooms;
        foreach (var row in rooms[1..^1])
        {
            Places.Go(stage, row.RoomName);
            var view = WFCameraBounds.Instance!.Rect;
            foreach (var seat in row.room!.Object.AllBelow<WFSocket>())
            {
                if (seat.Count > 0 || seat.WorldPositionX < view.xMin || seat.WorldPositionX > view.xMax || seat.Object.FirstAbove<Creature>() != null) continue;
                var guest = Resources.Get<Template>("people/adult-woman")!.Copy(new Vector3(view.center.X, 1, 0)).First<WFECharacterController>()!;
                guest.Object.Name = seat.Object.Path;
                stage.Frames(2);
                if (guest.DraggableObject.ContainsSocketTag(seat.socketTag) == null || !seat.Receive(guest.DraggableObject)) guest.Object.Remove();
            }
            stage.Wait(1);
            Places.Go(stage, rooms[0].RoomName);
            stage.Wait(4);
            for (var i = 0; i < 6; i++, stage.Wait(0.4f))
                foreach (var one in Scenes.All<Creature>().FindAll(static one => one.IsInMenu()))
                {
                    if (one.charState != CharState.Standing || MathF.Abs(Maths.AngleBetween(one.WorldRotation, 0)) > 1) odd.Add(one.Name + " lies or leans");
                    if (one.Object.AllBelow<ParticleEffect>().Exists(static effect => effect.IsPlaying)) odd.Add(one.Name + " shines or foams");
                    if (one.Object.AllBelow<SoundSource>().Exists(static source => source is { IsPlaying: true, Volume: > 0 })) odd.Add(one.Name + " is heard");
                }
            foreach (var guest in Scenes.All<Creature>().FindAll(static one => one.Name.Contains('/'))) guest.Object.Remove();
            stage.Frames(2);
        }
        Assert.Empty(odd);
    }

    /// <summary>On the floor behind a cupboard, or in sight before a shut locker, it would be odd or lost.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void WhatIsThrownAwayComesBackBehindItsDoor(string place)
    {
        Places.Open(stage, place);
        var astray = new List<string>();
        foreach (var row in WFGeneralGameManager.Instance!.rooms[1..^1])
        {
            Places.Go(stage, row.RoomName);
            var shutIn = row.room!.Object.AllBelow<WFDraggableObject>().FindAll(static thing => !thing.IsCreature && IsHidden(thing)).ConvertAll(static thing => (Thing: thing, thing.Object.Parent));
            if (shutIn.Count == 0) continue;
            foreach (var (thing, _) in shutIn) thing.DestroyMe();
            stage.Wait(35);
            astray.AddRange(from one in shutIn where one.Thing.Live() is { } back && (back.Object.Parent != one.Parent || !IsHidden(back)) select one.Thing.Object.Path);
        }
        Assert.Empty(astray);

        static bool IsHidden(WFDraggableObject thing) => thing.Object.Parent?.First<WFPlacementCollider>() is { Collider: BoxCollider { Enabled: false } } || thing.HaveASocketParent() && thing.Sprites is { Active: false };
    }

    /// <summary>At the left end of a room the view goes no further, and the buttons of people and cars stay where they are.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void NoHeartHidesBehindAButton(string place)
    {
        Places.Open(stage, place);
        var hidden = WFGeneralGameManager.Instance!.rooms.SelectMany(static row => row.room!.Object.AllBelow<WFEHeart>().FindAll(heart => heart.WorldPositionX < row.leftLimit + 1.4f && heart.WorldPositionY > 5.3f));
        Assert.Empty(hidden.Select(static heart => heart.Object.Path));
    }

    /// <summary>A room with a way out of its own, such as a game, places it by hand; a narrow window cuts the picture off there.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void TheWayOutIsInViewInAnyWindow(string place)
    {
        Places.Open(stage, place);
        var closed = new List<string>();
        foreach (var (width, height) in ((int, int)[])[(1024, 768), (1280, 800), (1920, 1080), (2520, 1080)])
        {
            (Screen.Width, Screen.Height) = (width, height);
            // The map has its buttons on the screen.
            foreach (var room in Places.RoomsOf(place).Where(static room => room != "GPS"))
                if (!((float[])[0, 1]).Any(share => SeesWayOut(room, share))) closed.Add($"{room} at {width} x {height}");
        }
        Assert.Empty(closed);

        bool SeesWayOut(string room, float share)
        {
            Places.Go(stage, room, share);
            stage.Frames(3);
            var view = WFCameraBounds.Instance!.Rect;
            return Scenes.All<WFRoomNavigator>().Any(way =>
                way.Object.IsShown && way.Object.First<Collider>() is { Works: true, Bounds.Centre: var at } && at.X > view.xMin + 0.3f && at.X < view.xMax - 0.3f && at.Y > view.yMin + 0.3f && at.Y < view.yMax - 0.3f);
        }
    }

    /// <summary>Leaves, sunshades and hair over it would take every other press.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void NothingLiesOverTheArrowOfADoor(string place)
    {
        Places.Open(stage, place);
        var covered = new List<string>();
        // The title's play button lies on the screen, and so do the map's.
        foreach (var room in Places.RoomsOf(place).Where(static room => room is not ("MainMenu" or GPSMap.RoomName)))
        {
            Places.Go(stage, room);
            stage.Wait(1);
            foreach (var way in WFGeneralGameManager.Instance!.rooms.First(row => row.RoomName == room).room!.Object.AllBelow<WFRoomNavigator>())
                if (way.arrowRenderer.Live() is { Object.IsShown: true } arrow)
                    foreach (var side in (float[])[-0.35f, 0, 0.35f])
                    {
                        var at = arrow.Bounds.Centre.Flat() + new Vector2(side, 0);
                        // Beside the post of a signpost other things may stand.
                        if (way.Object.All<Collider>().Exists(touched => touched.Contains(at)) && WFCameraManager.Instance!.GetObjectAtPosition(at) is WFBehaviour front && front != way && !IsPartOf(way, front)) covered.Add($"{way.Object.Path} {side}: {front.Object.Path}");
                    }
        }
        Assert.True(covered.Count == 0, string.Join('\n', covered));

        // A lift shuts its doors over its own buttons.
        static bool IsPartOf(WFBehaviour way, WFBehaviour front) => way.Object.Path.Split('/') is [var room, "things", var whole, _, ..] && front.Object.Path.StartsWith($"{room}/things/{whole}/", StringComparison.Ordinal);
    }

    /// <summary>The leaf that stands open is touched elsewhere, and a drawer beside it would come out instead.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void TwoTapsOpenADoorAndShutIt(string place)
    {
        Places.Open(stage, place);
        var finger = stage.Finger();
        var astray = new List<string>();
        foreach (var row in WFGeneralGameManager.Instance!.rooms[1..^1])
        {
            Places.Go(stage, row.RoomName);
            foreach (var door in row.room!.Object.AllBelow<WFEDoor>())
            {
                if (door.Click is not { } leaf || door.Object.First<BoxCollider>() is not { Works: true } touched) continue;
                Places.Go(stage, row.RoomName, row.ShareOf(door.WorldPositionX));
                if (WFCameraManager.Instance!.GetObjectAtPosition(touched.Bounds.Centre.Flat()) != leaf) continue;
                var wasOpen = door.isOpen;
                finger.Tap(touched.Bounds.Centre.Flat()).Rest(1.2f);
                // A lift is shut by its buttons.
                if (!touched.Works) continue;
                finger.Tap(touched.Bounds.Centre.Flat()).Rest(1.2f);
                if (door.isOpen != wasOpen) astray.Add(door.Object.Path);
            }
        }
        Assert.Empty(astray);
    }

    /// <summary>A whole place stays shut when a hill behind the button takes its presses.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void ThePlayButtonAnswersAllOver(string place)
    {
        Places.Open(stage, place);
        Places.Go(stage, "MainMenu");
        stage.Wait(4);
        var play = Scenes.First<RoomMainMenu>()!.Object.FirstBelow<WFRoomNavigator>()!;
        foreach (var side in (Vector2[])[default, new(-0.5f, 0), new(0.5f, 0), new(0, 0.5f), new(0, -0.5f)])
            Assert.Same(play, WFCameraManager.Instance!.GetObjectAtPosition(play.WorldPosition + side));
    }

    /// <summary>They would lie on the map's own, such as the way back.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void NoButtonsOfARoomStayOnTheMap(string place)
    {
        Places.Open(stage, place);
        var covered = new List<string>();
        foreach (var room in Places.RoomsOf(place).Where(static room => room != GPSMap.RoomName))
        {
            Places.Go(stage, room);
            Places.Go(stage, GPSMap.RoomName);
            covered.AddRange(WFUserInterface.instances.Where(static menu => menu.Object.IsShown && menu.Object.First<Canvas>() is not { Enabled: false }).Select(menu => $"{menu.Object.Path} after {room}"));
        }
        Assert.Empty(covered);
    }

    /// <summary>A lamp, a sign or a face that a state puts on is gone again within the same frame, unless something there takes its time.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void WhatAPressShowsStaysLongEnoughToBeSeen(string place)
    {
        Places.Open(stage, place);
        var unseen = WFGeneralGameManager.Instance!.rooms.SelectMany(static row => row.room!.Object.AllBelow<ContentMachine>(inactiveToo: true)).SelectMany(static machine =>
        {
            var actions = machine.Object.All<MachineAction>().FindAll(action => action.Of == machine.MachineName);
            return from state in machine.States
                   from way in state.Links
                   where way.Event == ContentMachine.Finished && !actions.Exists(action => action.State == state.Name && action is not (ShowAction or CallAction or CallUpAction or SetAction or ChooseAction))
                   from shown in actions.OfType<ShowAction>()
                   where shown.State == state.Name && actions.OfType<ShowAction>().Any(next => next.State == way.To && next.Target == shown.Target && next.Shows != shown.Shows)
                   where shown.Target.Live()?.FirstBelow<SpriteDisplay>(inactiveToo: true) != null
                   select $"{machine.Object.Path}: {shown.Target!.Name}";
        });
        Assert.Empty(unseen);
    }

    /// <summary>What hangs turned would tip over at the first press, and stay so. Nobody sees a poster straighten.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void WhatAPressRocksEndsAsItStood(string place)
    {
        Places.Open(stage, place);
        var tipped = from player in Scenes.All<ClipPlayer>(inactiveToo: true)
                     where player is { PlaysAtStart: false, Clip: not null }
                     from track in player.Clip!.Tracks
                     where track is { Path: "", Member: "LocalAngles.Z", Curve: { Count: > 1 } curve } && curve[0].Value == curve[^1].Value && MathF.Abs(Maths.AngleBetween(player.Transform.LocalAngles.Z, curve[0].Value)) > 5
                     select player.Object.Path;
        Assert.Empty(tipped);
    }

    /// <summary>A car shows only what is inside it. Open to the sky, it would cut off every head.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void WhoeverSitsInACarKeepsTheirHead(string place)
    {
        const float face = 1.2f;
        Places.Open(stage, place);
        var cut = new List<string>();
        foreach (var cabin in Scenes.All<Cabin>(inactiveToo: true))
        {
            if (cabin.inside.Live() is not { } inside) continue;
            foreach (var seat in cabin.Object.AllBelow<WFSocket>(inactiveToo: true))
                if (seat.socketTag.name == @"Default\CharSitArea" && seat.WorldPositionY + face * cabin.size * seat.Transform.WorldScale.Y > inside.Bounds.Top) cut.Add(seat.Object.Path);
        }
        Assert.Empty(cut);
    }

    /// <summary>Shards and paper would lie about for ever.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void EachPlaceHasABin(string place)
    {
        Places.Open(stage, place);
        Assert.Contains(WFGeneralGameManager.Instance!.rooms, static row => row.room!.Object.AllBelow<WFETrash>().Count > 0);
    }

    /// <summary>Whoever was painted red in fun would have to go home for it.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void WhereLipsArePaintedATissueWipesThem(string place)
    {
        Places.Open(stage, place);
        if (Scenes.All<WFEColor>(inactiveToo: true).Count > 0) Assert.NotEmpty(Scenes.All<WFEMakeupRemover>(inactiveToo: true));
    }

    /// <summary>Animals are muddy on some first mornings, and wherever somebody digs.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void WherePetsGetMuddyTheyCanBeWashed(string place)
    {
        Places.Open(stage, place);
        if (Scenes.All<WFEPetController>(inactiveToo: true).Exists(static pet => pet.standDirtPattern.Live() != null) || Scenes.All<MuddyGround>(inactiveToo: true).Count > 0)
            Assert.Contains(Scenes.All<WFBehaviour>(inactiveToo: true), static thing => thing is WFESponge or WFEShampoo);
    }

    /// <summary>Nobody wins a gift that lies behind a friend or a bag from then on.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void WhatIsWonLiesWhereItIsSeen(string place)
    {
        Places.Open(stage, place);
        var unseen = new List<string>();
        foreach (var gift in Scenes.All<HiddenGift>(inactiveToo: true).FindAll(static one => one is { Active: false, Object.Parent.Name: "things" } && one.Object.Has<WFDraggableObject>()))
        {
            var thing = gift.Object.First<WFDraggableObject>()!;
            Places.Go(stage, gift.RoomTag.RoomName, WFGeneralGameManager.Instance!.ReturnReferencedRoom(gift.RoomTag)!.ShareOf(gift.startPositon.X));
            gift.StandInPlace();
            stage.Wait(0.5f);
            if (Finger.TakenAt!(MiddleOf(thing))?.Object != thing.Object) unseen.Add(thing.Object.Path);
        }
        Assert.Empty(unseen);
    }

    /// <summary>A dandelion behind a sheep is found only by whoever happens to carry that away.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void NothingOnTheFloorBeginsBehindAnother(string place)
    {
        Places.Open(stage, place);
        var unseen = new List<string>();
        foreach (var row in WFGeneralGameManager.Instance!.rooms)
        {
            Places.Go(stage, row.RoomName);
            stage.Wait(0.5f);
            unseen.AddRange(from thing in row.room!.Object.AllBelow<WFDraggableObject>()
                            where !thing.IsCreature && thing.Object.Parent is { Parent.Name: "Ground" }
                            let box = thing.Physics.DraggableCollider!.Bounds
                            where new[] { -0.25f, 0, 0.25f }.All(part => Finger.TakenAt!(box.Centre.Flat() + new Vector2(part * box.Size.X, 0)) is WFDraggableObject taken && !taken.Transform.IsWithin(thing.Transform))
                            select thing.Object.Path);
        }
        Assert.Empty(unseen);
    }

    /// <summary>People bring them along from one place to the next, and a dishwasher throws out what it does not know.</summary>
    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void EveryDishIsKnownToTheDishwashers(string place)
    {
        Places.Open(stage, place);
        string[][] known =
        [
            Resources.Get<Template>("home/machines/dishwasher")!.Root.First<WFCDishWasher>()!.allowedNames,
            Resources.Get<Template>("street/kitchen/bowl-washer")!.Root.First<Custom.Street.WFCStreetWashingMachine>()!.allowedNames,
        ];
        var dishes = Scenes.All<WFDraggableObject>(inactiveToo: true).FindAll(static thing => thing.ContainsSocketTag(new("Home\\Dishes")) != null);
        Assert.Empty(dishes.FindAll(dish => !Array.TrueForAll(known, words => Array.Exists(words, dish.Name.Contains))).Select(static dish => dish.Object.Path));
    }

    /// <summary>A child sees no reason why a cup of another place should not go where its like goes.</summary>
    [Theory]
    [InlineData("preschool", "home/kitchen/cup", @"Kitchen\CupGlassHolder")]
    [InlineData("preschool", "home/cooking/fork", @"Kitchen\Silverware")]
    [InlineData("police", "home/drinks/coffee-cup", @"Police\Cup")]
    [InlineData("dance", "home/things/mobile-phone", @"Dance\Phone")]
    [InlineData("bakery", "home/things/log", @"Kitchen\Log")]
    [InlineData("garage", "home/workshop/hammer", @"Garage\Tool")]
    [InlineData("home", "garage/tools/spanner", @"Home\Tool")]
    [InlineData("home", "bakery/pizza-room/bakery-log", @"Home\FirePlace")]
    [InlineData("home", "contest/prop-room/contest-tulip", @"Home\Flowers")]
    [InlineData("hotel", "cinema/lamps/cinema-money", @"Hotel\Money")]
    [InlineData("mall", "beach/treasure/treasure-coin", @"Mall\Money")]
    [InlineData("museum", "beach/treasure/treasure-gem", @"Museum\Jewel")]
    [InlineData("grandparents", "museum/egypt/jewel", @"Grandparents\Jewel")]
    [InlineData("home", "home/things/pillow-honey", @"Home\Pillow")]
    [InlineData("preschool", "home/things/block-blue", @"Preschool\Cube")]
    [InlineData("preschool", "food/carrot", @"Preschool\Patch")]
    [InlineData("home", "grandparents/parlour/crown", @"Default\CharHat")]
    [InlineData("home", "home/things/mobile-phone", @"Home\Charger")]
    [InlineData("home", "bakery/gifts/won-pie", @"Consumables\Plate")]
    [InlineData("home", "street/shops/takeout-box", @"Consumables\Plate")]
    [InlineData("home", "street/gifts/won-toothbrush", @"Home\Mug")]
    [InlineData("home", "firestation/gifts/won-axe", @"Home\Tool")]
    [InlineData("home", "gifts/sailboat", @"Home\Water")]
    [InlineData("home", "home/pool/beach-duck", @"Home\Water")]
    [InlineData("hotel", "home/workshop/hammer", @"Hotel\Strike")]
    [InlineData("police", "home/things/key-round", @"Police\GateKey")]
    [InlineData("firestation", "home/kitchen/plate", @"Home\Microwave")]
    [InlineData("garage", "home/drinks/coffee-pot", @"Kitchen\CoffeePot")]
    [InlineData("museum", "garage/tools/garage-coin", @"Mall\Money")]
    [InlineData("spa", "home/plants/watering-can", @"Spa\Stove")]
    [InlineData("grandparents", "home/plants/scissors", @"Garden\Pot")]
    [InlineData("hospital", "home/plants/daisy", @"Hospital\Flowers")]
    [InlineData("hospital", "home/things/tulips", @"Hospital\Flowers")]
    [InlineData("hospital", "contest/stage/bouquet", @"Hospital\Flowers")]
    [InlineData("street", "home/bedroom/storybook", @"Street\Card")]
    [InlineData("street", "home/things/newspaper", @"Street\Newspaper")]
    [InlineData("apartment", "home/drinks/glass", @"Kitchen\Tap")]
    [InlineData("home", "apartment/balcony/Soap", @"Home\Water")]
    [InlineData("home", "care/sponge", @"Home\Water")]
    [InlineData("firestation", "home/bathroom/duck", @"Home\Water")]
    [InlineData("apartment", "home/bathroom/towel", @"Home\Laundry")]
    [InlineData("home", "firestation/gifts/won-umbrella-with-rain-drops", @"Home\Umbrella")]
    [InlineData("home", "gifts/unicorn", @"Toys\Wagon")]
    [InlineData("preschool", "home/things/teddy-bear", @"Preschool\Cube")]
    [InlineData("grandparents", "home/things/soccer-ball", @"Grandparents\Net")]
    [InlineData("preschool", "school/classroom/crayon", @"Preschool\Crayon")]
    [InlineData("preschool", "school/classroom/pencil", @"Preschool\Crayon")]
    [InlineData("school", "hotel/lobby/pen", @"School\Pens")]
    [InlineData("hotel", "school/classroom/pen", @"Hotel\Pen")]
    [InlineData("home", "mall/arcade-machines/booth-photo", @"Home\Drawing")]
    [InlineData("home", "hospital/lobby/bunch-of-flowers", @"Home\Flowers")]
    [InlineData("airport", "cinema/cinema-front/film-ticket", @"Airport\Ticket")]
    [InlineData("bakery", "school/school-yard/baseball-bat", @"Bakery\Bat")]
    [InlineData("police", "police/station-yard/old-key", @"Police\GateKey")]
    [InlineData("petstore", "petstore/pet-clinic/adhesive-bandage", @"Pets\PetWearGlasses")]
    [InlineData("police", "petstore/pet-street/heap", @"Police\Poop")]
    public void WhatFriendsBringFitsWhereItsLikeGoes(string place, string template, string tag)
    {
        Places.Open(stage, place);
        var slot = Scenes.All<WFSocket>().Find(one => one.socketTag.name == tag && one.DraggablesList.All(static held => !held.IsCreature))!;
        slot.RemoveAll();
        var brought = Resources.Get<Template>(template)!.Copy(slot.WorldPosition.At(0)).First<WFDraggableObject>()!;
        stage.Frames(2);
        Assert.False(slot.draggableIgnoreInterogations.Invoke(brought, brought.WorldPosition));
        Assert.NotNull(brought.ContainsSocketTag(slot.socketTag));
    }

    /// <summary>Whoever is small behind a counter, in a basket or on a table is looked for, unless the face is above the edge, and above what stands there.</summary>
    [Theory]
    [InlineData("airport", "desk/stand", "desk/top")]
    [InlineData("beach", "icecounter/stand", "icecounter/board", "people/child-boy")]
    [InlineData("cinema", "desk/behind", "desk/top")]
    [InlineData("school", "servery/stand", "servery/top")]
    [InlineData("spa", "juice-bar/stand", "juice-bar/top/kiwi", "people/child-girl")]
    [InlineData("wedding", "long-table/chairs", "long-table/top/cupcake", "people/child-girl")]
    [InlineData("home", "basket/left", "basket/pillow")]
    [InlineData("home", "changing-table/sleeper", "changing-table/top")]
    public void TheFaceOfASmallOneIsSeen(string place, string seat, string edge, string who = "people/baby-girl")
    {
        const float lips = 0.1f;
        var small = (WFECharacterController)Seated(place, seat, who)!;
        Assert.True(small.socketData.mouth!.WorldPositionY > Named<Collider>(edge).Bounds.Top + lips);
    }

    /// <summary>What stands before a seat leaves the middle of the face free, also of the smallest and the tallest.</summary>
    [Theory]
    [InlineData("hospital", "duck-tub/places", "duck-tub/foam", "pets/hamster")]
    [InlineData("firestation", "bubble-tub/places", "bubble-tub/surface/rubber-duck", "pets/hamster")]
    [InlineData("firestation", "rail/basket/place", "ladder/rail/basket", "pets/hamster")]
    [InlineData("street", "skate-house/window-place", "skate-house/front/awning", "people/adult-man")]
    [InlineData("street", "book-house/window-place", "book-house/front/awning", "people/adult-man")]
    public void NothingHidesTheFace(string place, string seat, string cover, string who)
    {
        List<Creature> guests = [Seated(place, seat, who)!];
        // Side by side where there is room for two.
        var places = Named<WFSocket>(seat);
        if (places.maxAcceptedItems != 1)
        {
            guests.Add(Resources.Get<Template>(who)!.Copy(places.WorldPosition3).First<Creature>()!);
            stage.Frames(2);
            Assert.True(places.Receive(guests[1].DraggableObject));
            stage.Wait(1);
        }
        foreach (var guest in guests)
        {
            var head = guest.Head!.Bounds;
            Assert.False(Box.Around(head.Centre, head.Size / 3).Overlaps2D(Named<Collider>(cover).Bounds));
        }
    }

    /// <summary>A seat for two moves everybody to a place of their own, and a cushion goes with them.</summary>
    [Fact]
    public void AHamsterLooksOverTheFoamOfABathForTwo()
    {
        var hamster = Seated("apartment", "tub/seat", "pets/hamster")!.DraggableObject;
        Assert.InRange(hamster.Physics.SeenBounds.Centre.Y, Named<SpriteDisplay>("tub/foam").Bounds.Top, 10);
    }

    [Theory]
    [InlineData("hospital", "xray-bed/sleeper")]
    [InlineData("home", "bed-rose/sleeper")]
    public void APetLiesOnABedAndNotAboveIt(string place, string bed)
    {
        var baby = Seated(place, bed, "people/baby-girl")!.DraggableObject;
        var lowest = baby.Physics.SeenBounds.Bottom;
        baby.Object.RemoveNow();
        Assert.Equal(lowest, Seated(place, bed, "pets/dog")!.DraggableObject.Physics.SeenBounds.Bottom, 0.25f);
    }

    /// <summary>Short ones too, or the cover would hide half of their face.</summary>
    [Theory, InlineData("pets/bird"), InlineData("pets/hamster")]
    public void EveryPetHasItsHeadOnThePillow(string pet)
    {
        const string bed = "lying/sleeper";
        var pillow = Seated("hospital", bed, "pets/dog")!.Head!.Bounds.Centre.X;
        Assert.Equal(pillow, Seated("hospital", bed, pet)!.Head!.Bounds.Centre.X, 0.15f);
    }

    [Theory]
    [InlineData("airport", "trolley/seat", "people/adult-man", true)]
    [InlineData("museum", "chariot/driver", "people/child-boy", true)]
    [InlineData("hospital", "cushion-counter/sleeper", "people/baby-boy", true)]
    [InlineData("daycare", "changing-table/sleeper", "people/adult-man", false)]
    [InlineData("police", "den/place", "people/child-boy", false)]
    public void OnlyWhoFitsIsTakenIn(string place, string seat, string guest, bool fits) => Assert.Equal(fits, Seated(place, seat, guest) != null);

    [Theory, InlineData("spa", "lotus-tub/left"), InlineData("firestation", "bubble-tub/places")]
    public void NothingIsLostInAHandBelowTheWater(string place, string seat)
    {
        var bather = Seated(place, seat, "people/child-boy")!.Object.First<WFECharacterController>()!;
        var toy = Resources.Get<Template>("home/attic/wool-ball")!.Copy(new Vector3(bather.WorldPositionX + 2, 0.4f, 0)).First<WFDraggableObject>()!;
        stage.Wait(0.5f);
        stage.Finger().Drag(MiddleOf(toy), bather.socketData.leftHand!.WorldPosition).Rest(1.5f);
        Assert.Null(toy.Object.FirstAbove<WFECharacterController>());
    }

    [Theory, InlineData("hospital", "clinic"), InlineData("hotel", "revolving-door"), InlineData("spa", "moon-house")]
    public void WhoeverIsCarriedPastAHouseStaysOutside(string place, string house)
    {
        Places.Open(stage, place);
        var door = Named<WFRoomNavigator>(house);
        var room = door.Object.FirstAbove<WFRoom>()!.RoomTag;
        Places.Go(stage, room.RoomName, WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.ShareOf(door.WorldPositionX));
        var guest = Resources.Get<Template>("people/child-boy")!.Copy(new Vector3(door.WorldPositionX - 3, 0.4f, 0)).First<Creature>()!;
        stage.Frames(2);
        stage.Finger().Down(MiddleOf(guest.DraggableObject)).Rest(0.2f).Move(MiddleOf(door)).Rest(1.5f);
        Assert.True(guest.DraggableObject.IsMoving);
        Assert.Equal(room.RoomName, WFCameraManager.Instance!.currentRoom!.RoomName);
    }

    /// <summary>None when the seat does not take them.</summary>
    Creature? Seated(string place, string path, string template)
    {
        if (WFGameManager.Instance == null) Places.Open(stage, place);
        var seat = Named<WFSocket>(path);
        var room = seat.Object.FirstAbove<WFRoom>()!.RoomTag;
        Places.Go(stage, room.RoomName, WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.ShareOf(seat.WorldPositionX));
        seat.RemoveAll();
        var guest = Resources.Get<Template>(template)!.Copy(seat.WorldPosition.At(0)).First<Creature>()!;
        stage.Frames(2);
        if (seat.IsRefused(guest.DraggableObject) || !seat.Receive(guest.DraggableObject)) return null;
        stage.Wait(1);
        return guest;
    }

    static T Named<T>(string path) where T : Component => Scenes.All<T>(inactiveToo: true).Find(one => one.Object.Path.EndsWith("/" + path, StringComparison.Ordinal))!;

    /// <summary>A warning at every start hides the one that matters.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void NobodyComplainsOnAWalkThroughTheRooms(string place)
    {
        var complaints = new List<string>();
        void Note(LogEntry entry)
        {
            if (entry.Kind != LogKind.Info) complaints.Add(entry.Text);
        }
        Log.Written += Note;
        Places.Open(stage, place);
        foreach (var room in Places.RoomsOf(place))
        {
            Places.Go(stage, room);
            // Most of them wait for a tap.
            foreach (var moved in WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.room!.Object.AllBelow<ClipPlayer>()) moved.Play();
            stage.Wait(1);
        }
        Log.Written -= Note;
        Assert.Empty(complaints);
    }

    [Theory]
    [MemberData(nameof(Places.Rooms), MemberType = typeof(Places))]
    public void WhatIsOnlyLiftedGoesBackToItsPlace(string place, string room)
    {
        Places.Open(stage, place);
        Places.Go(stage, room);
        stage.Wait(1);
        var finger = stage.Finger();
        var astray = new List<string>();
        foreach (var thing in WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.room!.Object.AllBelow<WFDraggableObject>())
        {
            if (thing.Live() == null || !thing.Object.IsShown || !Places.IsInReach(thing) || thing.Physics.DraggableCollider is not { Works: true } touched) continue;
            Places.Go(stage, room, WFCameraManager.Instance!.currentRoom!.ShareOf(thing.WorldPositionX));
            // A rocking chair rocks on.
            var (before, under, size) = (thing.LocalPosition, thing.Object.Parent, MathF.Abs(thing.Transform.WorldScale.X));
            finger.Down(touched.Bounds.Centre.Flat()).Rest(0.4f);
            // A fish swims on.
            var isHeld = thing.IsMoving && !thing.Object.Has<WFCHomeFish>();
            finger.Up().Rest(0.8f);
            if (!isHeld) continue;
            if (under != thing.Object.Parent || Vector2.Distance(before, thing.LocalPosition) > 0.15f) astray.Add($"{thing.Name} from {before} on {under?.Path} to {thing.LocalPosition} on {thing.Object.Parent?.Path}");
            if (MathF.Abs(MathF.Abs(thing.Transform.WorldScale.X) - size) > 0.02f) astray.Add($"{thing.Name} was {size} large and is {thing.Transform.WorldScale.X}");
        }
        Assert.True(astray.Count == 0, string.Join("\n", astray));
    }

    /// <summary>A small child taps first: whatever a finger can pull or push aside opens for a tap, too.</summary>
    [Theory]
    [MemberData(nameof(Places.Rooms), MemberType = typeof(Places))]
    public void WhatADragMovesATapMovesAsWell(string place, string room)
    {
        Places.Open(stage, place);
        Places.Go(stage, room);
        stage.Wait(1);
        // What no finger reaches yet moves by itself, such as a gift on its parachute.
        var pressed = WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.room!.Object.AllBelow<WFClickableObject>()
            .Where(static one => one is not WFRoomNavigator && one.Object.IsShown && one.Object.First<Collider>()?.Works != false && !one.Object.Has<GPSMapSlider>() && !one.Object.Has<DrivenVehicle>() && !one.Object.Has<WFEHeart>()
                && one.Object.FirstAbove<Custom.WFCBeachButterfly>() == null).ToList();
        var stiff = new List<string>();
        foreach (var way in (Vector2[])[new(-1, 0), new(1, 0), new(0, 1), new(0, -1)])
        {
            var before = pressed.Select(PoseOf).ToList();
            Touch(way);
            var moved = pressed.Where((one, i) => one.Live() != null && PoseOf(one) != before[i]).ToList();
            before = [.. moved.Select(PoseOf)];
            Touch(default);
            stiff.AddRange(moved.Where((one, i) => one.Live() != null && PoseOf(one) == before[i]).Select(static one => one.Object.Path));
        }
        Assert.Empty(stiff.Distinct());

        // All at once, each with a finger that no other thing gets in the way of.
        void Touch(Vector2 way)
        {
            var places = pressed.Select(static one => one.Live()?.WorldPosition ?? default).ToList();
            for (var frame = 0; frame <= 10; frame++)
            {
                for (var i = 0; i < pressed.Count; i++)
                {
                    if (pressed[i].Live() is not { } one) continue;
                    var at = places[i] + way * frame / 10;
                    if (frame == 0) one.PointerDown(at);
                    else if (frame < 10) one.PointerDrag(at, way * 0.005f);
                    else one.PointerUp(at);
                }
                stage.Frames(1);
            }
            stage.Wait(1.5f);
        }

        static string PoseOf(WFClickableObject one) => $"{one.Transform.LocalPosition} {one.Transform.LocalScale}";
    }

    /// <summary>Whatever is drawn as a lever, a crank or a switch is pulled, and small hands are quick.</summary>
    [Theory]
    [MemberData(nameof(Places.Rooms), MemberType = typeof(Places))]
    public void AQuickPullAtALeverDoesNotMoveTheRoom(string place, string room)
    {
        Places.Open(stage, place);
        Places.Go(stage, room);
        stage.Wait(1);
        var finger = stage.Finger();
        var slipped = new List<string>();
        foreach (var lever in WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.room!.Object.AllBelow<SpriteDisplay>())
        {
            if (!lever.Object.IsShown || lever.Sprite?.Name.Split('/', '-') is not { } name || !name.Intersect(["lever", "crank", "valve", "switch", "lightswitch"]).Any()) continue;
            var at = lever.Bounds.Centre.Flat();
            Places.Go(stage, room, WFGeneralGameManager.Instance.ReturnReferencedRoom(room)!.ShareOf(at.X));
            if (WFCameraManager.Instance!.GetObjectAtPosition(at) is not WFClickableObject pulled || !lever.Transform.IsWithin(pulled.Transform)) continue;
            finger.Down(at).Move(at + new Vector2(-1, -0.5f), 0.1f);
            if (pulled.IsSwiped) slipped.Add(lever.Object.Path);
            finger.Up().Rest(0.3f);
        }
        Assert.Empty(slipped);
    }

    /// <summary>Doors shut by themselves and machines finish, also when the child has gone on.</summary>
    [Theory]
    [MemberData(nameof(Places.Rooms), MemberType = typeof(Places))]
    public void WhatGoesOnInARoomIsNotHeardInTheNextOne(string place, string room)
    {
        const float longest = 20;
        Places.Open(stage, place);
        if (Places.RoomsOf(place).FirstOrDefault(other => other != room && other != "GPS" && !IsStart(other)) is not { } next || IsStart(room)) return;
        Places.Go(stage, room);
        ThreeDaysTests.TouchAll(room);
        stage.Wait(0.7f);
        Places.Go(stage, next);
        stage.Wait(1.3f);
        var (playing, heard) = (Everywhere(), new SortedSet<string>());
        for (var frame = 0; frame < longest * 30; frame++)
        {
            stage.Frames(1);
            var now = Everywhere();
            heard.UnionWith(NamesOf(now.Except(playing)));
            playing = now;
        }
        // What rang out is over by then, what goes on and on is not.
        heard.UnionWith(NamesOf(playing));
        Assert.Empty(heard);

        static bool IsStart(string room) => WFGeneralGameManager.Instance!.startRoom!.RoomName == room;
    }

    /// <summary>What was left on in the evening goes on in its room, and is not heard at the front door.</summary>
    [Theory]
    [MemberData(nameof(Places.All), MemberType = typeof(Places))]
    public void TheNextDayBeginsWithMusicAlone(string place)
    {
        Places.Open(stage, place);
        foreach (var room in WFGeneralGameManager.Instance!.rooms[1..^1])
        {
            Places.Go(stage, room.RoomName);
            ThreeDaysTests.TouchAll(room.RoomName);
            stage.Wait(0.7f);
        }
        World.Pause(true);
        World.Pause(false);
        Scenes.Load(1);
        var heard = new SortedSet<string>();
        for (var frame = 0; frame < 5 * 30; frame++)
        {
            stage.Frames(1);
            heard.UnionWith(NamesOf(Everywhere()));
        }
        Assert.Empty(heard);
    }

    /// <summary>What sounds alike in all rooms, and is no music.</summary>
    static List<SoundSource> Everywhere() => Scenes.All<SoundSource>().FindAll(static source => source is { IsPlaying: true, Volume: > 0, Placed: 0, Clip: { } clip } && !clip.Name.StartsWith("music"));

    static IEnumerable<string> NamesOf(IEnumerable<SoundSource> sources) => sources.Select(static source => source.Clip!.Name);

    /// <summary>What looks as if it could be touched answers, be it a switch, a drawer, a hat or a fish.</summary>
    [Theory]
    [MemberData(nameof(Places.Rooms), MemberType = typeof(Places))]
    public void EveryTouchIsSeenAndHeard(string place, string room)
    {
        Places.Open(stage, place);
        var silent = Silent(stage, room);
        Assert.True(silent.Count == 0, string.Join("\n", silent));
    }

    /// <summary>What can be touched in a room and is not seen, or not heard, to answer.</summary>
    internal static List<string> Silent(Stage stage, string room, Predicate<WFBehaviour>? counts = null)
    {
        var silent = new List<string>();
        Places.Go(stage, room);
        foreach (var touched in WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.room!.Object.AllBelow<WFBehaviour>())
        {
            // What no finger reaches at present is touched by none.
            if (touched is not (IInput input and IRequireOrderAndLayerUpdate { Works: true }) || touched is WFRoomNavigator || !touched.Object.IsShown || touched.Object.First<Collider>() is not { Works: true } || !Places.IsInReach(touched) || counts?.Invoke(touched) == false) continue;
            // A map moves with the finger, and a heart flies away.
            if (touched.Object.Has<GPSMapSlider>() || touched.Object.Has<WFEHeart>()) continue;
            // The top of a pile is lifted by a real finger alone.
            if (touched.Object.Parent?.FirstAbove<WFEStackable>() != null) continue;
            // A tap may turn on water that is not its own, and a box that is carried shows what was taken out of it.
            var whole = (touched is WFClickableObject ? touched.Object.FirstAbove<WFStandsAtHeight>()?.Object ?? touched.Object.FirstAbove<WFDraggableObject>()?.Object : null) ?? touched.Object;
            Places.Go(stage, room, WFCameraManager.Instance!.currentRoom!.ShareOf(touched.WorldPositionX));
            // What lies on a road changes with each look.
            if (!touched.Object.IsShown) continue;
            var (isSeen, isHeard, isRestless) = Tap();
            if (!isHeard) silent.Add(touched.Object.Path + " is not heard");
            // What moves by itself a tap may only stop, or an earlier one has set it going: the next ones tell. Two leave it as it was.
            for (var more = isSeen || !isRestless ? 0 : 2; more > 0; more--)
            {
                stage.Wait(2.2f);
                isSeen |= Tap().IsSeen;
            }
            // Whoever lies under a blanket is lifted by a real finger alone.
            if (!isSeen && touched.Object.FirstAbove<WFEBed>()?.blanket.Live()?.Object != touched.Object) silent.Add(touched.Object.Path + " is not seen");

            (bool IsSeen, bool IsHeard, bool IsRestless) Tap()
            {
                const int press = 3, release = 4;
                var first = Look();
                stage.Frames(press + release);
                var (before, playing) = (Look(), Playing());
                // A pot on a rope swings on for long.
                var restless = touched.Object.Has<HingeJoint>() ? [] : Changes(first, before).ToHashSet();
                // The finger stays where it is, also on a train that drives off.
                var place = touched.WorldPosition;
                input.PointerDown(place);
                stage.Frames(press);
                // The click of a switch is over before the finger has left.
                var (isSeen, isHeard) = (HasChanged(), HasBegun());
                input.PointerUp(place);
                stage.Frames(release);
                var answer = (isSeen || HasChanged(), isHeard || HasBegun(), restless.Count > 0);
                stage.Wait(1.25f);
                return answer;

                bool HasBegun() => !Playing().IsSubsetOf(playing);
                bool HasChanged() => !Changes(before, Look()).All(restless.Contains);
            }

            // Also what it has put into a hand, and how fast its fish swim.
            HashSet<(object, string, object?)> Look() =>
            [
                .. whole.AllBelow<Display>().SelectMany(LookOf),
                (touched, "gives", touched.Object.First<WFClickSpawner>()?.SpawnedDraggable), (touched, "hurries", touched.Object.First<WFCHospitalFish>()?.speed)
            ];

            // Whoever only stands there may blink and breathe.
            IEnumerable<(object, string, object?)> LookOf(Display display)
            {
                var bystander = display.Object.FirstAbove<Creature>() is { } one && !whole.Transform.IsWithin(one.Transform) ? one.Transform : null;
                if (bystander == null)
                {
                    yield return (display, "sprite", display.Enabled ? (display as SpriteDisplay)?.Sprite : null);
                    yield return (display, "colour", (display as ITinted)?.Color);
                    yield return (display, "particles", display.Object.First<ParticleEffect>()?.IsPlaying);
                }
                for (var at = bystander ?? display.Transform; at != null; at = at == whole.Transform ? null : at.Parent)
                {
                    yield return (at, "place", at.LocalPosition);
                    yield return (at, "angles", at.LocalAngles);
                    yield return (at, "scale", at.LocalScale);
                    if (at.Object.First<AnimatorComponent>() is { } moved) yield return (at, "moves", (moved.Current().Name, moved.Current(1).Name));
                }
            }
        }
        return silent;

        static IEnumerable<(object, string)> Changes(HashSet<(object Of, string What, object? Value)> one, HashSet<(object Of, string What, object? Value)> other) =>
            one.Except(other).Concat(other.Except(one)).Select(static change => (change.Of, change.What));

        static HashSet<SoundSource> Playing() => [.. Scenes.All<SoundSource>().Where(source => source.IsPlaying)];
    }
}
