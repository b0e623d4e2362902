/*
 * Checks how Json turns a record into text and back, and how ReadInto treats a text that fits an
 * object only in part. The fields of Day cover an enum, a float, a long, a list, an array and a
 * nested record.
 */
namespace Wrenfold.Engine.Tests;

public enum Weather { Sun, Rain }

[Record]
public class Day
{
    public string Name;
    public Weather Weather;
    public float Warmth = 20;
    public long Ticks;
    public List<int> Hours = [];
    public Visit[] Visits;
    public Visit First = new();
}

[Record]
public class Visit
{
    public string Who = "nobody";
    public bool Stays;
}

public class JsonTests
{
    /// <summary>
    /// The ticks are 2^53 + 1, which a double can't hold, so a detour through one would show as a
    /// last digit of 2. Name is never set, yet it is written as an empty text.
    /// </summary>
    const string Text = """{"Name":"","Weather":1,"Warmth":3,"Ticks":9007199254740993,"Hours":[1,2],"Visits":[{"Who":"Ňuf & <co>","Stays":true}],"First":{"Who":"nobody","Stays":false}}""";

    [Fact]
    public void ARecordIsWrittenByItsFields()
    {
        var day = new Day { Weather = Weather.Rain, Warmth = 3, Ticks = 9007199254740993, Hours = [1, 2], Visits = [new() { Who = "Ňuf & <co>", Stays = true }] };
        Assert.Equal(Text, Json.Write(day));
        Assert.Equal(Text, Json.Write(Json.Read<Day>(Text)));
    }

    [Fact]
    public void WhatIsMissingStaysAndWhatIsUnknownIsPassedOver()
    {
        var day = new Day { Name = "Monday", First = { Who = "Ada" } };
        // The case of a name counts, so "warmth" leaves Warmth at 20. A number doesn't fit Name,
        // which stays "Monday", and First is filled in place and so keeps Who.
        Json.ReadInto(day, """{"warmth":1,"Moon":{"a":[1]},"First":{"Stays":true},"Hours":[4],"Name":7,"Ticks":1e40,"Weather":0.5}""");
        Assert.Equal(("Monday", 20, "Ada", true), (day.Name, day.Warmth, day.First.Who, day.First.Stays));
        Assert.Equal([4], day.Hours);
    }
}
