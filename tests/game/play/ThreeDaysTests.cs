using Wrenfold.Custom.Airport;
using Wrenfold.Custom.Apartment;
using Wrenfold.Custom.Beach;
using Wrenfold.Custom.Hospital;
using Wrenfold.Custom.Street;

namespace Wrenfold.Tests;

/// <summary>What a child finds on the second and on the third day is what was there on the first, and it answers as it did.</summary>
public sealed class ThreeDaysTests : IDisposable
{
    /// <summary>Things that lie on each other may lie a little closer after a night.</summary>
    const float Sinking = 0.15f;

    /// <summary>A picture on the wall swings out for long.</summary>
    const float Tilting = 0.5f;

    readonly string folder = Directory.CreateTempSubdirectory("wrenfold-days-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    Stage Open(string place, string world = "world", int seed = 1)
    {
        var stage = new Stage(seed);
        // The goats of an app share their tickets, and would sell for those of the world before.
        WFCFrimble1VendingMachine.ticketCount = 0;
        Folders.Use(Path.Combine(folder, world));
        Places.Open(stage, place);
        return stage;
    }

    /// <summary>Keeps the saved world as it is now, whatever happens in it later on.</summary>
    void Keep(string world, string copy)
    {
        var from = Path.Combine(folder, world);
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var to = Path.Combine(folder, copy, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Copy(file, to, overwrite: true);
        }
    }

    static void AssertNone(IEnumerable<string> faults)
    {
        var found = faults.ToList();
        Assert.True(found.Count == 0, string.Join(Environment.NewLine, found));
    }

    [Theory]
    [MemberData(nameof(Places.Turn), MemberType = typeof(Places))]
    public void NothingChangesOvernight(string place)
    {
        var first = Day("world");
        var found = new[] { 2, 3 }.SelectMany(day => first.DifferencesTo(Day("world")).Select(one => (Day: day, One: one))).ToList();
        // What differs between first days, too, with other dice and a while later, swims, swings or is drawn by lot each morning.
        for (var seed = 2; seed < 10 && found.Count > 0; seed++)
        {
            var restless = first.DifferencesTo(Day($"dice {seed}", seed, wait: 0.4f * seed)).Select(static one => one.Whole).ToHashSet();
            found.RemoveAll(one => restless.Contains(one.One.Whole));
        }
        AssertNone(found.Select(static one => $"Day {one.Day}: {one.One}"));

        WorldSnapshot Day(string world, int seed = 1, float wait = 0)
        {
            using var stage = Open(place, world, seed);
            stage.Wait(wait);
            var today = WorldSnapshot.Take(stage);
            World.Pause(true);
            return today;
        }
    }

    [Theory]
    [MemberData(nameof(Places.Rooms), MemberType = typeof(Places))]
    public void EveryTouchAnswersAsOnTheFirstDay(string place, string room)
    {
        List<string>? first = null;
        var days = Stage.Tries(2, 3);
        for (var day = 1; day <= days; day++)
        {
            using var stage = Open(place, $"day {day}");
            // What the touches change stays in this day.
            World.Pause(true);
            Keep($"day {day}", $"day {day + 1}");
            World.Pause(false);
            var today = Answers(stage, room);
            first ??= today;
            AssertNone(first.Zip(today).Where(static pair => pair.First != pair.Second).Select(pair => $"Day 1: {pair.First}, day {day}: {pair.Second}"));
        }
    }

    /// <summary>What can be touched in a room, from left to right.</summary>
    static List<WFBehaviour> Touchables(string room) =>
    [
        .. WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.room!.Object.AllBelow<WFBehaviour>()
            // A door leads out of the room, fish are never where they were, and something else lies on the road.
            .Where(static one => one is IInput and not WFRoomNavigator && !one.Object.Path.Contains("/road/") && one.Object.First<Collider>() is { Works: true } && Places.IsInReach(one) && one.Object.FirstBelow<WFCHomeFish>() == null && !one.Object.Has<WFCBeachFish>())
            .OrderBy(static one => MathF.Round(one.WorldPositionX, 1)).ThenBy(static one => one.Object.Path, StringComparer.Ordinal)
    ];

    /// <summary>What is heard when a finger taps each thing, and the state that it is in afterwards.</summary>
    static List<string> Answers(Stage stage, string room)
    {
        var finger = stage.Finger();
        var answers = new List<string>();
        // What is heard from afar, or in a game that plays by itself, comes when it likes, and a shell says what it likes. A thrown ball may meet a clock anywhere.
        var afar = Scenes.All<WFCFrimble1BackgroundSound>().SelectMany(static one => one.sounds)
            .Concat(Scenes.All<WFCFrimble1BasketballClock>().Select(static one => one.hitSound!))
            .Concat(Scenes.All<WFCAirportTrucksInBG>().SelectMany(static one => one.trucks).Select(static truck => truck.First<WFCMallSoundManager>()!.sound!))
            .Concat(Scenes.All<WFCApartmentGameConsole>().SelectMany(static one => one.shootingSounds))
            .Concat(Scenes.All<WFCPlayParticleEffectAndRandomSound>().SelectMany(static one => one.bubbleSounds))
            .Concat(Scenes.All<WFCStreetFishManager>().SelectMany(static one => one.sounds))
            .Concat(Scenes.All<WFCUnderwaterTotems>().SelectMany(static one => one.totemsSounds))
            .Concat(Scenes.All<WFCBeachMermaid>().SelectMany(static one => one.mermaidSong)).Select(static clip => clip.Name).ToHashSet();
        Places.Go(stage, room);
        foreach (var touched in Touchables(room))
        {
            if (touched.Live() is not { Object.IsShown: true }) continue;
            Places.Go(stage, room, WFCameraManager.Instance!.currentRoom!.ShareOf(touched.WorldPositionX));
            Chance.Seed(1);
            var before = Playing();
            finger.Tap(MiddleOf(touched)).Rest(0.1f);
            // How something lands is a matter of a hair, and a baby babbles when it likes.
            var heard = Playing().Except(before).Where(static source => source.Object.FirstAbove<WFCMallReceiveSound>() == null).Select(static source => source.Clip?.Name)
                // Any film of a screen will do.
                .Select(static clip => clip?.StartsWith("film-") == true ? "film" : clip).Where(clip => clip?.StartsWith("drop") == false && !afar.Contains(clip)).Distinct().Order();
            stage.Wait(0.5f);
            answers.Add($"{touched.Name} sounds \"{string.Join(", ", heard)}\" and is \"{touched.Object.First<ContentMachine>()?.Current}\"");
        }
        // Of two things in one spot either may be the first.
        answers.Sort(StringComparer.Ordinal);
        return answers;
    }

    static HashSet<SoundSource> Playing() => [.. Scenes.All<SoundSource>().Where(static source => source.IsPlaying)];

    /// <summary>Seconds after a touch. Some effects take long, such as a meal on the fire; then all are over.</summary>
    static readonly List<float> moments = [0.2f, 0.5f, 1, 1.6f, 2.5f, 4, 6, 10, 16, 25];

    const float Over = 40;

    /// <summary>Everything in a room is touched at once, and in the middle of all that the game is closed. The next day it is as if there had been time for all.</summary>
    [Theory]
    [MemberData(nameof(Places.Rooms), MemberType = typeof(Places))]
    public void WhatIsClosedInTheMiddleOfAMovementIsWholeTheNextDay(string place, string room)
    {
        var fallen = new HashSet<string>();
        var finished = NextDay(Over);
        // What differs after another while, or with other dice, swims, swings or shows what it likes. Where nothing differs nobody asks.
        var restless = new Lazy<HashSet<string>>(() => [.. finished.DifferencesTo(NextDay(Over + 3.3f)).Concat(finished.DifferencesTo(NextDay(Over + 1.7f, seed: 2))).Select(static one => one.Name)]);
        var faults = new Dictionary<string, string>();
        foreach (var moment in Places.OneInTurn(moments))
        {
            var found = finished.DifferencesTo(NextDay(moment)).Where(one => IsSeenIn(room, one) && !IsStrokeOfFin(one.Name) && !IsEarned(one.Name) && !HasMadeRoom(one.Name) && !restless.Value.Contains(one.Name)).ToLookup(static one => OnFloor(one.Name));
            var alone = found.Where(static same => same.Count() == 1).SelectMany(static same => same).ToList();
            foreach (var one in alone.Where(one => !alone.Exists(other => HaveSwapped(one, other))))
                faults[one.Name] = faults.TryGetValue(one.Name, out var before) ? $"{before}, {moment} s" : $"{one}, when it is closed after {moment} s";
        }
        AssertNone(faults.Values);

        // A fish has so few pictures that it may show the same one on several days.
        static bool IsStrokeOfFin(string name) => name.Contains("/fish-tank/tank/") && name.Contains("/picture SpriteDisplay.");

        // A turn that ends with the day has fewer points, and its ticket fewer stars.
        static bool IsEarned(string name) => name.Contains("/tally/pull SpriteDisplay.");

        // Of all that comes out at once and falls together, any may land first, and the others lie down beside it.
        bool HasMadeRoom(string name) => name.EndsWith("LocalPosition.X") && fallen.Contains(name.Split(' ')[0].Split('/')[^1].Split('#')[0]);

        // Of two slices that fall together either may land first, and the other one makes room.
        static bool HaveSwapped(WorldSnapshot.Difference one, WorldSnapshot.Difference other) =>
            one.Name.Contains("/slice") && other.Name.Contains("/slice") && one.Name.EndsWith("LocalPosition.X") && other.Name.EndsWith("LocalPosition.X")
            && one.What.Split(", then ") is [var from, var to] && other.What == $"{to}, then {from}";

        // What was in the air comes to lie on the edge of the floor or before it.
        static string OnFloor(string name) => name.Replace("/Ground/line/", "/Ground/area/").Replace("/Ground/front-edge/", "/Ground/area/");

        WorldSnapshot NextDay(float seconds, int seed = 1)
        {
            var world = $"closed after {seconds} s";
            using (var stage = Open(place, world))
            {
                Places.Go(stage, room);
                TouchAll(room);
                fallen.UnionWith(Scenes.All<WFDraggableObject>().Where(static one => one.isFresh).Select(static one => one.Name.Replace(' ', '_')));
                stage.Wait(seconds);
                World.Pause(true);
            }
            using var next = Open(place, world, seed);
            Places.Go(next, room);
            next.Wait(Over);
            return WorldSnapshot.Take(next, room);
        }
    }

    internal static void TouchAll(string room)
    {
        foreach (var touched in Touchables(room))
        {
            // Where a cast-off hat comes to rest hangs on who else has let go.
            if (touched.Live() is not { Object: { IsShown: true, Parent: var above } } || above?.FirstAbove<WFECharacterController>() != null) continue;
            // Others lie on it, and no finger gets at it; or it falls on one of its kind, or beside.
            if (touched.Object.First<PhysicsBody>() is { Works: false } || touched.Object.Has<WFEStackable>()) continue;
            // Hearts are counted, and more come from time to time.
            if (touched.Object.Has<WFEHeart>()) continue;
            // What drives, flies, turns or is thrown waits the next morning where it was, and no launch outlasts the day.
            if (touched.Object.Has<WFECar>() || touched.Object.Has<WFEForceClick>() || touched.Object.Has<WFECatapult>() || touched.Object.Has<WFEAirplane>() || touched.Object.Has<WFCHomeVacuumRobot>() || touched.Object.Has<WFCMuseumLaunchButton>()) continue;
            // Any of the babies may come, and a day that ends before that throws other dice.
            if (touched.Object.Has<WFCHospitalPregnant>()) continue;
            // A hydrant that turns any one of its caps turns the same one each time.
            if (touched.Object.FirstAbove<WFCPetstoreHydrant>() != null) Chance.Seed(1);
            ((IInput)touched).PointerDown(touched.WorldPosition);
            ((IInput)touched).PointerUp(touched.WorldPosition);
        }
    }

    /// <summary>Drops from a ceiling fall when they like, fish look wherever they swim, which toy is in a capsule is chance, and real time goes by.</summary>
    static bool IsSeenIn(string room, WorldSnapshot.Difference one) =>
        one.Name.StartsWith($"/{room}/") && !one.Name.Contains("/Visibility") && !one.Name.Contains("/dripping/") && !one.Name.Contains("/line/drop") && !one.Name.Contains("/swimming/") && !one.Name.Contains("/look/toy ") && !one.Name.Contains("clock/minute ") && !one.Name.Contains("cuckoo/minute ") && !(one.Name.Contains(" Transform.LocalPosition") && one.Distance < Sinking)
        && !(one.Name.Contains(" Transform.LocalAngles") && one.Distance < Tilting)
        && (!one.Name.Contains(' ') || new[] { " Transform.", " SpriteDisplay.", " ContentMachine." }.Any(one.Name.Contains));
}
