using Wrenfold.Analytics;

namespace Wrenfold.Tests;

public sealed class RoomSessionTests : IDisposable
{
    readonly Location location = new();

    public void Dispose() => location.Dispose();

    [Fact]
    public void AStayIsToldWhenTheRoomIsLeftAlsoForTheStartRoom()
    {
        var told = new List<string>();
        AnalyticEventPipe.MainPipe = new() { OnInvokedCustomEvent = (name, values) => told.Add($"{name} {values[0].stringValue}") };
        var now = new DateTime(2026, 3, 4);
        Clock.Date = () => now;
        new SceneObject("sessions").Add<AnalyticsRoomSessionHandler>();
        foreach (var (room, seconds) in new[] { ("First", 8), ("Second", 64), ("MainMenu", 500), ("First", 3), ("Second", 9) })
        {
            location.cameras.GoToRoom(room, 0.5f, 0);
            location.stage.Frames(2);
            now = now.AddSeconds(seconds);
            location.cameras.SendRoomChangedEvent();
        }
        // To the nearest ten seconds.
        Assert.Equal(["room_session_first 0_10", "room_session_second 1_0", "room_session_first 0_0"], told);
    }

    [Theory]
    [InlineData(0, "0_0")]
    [InlineData(130, "2_10")]
    [InlineData(3600, "60_0")]
    public void AStayIsWrittenInMinutesAndSeconds(int seconds, string expected) => Assert.Equal(expected, AnalyticsRoomSessionHandler.FormatTimer(seconds));
}
