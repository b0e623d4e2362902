using System.Formats.Tar;
using System.IO.Compression;

namespace Wrenfold.Tests;

/// <summary>Worlds that a child left in an earlier version, opened in the rooms of today.</summary>
public sealed class OldWorldTests : IDisposable
{
    readonly Days days = new();

    public void Dispose() => days.Dispose();

    /// <summary>A person or thing in sight, with the room or tray that it is in and what holds it.</summary>
    readonly record struct Row(int Identity, string Name, string Room, string Holder)
    {
        public static Row Of(WFDraggableObject thing) => new(
            thing.Object.First<WFIdentifier>()?.ID ?? 0, thing.Name.Replace("(Clone)", ""),
            thing.Object.First<Creature>()?.IsInMenu() == true ? "tray" : thing.Object.FirstAbove<WFRoom>()?.RoomTag.RoomName ?? "", HolderOf(thing));

        public static Row Read(string line) => line.Split('|') is [var identity, var name, var room, var holder] ? new(int.Parse(identity), name.Replace("(Clone)", ""), room, holder) : throw new FormatException(line);

        static string HolderOf(WFDraggableObject thing)
        {
            for (var at = thing.Object.Parent; at != null; at = at.Parent)
                if (at.First<WFDraggableObject>() is { } holder) return $"in {holder.Name} {holder.Object.First<WFIdentifier>()?.ID}";
                else if (at.Has<WFSocket>()) return $"at {at.Parent!.Name}/{at.Name}";
            return "";
        }
    }

    List<Row> Unpack(string world)
    {
        using var packed = typeof(OldWorldTests).Assembly.GetManifestResourceStream($"{world}.tar.br")!;
        TarFile.ExtractToDirectory(new BrotliStream(packed, CompressionMode.Decompress), days.Folder, overwriteFiles: true);
        return [.. File.ReadLines(Path.Combine(days.Folder, days.Place + ".txt")).Select(Row.Read)];
    }

    /// <summary>Content may have moved somebody to another room since, and then they go by another number.</summary>
    [Theory]
    [InlineData("first-home", "home", "LivingRoom")]
    [InlineData("first-home", "airport", "WaitingRoom")]
    [InlineData("small-airport", "home", "LivingRoom")]
    [InlineData("small-airport", "airport", "WaitingRoom")]
    public void EverybodyIsThereInTheirClothesWithTheirThings(string world, string place, string room)
    {
        days.Place = place;
        var before = Unpack(world);
        for (var day = 0; day < 2; day++)
        {
            var stage = days.Open(room);
            stage.Wait(3);
            var things = Scenes.All<WFDraggableObject>(inactiveToo: true);
            var now = things.ConvertAll(Row.Of);

            var names = now.CountBy(static one => one.Name).ToDictionary();
            Assert.Equal([], before.CountBy(static one => one.Name).Where(old => names.GetValueOrDefault(old.Key) < old.Value).Select(static old => old.Key));
            var known = before.CountBy(static one => one.Identity).ToDictionary();
            Assert.DoesNotContain(now.CountBy(static one => one.Identity), one => known.TryGetValue(one.Key, out var count) && one.Value > count);

            var dressed = before.Where(static one => one.Holder.StartsWith("at figure/")).Select(static one => (one.Name, one.Holder)).ToList();
            var isNow = now.Select(static one => (one.Name, one.Holder)).ToHashSet();
            Assert.InRange(dressed.Count(isNow.Contains), dressed.Count * 0.9f, dressed.Count);
            var rooms = now.Select(static one => (one.Name, one.Room)).ToHashSet();
            Assert.InRange(before.Count(one => rooms.Contains((one.Name, one.Room))), before.Count * 0.9f, before.Count);

            Assert.Equal([], things.Where(IsOutOfSight).Select(static thing => $"{thing.Object.Path} {thing.WorldPosition}"));
        }
    }

    static bool IsOutOfSight(WFDraggableObject thing) =>
        thing.Object.IsShown && thing.IsLoose && (thing.WorldPositionY is < -1 or > 9 || !thing.Object.AllBelow<SpriteDisplay>().Exists(static part => part.Sprite != null));

    /// <summary>Every piece of furniture is new, and yet nothing is elsewhere.</summary>
    [Theory]
    [InlineData("home")]
    [InlineData("bakery")]
    [InlineData("mall")]
    public void NewFurnitureTakesOverWhatTheOldOneHeld(string place)
    {
        days.Place = place;
        var room = Places.RoomsOf(place).Skip(1).First();
        RestlessChildTests.Play(days.Open(room), 1, 1, [.. Scenes.All<WFDraggableObject>()]);
        days.Open(room);
        var before = Scenes.All<WFDraggableObject>(inactiveToo: true).Select(Row.Of).Order(Comparer<Row>.Create(static (one, other) => one.ToString().CompareTo(other.ToString()))).ToList();
        Days.Renew();
        days.Open(room);
        Assert.Equal(before, Scenes.All<WFDraggableObject>(inactiveToo: true).Select(Row.Of).Order(Comparer<Row>.Create(static (one, other) => one.ToString().CompareTo(other.ToString()))));
    }

    /// <summary>The car belongs to the Workshop.</summary>
    [Theory]
    [InlineData("FrontYard", "", "Workshop")]
    [InlineData("FrontYard", "", "FrontYard")]
    [InlineData("FrontYard", "", "Workshop", "FrontYard")]
    [InlineData("FrontYard", "shed", "FrontYard")]
    [InlineData("Workshop", "work-bench", "Workshop")]
    public void WhatWasDrivenElsewhereStaysThereAndOnlyThere(string room, string piece, params string[] changed)
    {
        days.Place = "home";
        days.Open(room);
        static SceneObject Car() => Assert.Single(Scenes.All<WFEDrivable>(inactiveToo: true), static one => one.Name == "pedal-car").Object;
        var things = WFGeneralGameManager.Instance!.ReturnReferencedRoom(room)!.room!.SaveHierarchy!;
        WFUtilities.SetParent(Car(), piece == "" ? things : things.Transform.Child(piece)!.Object);
        var left = Car().Parent!.Path;
        days.Open(room);
        Days.Renew(changed);
        days.Open(room);
        Assert.Equal(left, Car().Parent!.Path);
    }

    [Fact]
    public void WhatHasBecomeFoodSinceFitsAMouth()
    {
        days.Place = "farm";
        days.Open("Barn");
        static WFDraggableObject Wheat() => Assert.Single(Scenes.All<WFDraggableObject>(), static one => one.Name == "wheat");
        Wheat().Object.First<WFEFoodItem>()!.RemoveNow();
        Wheat().hoverTags = [];
        Days.Renew();
        days.Open("Barn");
        Assert.Equal([@"Animals\AnimalMouth"], Wheat().hoverTags.Select(static tag => tag.hoverTag.name));
    }

    /// <summary>The floor is as it was, and so it stays with all that lies on it.</summary>
    [Fact]
    public void WhatIsNewLiesOnAnOldFloorToo()
    {
        days.Place = "apartment";
        days.Open("Courtyard");
        Days.Renew(piece: "facade");
        foreach (var cycle in Scenes.All<WFESkateboard>()) cycle.Object.RemoveNow();
        days.Open("Courtyard");
        Assert.Equal(["cycle", "cycle-teal"], Scenes.All<WFESkateboard>().Select(static one => one.Name).Order());
    }

    [Fact]
    public void ANewKindOfCarIsWhereTheOldOneWasLeftInItsPaintAndWithItsStickers()
    {
        days.Place = "garage";
        days.Open("Exterior");
        static WFCGarageCarColor Car() => Scenes.All<WFCGarageCarColor>().Find(static one => one.Object.Path == "Exterior/things/roadster")!;
        static WFCGarageStickerSocket Place() => Car().Object.FirstBelow<WFCGarageStickerSocket>()!;
        var sticker = Place().stickerClosed!.Sprite = Scenes.All<WFCGarageSticker>()[0].stickerClosedSprite;
        Car().color = Color.Black;
        Car().WorldPosition += new Vector2(1.5f, 0);
        var left = Car().LocalPosition;
        Days.Renew();
        days.Open("Exterior");
        Assert.Equal((left, Color.Black, sticker!.Name), (Car().LocalPosition, Car().color, Place().stickerClosed!.Sprite?.Name));
    }

    [Fact]
    public void ANewArcadeGameShowsTheBestScoreOfTheOldOne()
    {
        days.Place = "park";
        var room = Places.RoomsOf("park").First(static room => room != "MainMenu");
        days.Open(room);
        static WFCFrimble1HighScore Best() => Scenes.All<WFCFrimble1HighScore>(inactiveToo: true)[0];
        Best().UpdateHighScore(12);
        Days.Renew();
        days.Open(room);
        Assert.Equal(12, Best().highScore);
        Assert.Equal("12", Best().textField!.Text);
    }
}
